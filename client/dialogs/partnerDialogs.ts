/*
 * Builds the dialogs that lead members to a sibling app or tell them that something ends. Each
 * method turns text keys into a builder with `readyDialog`, then adds either two plain buttons
 * through `withButtons` or content through `setContentHO`. With the buttons, the answer is "yes"
 * or the key given for the refusal; otherwise the content supplies the choices. The destination
 * picks the style, icon, name or text keys, and whatever isn't Qel gets the Ornu variant. The
 * methods keep no state between calls.
 */
import { Translation } from "../core/texts/Translation";
import { XSellDestination } from "../model/crossSells";
import { GenericDialogRequestType } from "../model/dialogs";
import type { Person, User } from "../model/members";
import type { RingAssets } from "../ui/kit/AvatarRing";
import { placeholderOf } from "../ui/kit/UserAvatar";
import { DialogBuilder } from "./DialogBuilder";
import { DialogResources } from "./DialogResources";
import { partnerAt } from "./partners";
import { readyDialog } from "./readyDialog";
import { XSellDialogResources } from "./XSellDialogResources";

const { images } = DialogResources;
const { STYLE_QEL, STYLE_XSELL, STYLE_ORNU } = DialogBuilder;

/**
 * Shared by all the dialogs here, so the type alone can't tell one of them from another.
 */
const type = GenericDialogRequestType.MIGRATION;

/**
 * Every other destination, DESTINATION_NONE included, counts as Ornu wherever this is asked.
 * `partnerAt` falls back in the same way, so names and text keys agree.
 */
const isQel = (destination: XSellDestination) => destination === XSellDestination.DESTINATION_QEL;

/**
 * Adds two plain buttons. The second one answers "cancel" if the caller has to tell it from a
 * dismissal, and nothing otherwise.
 */
function withButtons(dialog: DialogBuilder, yes: string, no: string, noKey: "cancel" | null) {
  // Both calls take a key and a text, but in `withButtons` the refusal's text comes before its
  // key. The highlighted button has the fixed key "yes", so callers choose only its label.
  return dialog.addHighlightButton("yes", yes, null, undefined, false).addCancelButton(noKey, no);
}

/**
 * The gender goes along as a value because the wording may depend on it. It may be null.
 */
const notInterested = (gender: string | null) =>
  Translation.get("migration.not_interested", { gender });

/** The member's picture in the ring of a sibling app. */
function ringed(dialog: DialogBuilder, { avatar, gender }: User | Person, ring: RingAssets) {
  // The placeholder is set even when there is a photo. Without an avatar, or with one that lacks a
  // small picture, the address is null and the placeholder for the gender is what remains.
  return dialog
    .setIconUrl(avatar?.smallUrl ?? null)
    .setIconFile(placeholderOf(gender))
    .setIconRing(XSellDialogResources.renderIconRing(ring));
}

/** Asks what the member thinks of a sibling app, or invites them to it after that. */
function feedback(texts: string, destination: XSellDestination, values: object) {
  // `texts` is the beginning of the keys: "migration.feedback_xsell" leads to
  // "migration.feedback_xsell_title" and "migration.feedback_xsell_description". Only the icon
  // follows the destination here, while the style is the same for both apps. The close button
  // gives a way out that doesn't depend on the content, and it answers "close".
  return readyDialog({
    type,
    style: STYLE_QEL,
    icon: isQel(destination) ? images.qelRound() : images.ornuRound(),
    title: `${texts}_title`,
    message: `${texts}_description`,
    values,
  }).setCloseButton(true);
}

function klarnaRemoval(texts: string) {
  // The first notice and its repetition differ in three texts, found by adding "_title",
  // "_description" and "_description2" to `texts`. The third is rendered as content, apart from
  // the message.
  const dialog = readyDialog({
    type,
    style: STYLE_XSELL,
    icon: images.klarna(),
    title: `${texts}_title`,
    message: `${texts}_description`,
  }).setContent(XSellDialogResources.renderText(`${texts}_description2`));
  // The labels don't use `texts`, so a change to them shows in both notices. Refusing answers
  // null, which the caller can't tell from a dismissal.
  const yes = Translation.get("migration.klarna_removal_ok");
  return withButtons(dialog, yes, Translation.get("migration.klarna_removal_cancel"), null);
}

/** Dialogs about the sibling apps, and the end of this one. Most are answered by their content. */
export const partnerDialogs = {
  // Both answer "yes" when the member moves on.
  createQelMigrationIntroDialog(gender: string | null) {
    // The gender is used three times: in the title and message, in the content and in the label
    // that declines.
    const dialog = readyDialog({
      type,
      style: STYLE_QEL,
      icon: images.qel(),
      title: "migration.vandu_joins_qel",
      message: "migration.vandu_joins_qel_description",
      values: { gender },
    }).setContent(XSellDialogResources.renderQelDialog(gender));
    const yes = Translation.get("migration.join_qel");
    return withButtons(dialog, yes, notInterested(gender), null);
  },
  createQelMigrationActivationDialog() {
    // All four texts of this dialog begin with this key, the labels of the buttons included.
    const texts = "migration.activate_qel";
    const dialog = readyDialog({
      type,
      style: STYLE_QEL,
      icon: images.qel(),
      title: `${texts}_title`,
      message: `${texts}_description`,
    }).setContent(XSellDialogResources.renderQelActivationDialog());
    const yes = Translation.get(`${texts}_action_ok`);
    return withButtons(dialog, yes, Translation.get(`${texts}_action_cancel`), null);
  },

  /** Answers "ok" after a good experience, "cancel" or "close" otherwise. */
  createXsellFeedbackDialog: ({ firstName }: User, destination: XSellDestination) =>
    feedback("migration.feedback_xsell", destination, {
      firstName,
      xsellName: isQel(destination) ? "Quellora" : "Ornu",
    }).setContentHO(XSellDialogResources.renderXsellFeedbackDialog(destination)),
  // No first name is passed, so the texts of the second attempt can't address the member by it.
  // The app is called "Qel" here but "Quellora" in the first attempt and "QEL" in the dialogs with
  // a ring; each spelling belongs to its own texts.
  createXsellFeedbackDialogRetry: (destination: XSellDestination) =>
    feedback("migration.feedback_xsell_2", destination, {
      xsellName: isQel(destination) ? "Qel" : "Ornu",
    }).setContentHO(XSellDialogResources.renderXsellFeedbackDialogRetry(destination)),

  /** Offers the ring of the app to a member who has joined it: "yes" takes it, "cancel" doesn't. */
  createXsellWOMDialog(user: User, destination: XSellDestination, ring: RingAssets) {
    // No icon is given because `ringed` sets the member's picture afterwards.
    const dialog = readyDialog({
      type,
      style: isQel(destination) ? STYLE_QEL : STYLE_XSELL,
      title: "migration.wom_xsell_title",
      message: "migration.wom_xsell_description",
      values: { gender: user.gender, xsellName: isQel(destination) ? "QEL" : "Ornu" },
    });
    const yes = Translation.get("migration.wom_xsell_cta_ok");
    return withButtons(ringed(dialog, user, ring), yes, notInterested(user.gender), "cancel");
  },
  /** Shown when the member presses the ring around another one's photo; "ok" joins the app, too. */
  createXsellAvatarDialog(person: Person, destination: XSellDestination, ring: RingAssets) {
    const { firstName, gender } = person;
    // The title has a key for each app, such as "migration.avatar_dialog_title_qel", whereas the
    // message is one text that gets the app's name as a value. A destination without a partner
    // uses the key that ends in "ornu".
    const dialog = readyDialog({
      type,
      style: isQel(destination) ? STYLE_QEL : STYLE_XSELL,
      title: `migration.avatar_dialog_title_${partnerAt(destination).key}`,
      message: "migration.avatar_dialog_description",
      values: { firstName, gender, xsellName: isQel(destination) ? "QEL" : "Ornu" },
    });
    // `ringed` needs only an avatar and a gender, so it serves another member's `Person` as well
    // as a `User`. No plain buttons are added here: the way to join comes with the content, and
    // the close button is the way out.
    return ringed(dialog, person, ring)
      .setContentHO(XSellDialogResources.renderIconRingDialog(destination))
      .setCloseButton(true);
  },
  createOrnuLiveDialog({ gender }: User) {
    const dialog = readyDialog({
      type,
      style: STYLE_ORNU,
      icon: images.ornuRound(),
      title: "migration.ornu_live_modal_title",
      message: "migration.ornu_live_modal_paragraph",
    });
    // This label is borrowed from the texts of the farewell, so editing it there changes this
    // button too.
    const yes = Translation.get("migration.sunset_step2_cta_ornu");
    return withButtons(dialog, yes, notInterested(gender), "cancel");
  },

  /** Can't be dismissed: everybody has to know. */
  createSunsetDialog: () =>
    readyDialog({ type, icon: images.shocked(), title: "migration.sunset_title" })
      .setContentHO(XSellDialogResources.renderSunsetDialog())
      .setCancelable(false),
  createSunsetDialogRetry({ gender }: User, destination: XSellDestination) {
    // The key ends both text keys: DESTINATION_QEL gives "migration.sunset_step2_title_qel", and
    // any other destination gives "migration.sunset_step2_title_ornu".
    const { key } = partnerAt(destination);
    return readyDialog({
      type,
      style: STYLE_QEL,
      icon: isQel(destination) ? images.qelRound() : images.ornuRoundV2(),
      title: `migration.sunset_step2_title_${key}`,
      message: `migration.sunset_step2_description_${key}`,
    }).setContentHO(XSellDialogResources.renderSunsetDialogRetry(destination, gender));
  },
  // There is neither a message nor an icon: below the greeting by first name, the content has to
  // say everything.
  createSunsetCountdownDialog: ({ firstName }: User, destination: XSellDestination) =>
    readyDialog({
      type,
      title: "migration.sunset_countdown_modal_title",
      values: { firstName },
    })
      .setContentHO(XSellDialogResources.renderSunsetCountdownDialog(destination))
      .setCloseButton(true),

  // Only the first notice turns off cancelling. The repetition keeps the builder's default, and
  // both have the same two buttons.
  createKlarnaDeprecationDialog: () =>
    klarnaRemoval("migration.klarna_removal").setCancelable(false),
  createKlarnaDeprecationDialogRepeat: () => klarnaRemoval("migration.klarna_removal_repeat"),
};
