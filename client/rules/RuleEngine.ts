import { PersonModule } from "../api/PersonModule";
import { RuleModule } from "../api/RuleModule";
import { Session } from "../api/Session";
import { EventHandler } from "../core/EventHandler";
import { GoneOnError, notePress } from "../core/notePress";
import { ProductId } from "../core/ProductId";
import { escapeValues } from "../core/texts/markup";
import { Translation } from "../core/texts/Translation";
import type { Person } from "../model/members";
import {
  type Rule,
  type RuleButton,
  RuleButtonData,
  RuleData,
  RuleDefinition,
  RuleOptions,
} from "../model/rules";
import { askForPhoto } from "./askForPhoto";
import { DialogEnforcer } from "./DialogEnforcer";
import { openPaywall } from "./openPaywall";
import { RuleType } from "./RuleType";

/**
 * Whether the member may go on. A record stands for yes, too, but the screen that asked may draw
 * its rule over its own content instead.
 */
export type RuleResult = boolean | RuleData;

/** The types of rules to which a button can lead. Its `action` names one of them. */
const TYPES_BEHIND_BUTTONS: readonly (string | null)[] = [
  RuleType.SCHEME,
  RuleType.UNLIMITED_PAYWALL,
  RuleType.VIP_PAYWALL,
  RuleType.CREDITS_PAYWALL,
  RuleType.PHOTO_UPLOAD,
];

/**
 * The rule for an action, towards another member if `userId` is given. Without a rule the action is
 * free: the server enforces its limits itself, and a gap in its rules must lock nobody out.
 */
async function findRule(ruleId: string, userId?: number): Promise<Rule | null> {
  const rules = await (userId === undefined ? RuleModule.getSelf() : RuleModule.get(userId));
  const whose = userId ?? "";
  if (!rules) {
    console.error(`No rules found for ${whose}`);
    return null;
  }
  const rule = rules.find((each) => each.ruleId === ruleId);
  if (!rule) {
    console.error(`Could not find rule of ${ruleId} for ${whose}`);
  }
  return rule ?? null;
}

async function findDefinition(rule: Rule | null, userId?: number): Promise<RuleDefinition | null> {
  if (!rule?.action) {
    return null;
  }
  const file = await RuleModule.getRuleFile();
  const definition = file && Object.hasOwn(file, rule.action) ? file[rule.action] : null;
  if (!definition) {
    console.error(`Could not find rule-definition of ${rule.ruleId} for ${userId ?? ""}`);
  }
  return definition ?? null;
}

const isFree = (definition: RuleDefinition | null) =>
  !definition || definition.type === RuleType.NONE;

/** The definition's options with the values of the rule in their texts. */
function fillTexts(rule: Rule, options: RuleOptions, person: Person | null): RuleOptions {
  const values = { ...rule.translationParams, __user: person };
  const fill = (text: string | null, given: object = values) =>
    text && Translation.getRuleTranslation(text, given);
  return Object.assign(options.clone(), {
    title: fill(options.title),
    // Only the body is read as markup: there the name that the other member has chosen is escaped.
    body: fill(options.body, { ...values, __user: person && escapeValues(person) }),
    buttons: options.buttons?.map((button) =>
      Object.assign(button.clone(), { title: fill(button.title) }),
    ),
  });
}

/** Decides what is free, and leads the member through what has to come before the rest. */
export class RuleEngine {
  /** Whether an action towards another member is free. Shows nothing. */
  static async canDoAction(userId: number, ruleId: string): Promise<boolean> {
    return isFree(await findDefinition(await findRule(ruleId, userId), userId));
  }

  static async canDoActionSelf(ruleId: string): Promise<boolean> {
    return isFree(await findDefinition(await findRule(ruleId)));
  }

  /**
   * Whether the member may do something to another. If it isn't free, this starts what the server
   * wants instead, such as a dialog or a paywall.
   */
  static enforceRule(userId: number, ruleId: string): Promise<RuleResult> {
    return RuleEngine.enforce(ruleId, userId);
  }

  static enforceRuleSelf(ruleId: string): Promise<RuleResult> {
    return RuleEngine.enforce(ruleId);
  }

  /** Fails after a sign-out: the next member must not go on with what this one has begun. */
  private static enforce(ruleId: string, userId?: number): Promise<RuleResult> {
    const hasGoneOn = notePress();
    return Session.during(async () => {
      const rule = await findRule(ruleId, userId);
      const definition = await findDefinition(rule, userId);
      return RuleEngine.startRuleFlow(rule, definition, userId, hasGoneOn);
    });
  }

  static async startRuleFlow(
    rule: Rule | null,
    found: RuleDefinition | null,
    userId?: number,
    hasGoneOn = notePress(),
  ): Promise<RuleResult> {
    if (!rule || !found || isFree(found)) {
      return true;
    }
    const person = userId === undefined ? null : await PersonModule.get(userId);
    const options = fillTexts(rule, found.options ?? new RuleOptions(), person);
    const definition = Object.assign(found.clone(), { options });
    const { trigger, productid: productId, itemid: itemId, url } = options;
    const offer = { trigger, otherUserId: person?.userid ?? null };
    if (definition.type !== RuleType.BLOCKING_OVERLAY && hasGoneOn()) {
      throw new GoneOnError();
    }
    switch (definition.type) {
      case RuleType.UNLIMITED_PAYWALL:
        return openPaywall({ type: "GENERIC_PAYWALL_REQUEST_PREMIUM", ...offer });
      case RuleType.VIP_PAYWALL:
        return openPaywall({
          type: "GENERIC_PAYWALL_REQUEST_PRODUCT",
          productId: ProductId.VIP,
          ...offer,
        });
      case RuleType.PRODUCT_PAYWALL:
        return openPaywall({ type: "GENERIC_PAYWALL_REQUEST_PRODUCT", productId, ...offer });
      case RuleType.CREDITS_PAYWALL:
        return openPaywall({
          type: "GENERIC_PAYWALL_REQUEST_CREDITS",
          productId,
          itemId,
          ...offer,
        });
      case RuleType.TOKENS_PAYWALL:
        return openPaywall({ type: "GENERIC_PAYWALL_REQUEST_TOKENS", productId, itemId, ...offer });
      case RuleType.DIALOG:
        return DialogEnforcer.enforce(rule, definition, person);
      case RuleType.PHOTO_UPLOAD:
        return askForPhoto(productId);
      case RuleType.BLOCKING_OVERLAY:
        return Object.assign(new RuleData(), { rule, ruleDefinition: definition, person });
      case RuleType.SCHEME:
        if (url) {
          EventHandler.emit("APPLICATION_NAVIGATE", { url });
        }
        return false;
      default:
        throw new Error(`Unknown ruleType ${definition.type}`);
    }
  }

  /** Goes on with what a button of a rule leads to. */
  static async startRuleFlowWithButton(
    rule: Rule | null,
    button: RuleButton | undefined,
    userId?: number,
  ): Promise<RuleResult> {
    const { action = null, data } = button ?? {};
    if (action === "close") {
      return false;
    }
    if (!TYPES_BEHIND_BUTTONS.includes(action)) {
      throw new Error(`Unknown ruleButtonAction ${action}`);
    }
    const { url, productid, trigger } = data ?? new RuleButtonData();
    const options = Object.assign(new RuleOptions(), { url, productid, trigger });
    const next = Object.assign(new RuleDefinition(), { type: action, options });
    return RuleEngine.startRuleFlow(rule, next, userId);
  }
}
