/*
 * Builds the dialogs that confirm a purchase, offer one, or ask before something paid for is ended
 * or deleted. Small helpers turn a product or a text prefix into catalogue keys and hand them to
 * `readyDialog`, which looks up the texts; words that come from the server go straight into a
 * `DialogBuilder` instead. A call returns a builder and buys or deletes nothing itself: the key of
 * a button, such as "ok" or "delete", stands for the member's choice.
 */
import { Translation } from "../core/texts/Translation";
import { GenericDialogRequestType } from "../model/dialogs";
import type { Person, User } from "../model/members";
import type { Picture } from "../ui/images/Picture";
import { DialogBuilder } from "./DialogBuilder";
import { DialogResources } from "./DialogResources";
import { readyDialog } from "./readyDialog";
import { XSellDialogResources } from "./XSellDialogResources";

const { images } = DialogResources;

/** The server's number of each product that can be bought for every day. */
interface RecurringProducts {
  /**
   * The four products are told apart by number alone, so two with the same number would both get
   * the style of the case that `styleOfRecurring` tests first.
   */
  readonly boost: number;
  readonly spotlight: number;
  readonly firstInSearch: number;
  readonly pickMe: number;
}

/**
 * `product` is spelt as in the catalogue, not as in the style: "fis" gives
 * `paywall.payment_success_fis_title` and `paywall.payment_success_fis_body`. The text of the
 * button is the same for all products.
 */
function paymentSuccess(style: number, icon: Picture, product: string) {
  return readyDialog({
    style,
    icon,
    title: `paywall.payment_success_${product}_title`,
    message: `paywall.payment_success_${product}_body`,
    answers: { ok: "paywall.payment_success_button" },
  });
}

/** The answer "ok" pays for the super like. */
function superLike(
  texts: "superlike" | "superlikephoto",
  user: User | Person,
  credits?: number | null,
) {
  // `readyDialog` leaves the price out only for undefined. A null would pass that test and a 0
  // would be told as a cost, so both become undefined here; 5 stays 5 and is told under the "ok"
  // button.
  return readyDialog({
    style: DialogBuilder.STYLE_SUPERLIKE,
    icon: images.superLike(),
    title: `${texts}.dialog_title`,
    message: `${texts}.dialog_message`,
    values: { user, firstName: user.firstName },
    answers: { ok: `${texts}.dialog_button_positive_ios` },
    credits: credits || undefined,
    cancel: `${texts}.dialog_button_negative_ios`,
  });
}

/** The answer "ok" ends what is paid for again and again. */
function endRecurring(style: number | undefined, message: string, buttons: string, user: User) {
  // Message and buttons have separate key parts, since VIP has its own message but shares the
  // buttons of premium. There is no title, so the values fill the message alone, where
  // `readyDialog` escapes them.
  return readyDialog({
    style,
    message: `settings.dialog_${message}_message`,
    values: { user },
    answers: { ok: `settings.dialog_${buttons}_button_positive` },
    cancel: `settings.dialog_${buttons}_button_negative`,
  });
}

function styleOfRecurring(
  productId: number | string,
  products: RecurringProducts,
): number | undefined {
  // The switch compares strictly, so a product id that comes as the text "12" must become the
  // number 12 to match. Text that is no number becomes NaN, which equals no case and ends in the
  // default.
  switch (Number(productId)) {
    case products.boost:
      return DialogBuilder.STYLE_BOOST;
    case products.spotlight:
      return DialogBuilder.STYLE_SPOTLIGHT;
    case products.firstInSearch:
      return DialogBuilder.STYLE_FIRST_IN_SEARCH;
    case products.pickMe:
      return DialogBuilder.STYLE_PICK_ME;
    default:
      // An unknown product is logged but doesn't stop the caller: the dialog is still built, with
      // no style given.
      console.error(`Unknown productId[${productId}] for dialog`);
      return undefined;
  }
}

/** An offer in the server's own words; the answer "ok" takes it. */
function segmentOffer(
  style: number,
  icon: Picture,
  title: string,
  message: string,
  button: string,
  cancel: string,
) {
  // Title, message and button are finished texts; only `cancel` is a key to look up. This cancel
  // button has the key "cancel", unlike the one of `readyDialog`, which has null, so the two must
  // not be treated alike.
  return new DialogBuilder(style)
    .setIconFile(icon)
    .setTitle(title)
    .setMessage(message)
    .addHighlightButton("ok", button)
    .addCancelButton("cancel", Translation.get(cancel));
}

/** Premium, VIP, subscriptions and super likes: offered, bought and ended. */
export const purchaseDialogs = {
  // Icon and builder are made anew at each call. A builder is changed by its own setters, so one
  // that was kept and shared would carry changes into the next dialog.
  createPremiumPaymentSuccessDialog: () =>
    paymentSuccess(DialogBuilder.STYLE_PREMIUM, images.premium(), "premium"),
  createCreditsPaymentSuccessDialog: () =>
    paymentSuccess(DialogBuilder.STYLE_CREDITS, images.credits(), "credits"),
  createPremiumVipPaymentSuccessDialog: () =>
    paymentSuccess(DialogBuilder.STYLE_VIP, images.vip(), "vip"),
  createSpotlightPaymentSuccessDialog: () =>
    paymentSuccess(DialogBuilder.STYLE_SPOTLIGHT, images.spotlight(), "spotlight"),
  createPickMePaymentSuccessDialog: () =>
    paymentSuccess(DialogBuilder.STYLE_PICK_ME, images.pickMe(), "pickme"),
  createFisPaymentSuccessDialog: () =>
    paymentSuccess(DialogBuilder.STYLE_FIRST_IN_SEARCH, images.firstInSearch(), "fis"),
  createBoostPaymentSuccessDialog: () =>
    paymentSuccess(DialogBuilder.STYLE_BOOST, images.boost(), "boost"),

  createSuperLikeBuyDialog: (user: User | Person, credits?: number | null) =>
    superLike("superlike", user, credits),
  createSuperPhotoLikeBuyDialog: (user: User | Person, credits?: number | null) =>
    superLike("superlikephoto", user, credits),

  createConfirmDisablePremiumRecurringDialog: (user: User) =>
    endRecurring(DialogBuilder.STYLE_PREMIUM, "premium_subscription", "premium_subscription", user),
  createConfirmDisablePremiumVipRecurringDialog: (user: User) =>
    endRecurring(DialogBuilder.STYLE_VIP, "premiumvip_subscription", "premium_subscription", user),
  // The product id picks the style and is also part of the keys: 12 leads to
  // `settings.dialog_12_message`, `settings.dialog_12_button_positive` and
  // `settings.dialog_12_button_negative`. A new product needs these three texts as well as its
  // case in `styleOfRecurring`.
  createConfirmDisableProductRecurringDialog: (
    productId: number | string,
    products: RecurringProducts,
    user: User,
  ) => endRecurring(styleOfRecurring(productId, products), `${productId}`, `${productId}`, user),
  /** `reason` is the server's. */
  createRecurringDisableFailedDialog: (reason: string) =>
    new DialogBuilder()
      .setMessage(reason)
      .addHighlightButton("ok", Translation.get("settings.dialog_ok")),
  // Any kind but the exact text "paypal", null included, gets the message about the credit card.
  createPaymentMethodDeleteConfirmDialog: (kind: string | null) =>
    readyDialog({
      title: "settings.dialog_paymentmethod_title",
      message: `settings.dialog_paymentmethod_${kind === "paypal" ? "paypal" : "creditcard"}`,
      answers: { ok: "settings.dialog_paymentmethod_cta_remove" },
      cancel: "settings.dialog_paymentmethod_cta_cancel",
    }),

  /** The server has ended the subscription; the answer "ok" buys a new one. */
  createAutoRenewCancelledDialog: (gender: string | null) =>
    readyDialog({
      type: GenericDialogRequestType.MIGRATION,
      style: DialogBuilder.STYLE_XSELL,
      title: "paywall.subscription_renew_disabled_title",
      message: "paywall.subscription_renew_disabled_description",
    })
      .setContent(XSellDialogResources.renderAutoRenewCancelledDialog())
      .setData({ sectionStyle: { paddingHorizontal: 12 } })
      .addHighlightButton(
        "ok",
        Translation.get("paywall.subscription_renew_disabled_cta"),
        null,
        undefined,
        false,
      )
      .addCancelButton(
        null,
        Translation.get("paywall.subscription_renew_disabled_cancel", { gender }),
      ),

  createClipReplayDialog: () =>
    readyDialog({
      style: DialogBuilder.STYLE_PREMIUM,
      icon: images.clipReplay(),
      title: "messages.dialog_clip_replay_title",
      message: "messages.dialog_clip_replay_message",
      answers: { ok: "messages.dialog_clip_replay_okButton" },
      cancel: "messages.dialog_clip_replay_cancelButton",
    }),
  /** The answer "ok" buys premium, "delete" throws the messages away. */
  createSecretMessagesDialog: (values: { readonly messageCount: number }) =>
    readyDialog({
      style: DialogBuilder.STYLE_PREMIUM,
      icon: images.secretMessage(),
      title: "shared.secret_messages_title",
      message: "shared.secret_messages_message",
      values,
      answers: { ok: "shared.secret_messages_cta" },
    }).addCancelButton("delete", Translation.get("shared.secret_messages_cancel")),
  /** Asks again after "delete": a no to premium alone must not delete what others have written. */
  createDeleteSecretMessagesDialog: (values: { readonly messageCount: number }) =>
    readyDialog({
      title: "shared.secret_messages_title",
      values,
      answers: { ok: "notificationcenter.delete" },
      cancel: "messages.dialog_conversation_delete_cancelButton",
    }),
  createSegmentBasedPremiumViralityDialog: (title: string, message: string, button: string) =>
    segmentOffer(
      DialogBuilder.STYLE_PREMIUM,
      images.premium(),
      title,
      message,
      button,
      "shared.segment_based_virality_cancel",
    ),
  createSegmentBasedCreditViralityDialog: (title: string, message: string, button: string) =>
    segmentOffer(
      DialogBuilder.STYLE_CREDITS,
      images.credits(),
      title,
      message,
      button,
      "shared.credit_segment_based_virality_cancel",
    ),
};
