/*
 * Builds the dialogs around products paid with credits. A small record per product holds its
 * style, its icon and the prefix of its texts, and shared helpers turn such a record into the
 * dialog for one stage: confirming, waiting for a photo check, success or spending again. The
 * helpers put text keys together from that prefix and a fixed ending, so a product works in a
 * stage only if its texts follow the same pattern. Where the pattern doesn't hold, the caller
 * passes another prefix or an extra ending.
 */
import { twoDigits } from "../core/texts/dateTexts";
import { Translation } from "../core/texts/Translation";
import type { ProductUpsell } from "../model/products";
import type { Picture } from "../ui/images/Picture";
import { DialogBuilder } from "./DialogBuilder";
import { DialogResources } from "./DialogResources";
import { readyDialog } from "./readyDialog";

const { images } = DialogResources;

/**
 * What tells one product from another in the shared helpers. A new product needs such a record
 * and, for each stage it is used in, the texts under its prefix.
 */
interface CreditProduct {
  readonly style: number;
  /**
   * A function, so the picture is asked for when a dialog is built and not when the module loads.
   * The records below take it off `images` without calling it, so it must not depend on `this`.
   */
  readonly icon: () => Picture;
  /** The prefix of the keys of its texts. */
  readonly texts: string;
}

const SPOTLIGHT: CreditProduct = {
  style: DialogBuilder.STYLE_SPOTLIGHT,
  icon: images.spotlight,
  texts: "shared.spotlight",
};
/**
 * Its texts have two prefixes: this one serves here, but the dialog for spending again passes
 * "shared.first_in_search" instead.
 */
const FIRST_IN_SEARCH: CreditProduct = {
  style: DialogBuilder.STYLE_FIRST_IN_SEARCH,
  icon: images.firstInSearch,
  texts: "shared.fis",
};
const BOOST: CreditProduct = {
  style: DialogBuilder.STYLE_BOOST,
  icon: images.boost,
  texts: "shared.boost",
};
const PICK_ME: CreditProduct = {
  style: DialogBuilder.STYLE_PICK_ME,
  icon: images.pickMe,
  texts: "shared.pickme",
};
const MESSAGE_BOMB: CreditProduct = {
  style: DialogBuilder.STYLE_MESSAGEBOMB,
  icon: images.messageBomb,
  texts: "shared.messagebomb",
};

/** Values of the offer to buy the same again. */
interface RespendingValues {
  readonly credits: number;
  readonly peopleCount?: number;
}

/**
 * The ending for the place where the member started. It becomes part of a text key, so both words
 * must match the keys of the texts.
 */
const pickMePlace = (fromExplore: boolean) => (fromExplore ? "explore" : "discover");

/** The answer "buy" agrees to the price. */
function confirm(product: CreditProduct, credits: number, place = "") {
  // `place` is added to the key of the message alone; title and button are the same everywhere.
  // For `PICK_ME` from explore the message is "shared.pickme_confirm_message_explore", and with
  // the empty default the key ends at "_message".
  const { style, icon, texts } = product;
  return readyDialog({
    style,
    icon: icon(),
    title: `${texts}_confirm_title`,
    message: `${texts}_confirm_message${place}`,
    answers: { buy: `${texts}_confirm_positive` },
    credits,
    cancel: "shared.all_ill_do_this_later",
  });
}

/**
 * Only the message differs by product. Title, button and icon are common to all, and no product
 * style is passed.
 */
function photoBeingModerated({ texts }: CreditProduct) {
  return readyDialog({
    icon: images.moderation(),
    title: "shared.just_a_second_please",
    message: `${texts}_photo_being_moderated`,
    answers: { ok: "shared.all_ok" },
  });
}

/** The answer "upload" wants to add a photo. */
function noAvatar(texts: string) {
  // Takes a prefix and not a product, because the general variant "shared.noavatar" belongs to
  // none. The prefix must already contain the "noavatar" part: "shared.boost_noavatar" leads to
  // "shared.boost_noavatar_title".
  return readyDialog({
    icon: images.avatarRequired(),
    title: `${texts}_title`,
    message: `${texts}_message`,
    answers: { upload: `${texts}_positive` },
  });
}

/** The answer "upsell" buys the product for every day, when there is such an offer. */
function success(product: CreditProduct, upsell?: ProductUpsell | null, place = "") {
  const { style, icon, texts } = product;
  // Undefined when there is no upsell or when it has no price point. Everything below hangs on
  // this one value, so the "upsell" answer, the refusal and the deal texts appear together or not
  // at all; without it a single "ok" is left.
  const offer = upsell?.nativePricepoint;
  const dialog = readyDialog({
    style,
    icon: icon(),
    title: `${texts}_success_title`,
    message: `${texts}_success_message${place}`,
    answers: offer ? { upsell: "shared.all_get_deal" } : { ok: "shared.all_ok" },
    cancel: offer ? "shared.all_no_thanks" : undefined,
  });
  if (offer) {
    // Sign and number stay on one line.
    const price = offer.priceString?.replace(/ /g, "\u00a0");
    // A missing `priceString` leaves `price` undefined, and the deal is still set. Otherwise all
    // ordinary spaces are replaced, so "1 234 €" can't break at either of its two gaps.
    const values = { price, discount: offer.saving };
    dialog.setDeal(
      Translation.get(`${texts}_success_deal_title`, values),
      Translation.get(`${texts}_success_deal_message`, values),
    );
  }
  return dialog;
}

/** The answer "ok" buys the product once more. */
function respending(product: CreditProduct, values: RespendingValues, texts = product.texts) {
  // `texts` replaces the prefix of the texts only; style and icon still come from the product.
  // `values` is used twice: whole, to fill in the texts, and its `credits` again as the price of
  // the dialog. The cancel button is added by hand because its wording belongs to the product,
  // unlike the shared wording that `confirm` passes.
  return readyDialog({
    style: product.style,
    icon: product.icon(),
    title: `${texts}_respending_title`,
    message: `${texts}_respending_message`,
    values,
    answers: { ok: `${texts}_respending_cta` },
    credits: values.credits,
  })
    .addCancelButton("cancel", Translation.get(`${texts}_respending_cancel`))
    .setUnasked();
}

/**
 * Title and message are named apart because two states can share a message: a check that is
 * pending and one that is under way have their own titles but the same "moderation" message. The
 * full key is made here, so callers pass only the middle part.
 */
function messageBombState(icon: () => Picture, title: string, message: string, values?: object) {
  return readyDialog({
    style: DialogBuilder.STYLE_MESSAGEBOMB,
    icon: icon(),
    title: `shared.messagebomb_${title}_title`,
    message: `shared.messagebomb_${message}_message`,
    values,
    answers: { ok: "shared.all_ok" },
  });
}

/** A time like "25:00:00": the hours go on after a day. */
function countdown(seconds: number): string {
  // Hours are not cut at 24, while minutes and seconds wrap at 60. For 90061 seconds the parts are
  // 25.01…, 1.01… and 1, which are rounded down to give "25:01:01". Rounding down also drops
  // fractions of a second.
  return [seconds / 3600, (seconds / 60) % 60, seconds % 60]
    .map((part) => twoDigits(Math.floor(part)))
    .join(":");
}

/** What members buy with credits: asked before, told after, and offered again. */
export const creditProductDialogs = {
  createSpotlightConfirmDialog: (credits: number) => confirm(SPOTLIGHT, credits),
  createFirstInSearchConfirmDialog: (credits: number) => confirm(FIRST_IN_SEARCH, credits),
  createBoostConfirmDialog: (credits: number) => confirm(BOOST, credits),
  // The underscore is added here and not in `pickMePlace`, since the helpers append `place` as it
  // is. The success dialog below does the same.
  createPickMeConfirmDialog: (fromExplore: boolean, credits: number) =>
    confirm(PICK_ME, credits, `_${pickMePlace(fromExplore)}`),
  /** `people` have seen the boost that is running. */
  createBoostExtendConfirmDialog: (credits: number, people: number) =>
    readyDialog({
      style: DialogBuilder.STYLE_BOOST,
      icon: images.boost(),
      title: "shared.boost_extend_title",
      message: "shared.boost_extend_message",
      values: { people },
      answers: { buy: "shared.boost_extend_positive" },
      credits,
      cancel: "shared.all_no_thanks",
    }),

  createSpotlightPhotoBeingModeratedDialog: () => photoBeingModerated(SPOTLIGHT),
  createFirstInSearchPhotoBeingModeratedDialog: () => photoBeingModerated(FIRST_IN_SEARCH),
  createBoostPhotoBeingModeratedDialog: () => photoBeingModerated(BOOST),
  createPickMePhotoBeingModeratedDialog: () => photoBeingModerated(PICK_ME),
  createMessageBombPhotoBeingModeratedDialog: () => photoBeingModerated(MESSAGE_BOMB),

  createGenericNoAvatarDialog: () => noAvatar("shared.noavatar"),
  createSpotlightNoAvatarDialog: () => noAvatar("shared.spotlight_noavatar"),
  createFirstInSearchNoAvatarDialog: () => noAvatar("shared.fis_noavatar"),
  createBoostNoAvatarDialog: () => noAvatar("shared.boost_noavatar"),
  createPickMeNoAvatarDialog: () => noAvatar("shared.pickme_noavatar"),
  createMessageBombNoAvatarDialog: () => noAvatar("shared.messagebomb_noavatar"),

  createSpotlightSuccessDialog: (upsell?: ProductUpsell | null) => success(SPOTLIGHT, upsell),
  createFirstInSearchSuccessDialog: (upsell?: ProductUpsell | null) =>
    success(FIRST_IN_SEARCH, upsell),
  createBoostSuccessDialog: (upsell?: ProductUpsell | null) => success(BOOST, upsell),
  createPickMeSuccessDialog: (fromExplore: boolean, upsell?: ProductUpsell | null) =>
    success(PICK_ME, upsell, `_${pickMePlace(fromExplore)}`),

  // `credits` is required in the values, `peopleCount` is not. A text that mentions the people
  // needs the caller to pass the count, as nothing fills it in here.
  createSpotlightRespendingDialog: (values: RespendingValues) => respending(SPOTLIGHT, values),
  createPickMeRespendingDialog: (values: RespendingValues) => respending(PICK_ME, values),
  createBoostRespendingDialog: (values: RespendingValues) => respending(BOOST, values),
  createFirstInSearchRespendingDialog: (values: RespendingValues) =>
    respending(FIRST_IN_SEARCH, values, "shared.first_in_search"),
  createMessageBombRespendingDialog: (values: RespendingValues) => respending(MESSAGE_BOMB, values),

  // The time is worked out once, when the dialog is built. The text gets a finished string and
  // doesn't count down by itself.
  createMessageBombWaitingTimeLeftDialog: (seconds: number) =>
    messageBombState(images.messageBomb, "waiting_left", "waiting_left", {
      time: countdown(seconds),
    }),
  createMessageBombPendingModeratingDialog: () =>
    messageBombState(images.moderation, "pending_moderation", "moderation"),
  createMessageBombModeratingDialog: () =>
    messageBombState(images.moderation, "moderation", "moderation"),
  createMessageBombTargettingDialog: () =>
    messageBombState(images.messageBomb, "targetting", "targetting"),
};
