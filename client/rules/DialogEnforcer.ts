import { ProductId } from "../core/ProductId";
import { DialogBuilder } from "../dialogs/DialogBuilder";
import { DialogResources } from "../dialogs/DialogResources";
import type { Person } from "../model/members";
import type { Rule, RuleButton, RuleDefinition } from "../model/rules";
import type { Picture } from "../ui/images/Picture";
import { answerTo } from "./answerTo";
import { RuleEngine, type RuleResult } from "./RuleEngine";

const { images } = DialogResources;

interface Look {
  readonly style: number;
  readonly icon: () => Picture;
}

/** The looks that a rule can name in its `icon`, which otherwise holds the address of a picture. */
const LOOKS_BY_ICON = new Map<string, Look>([
  ["unlimited", { style: DialogBuilder.STYLE_PREMIUM, icon: images.premium }],
  ["unlimitedvip", { style: DialogBuilder.STYLE_VIP, icon: images.vip }],
  ["credits", { style: DialogBuilder.STYLE_CREDITS, icon: images.credits }],
]);

const SUPER_LIKE: Look = { style: DialogBuilder.STYLE_SUPERLIKE, icon: images.superLike };
const LOOKS_BY_PRODUCT = new Map<number, Look>([
  [ProductId.SPOTLIGHT, { style: DialogBuilder.STYLE_SPOTLIGHT, icon: images.spotlight }],
  [ProductId.PICKME, { style: DialogBuilder.STYLE_PICK_ME, icon: images.pickMe }],
  [ProductId.BOOST, { style: DialogBuilder.STYLE_BOOST, icon: images.boost }],
  [
    ProductId.FIRSTINSEARCH,
    { style: DialogBuilder.STYLE_FIRST_IN_SEARCH, icon: images.firstInSearch },
  ],
  [ProductId.MESSAGEBOMB, { style: DialogBuilder.STYLE_MESSAGEBOMB, icon: images.messageBomb }],
  [ProductId.SUPERLIKE, SUPER_LIKE],
  [ProductId.SUPERLIKE_PHOTO, SUPER_LIKE],
]);

/** Highlighted buttons by their type; without a style of their own they take the dialog's. */
const HIGHLIGHTED = new Map<string | null, number | undefined>([
  ["highlight", undefined],
  ["destructive", DialogBuilder.STYLE_DESTRUCTIVE],
  ["unlimited", DialogBuilder.STYLE_PREMIUM],
  ["vip", DialogBuilder.STYLE_VIP],
  ["credits", DialogBuilder.STYLE_CREDITS],
]);

function findLook({ name, options }: RuleDefinition): Look | undefined {
  if (options?.icon) {
    return LOOKS_BY_ICON.get(options.icon);
  }
  const productId = options?.productid || options?.buttons?.[0]?.data?.productid;
  const look = productId ? LOOKS_BY_PRODUCT.get(productId) : undefined;
  if (productId && !look) {
    console.error(`Unknown style for ${name}`);
  }
  return look;
}

function addButton(dialog: DialogBuilder, { type, title }: RuleButton, key: string): void {
  if (HIGHLIGHTED.has(type)) {
    dialog.addHighlightButton(key, title, null, HIGHLIGHTED.get(type));
  } else if (type === "default") {
    dialog.addDefaultButton(key, title);
  } else if (type === "cancel") {
    dialog.addCancelButton(key, title);
  } else {
    throw new Error(`Unknown rule button type ${type}`);
  }
}

/** Shows a rule of the server as a dialog. */
export class DialogEnforcer {
  /**
   * Screens that draw a rule over their own content take its texts and buttons from here too. The
   * key of a button is its place among those of the definition.
   */
  static getBuilder(definition: RuleDefinition, person?: Person | null): DialogBuilder {
    const { icon, title, body, buttons } = definition.options ?? {};
    const look = findLook(definition);
    const dialog = new DialogBuilder(look?.style);
    // If there are buttons, the member has to press one. Otherwise nothing else closes the dialog.
    dialog.setCancelable(!buttons?.length);
    const iconUrl = icon === "avatar" ? person?.avatar?.smallUrl : icon;
    if (look) {
      dialog.setIconFile(look.icon());
    } else if (iconUrl) {
      dialog.setIconUrl(iconUrl);
    }
    if (title) {
      dialog.setTitle(title);
    }
    if (body) {
      dialog.setMessage(body);
    }
    buttons?.forEach((button, place) => {
      addButton(dialog, button, String(place));
    });
    return dialog;
  }

  /** Shows the dialog of a rule, and goes on with what the pressed button leads to. */
  static async enforce(
    rule: Rule,
    definition: RuleDefinition,
    person?: Person | null,
  ): Promise<RuleResult> {
    const key = await answerTo(DialogEnforcer.getBuilder(definition, person));
    const button = key === null ? null : definition.options?.buttons?.[Number(key)];
    return button
      ? RuleEngine.startRuleFlowWithButton(rule, button, person?.userid ?? undefined)
      : false;
  }
}
