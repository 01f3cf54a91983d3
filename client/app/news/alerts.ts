import { BoostModule } from "../../api/BoostModule";
import { Session } from "../../api/Session";
import { UserModule } from "../../api/UserModule";
import { InboxController } from "../../controllers/InboxController";
import { OfferController } from "../../controllers/OfferController";
import { PromoLogger } from "../../controllers/PromoLogger";
import { PurchaseController } from "../../controllers/PurchaseController";
import { Path } from "../../core/Path";
import type { DialogBuilder } from "../../dialogs/DialogBuilder";
import { DialogFactory } from "../../dialogs/DialogFactory";
import { PopupFactory } from "../../dialogs/PopupFactory";
import type { SettingsAlert } from "../../model/memberSettings";
import { answerTo } from "../../rules/answerTo";
import { RuleId } from "../../rules/RuleId";
import { tellFailure } from "../../screens/common/tellFailure";
import type { Shell } from "./Shell";

/** Tells the live page what brought the member there. */
const SOURCE_ANNOUNCEMENT = 2;

/** The values that come with an alert. Which ones these are depends on its name. */
interface AlertValues {
  readonly [name: string]: unknown;
}

/** Keeps a member from taking the same offer twice, even if it is shown in two tabs. */
export interface Offer {
  readonly isTaken: () => boolean;
  /**
   * To be called as soon as the server has taken the
   * answer, while the member may still read the thanks.
   */
  readonly onTaken: () => void;
}

/** Shows an alert, and does what the member answers. */
type Tell = (
  values: AlertValues,
  shell: Shell,
  promoCode: string | null,
  offer: Offer | undefined,
) => Promise<void>;

const textOf = (value: unknown) => (typeof value === "string" ? value : "");
const creditsOf = ({ creditsCost }: AlertValues) => Number(creditsCost);
const priceAndPeople = (values: AlertValues) => ({
  credits: creditsOf(values),
  peopleCount: Number(values.peopleCount),
});

/** The dialogs by what members get for an invitation. */
const INVITATIONS = new Map<unknown, typeof DialogFactory.createSegmentBasedCreditViralityDialog>([
  ["DIAMOND", DialogFactory.createSegmentBasedPremiumViralityDialog],
  ["CREDITS", DialogFactory.createSegmentBasedCreditViralityDialog],
]);

const tellInPassing: Tell = async (values, { navigate }) => {
  const { messageText, linkText, linkUrl, timeout } = values;
  const text = `${textOf(messageText)} <u>${textOf(linkText)}</u>`;
  const showMs = typeof timeout === "number" ? timeout * 1000 : undefined;
  const toast = PopupFactory.createToastPopup(text, showMs);
  const { action } = await Session.during(() => toast.show());
  if (action === "press") {
    navigate(Path.PATH_WEBVIEW, { webUrl: textOf(linkUrl) });
  }
};

/**
 * Does what the member has answered, and tells them of a failure:
 * their dialog is closed, so it would look like a success.
 */
async function carryOut(wish: Promise<unknown>): Promise<void> {
  try {
    await wish;
  } catch (error) {
    tellFailure(error);
    throw error;
  }
}

/** Offers what the member has bought before. The answer "ok" buys it again. */
async function offerAgain(
  offer: Offer | undefined,
  dialog: DialogBuilder,
  buy: (onBought?: () => void) => Promise<unknown>,
): Promise<void> {
  if ((await answerTo(dialog)) === "ok" && !offer?.isTaken()) {
    await carryOut(buy(offer?.onTaken));
  }
}

async function hasAvatar(): Promise<boolean> {
  try {
    return Boolean((await UserModule.getSelf())?.avatar);
  } catch (error) {
    console.error("Could not tell whether the member has a profile photo", error);
    return true;
  }
}

/** What to do with each alert, by the name that the server gives it. */
const TELL_OF: { readonly [name: string]: Tell } = {
  async respending_spotlight(values, _shell, _promoCode, offer) {
    const dialog = DialogFactory.createSpotlightRespendingDialog(priceAndPeople(values));
    await offerAgain(offer, dialog, OfferController.buySpotlight);
  },

  async respending_pickme(values, _shell, _promoCode, offer) {
    const dialog = DialogFactory.createPickMeRespendingDialog({ credits: creditsOf(values) });
    await offerAgain(offer, dialog, OfferController.buyPickMe);
  },

  async respending_boost(values, _shell, _promoCode, offer) {
    const peopleCount = (await BoostModule.get())?.seenYouCounter ?? 0;
    const credits = creditsOf(values);
    const dialog = DialogFactory.createBoostRespendingDialog({ credits, peopleCount });
    await offerAgain(offer, dialog, OfferController.buyBoost);
  },

  async respending_firstinsearch(values, _shell, _promoCode, offer) {
    const dialog = DialogFactory.createFirstInSearchRespendingDialog(priceAndPeople(values));
    await offerAgain(offer, dialog, OfferController.buyFirstInSearch);
  },

  async respending_messagebomb(values, { navigate }) {
    const dialog = DialogFactory.createMessageBombRespendingDialog(priceAndPeople(values));
    if ((await answerTo(dialog)) === "ok") {
      navigate(Path.PATH_INBOX_MESSAGEBOMB);
    }
  },

  async user_segmentation(_values, _shell, _promoCode, offer) {
    const name = { firstName: (await UserModule.getSelf())?.firstName ?? null };
    const purpose = await answerTo(DialogFactory.createUserSegmentationDialog(name));
    if (!purpose) {
      return;
    }
    await carryOut(UserModule.saveSegmentation(purpose));
    offer?.onTaken();
    if (purpose === "chat") {
      await answerTo(DialogFactory.createUserSegmentationChatDialog(name));
    } else if (purpose === "friends") {
      await answerTo(DialogFactory.createUserSegmentationMakeFriendsDialog(name));
    }
  },

  async segment_based_virality({ type, titleCopy, bodyCopy, buttonCopy }, { navigate }) {
    const createDialog = INVITATIONS.get(type);
    if (!createDialog) {
      console.error(`[Dialog - segment_based_virality] type ${type} is not  supported`);
      return;
    }
    const dialog = createDialog(textOf(titleCopy), textOf(bodyCopy), textOf(buttonCopy));
    if ((await answerTo(dialog)) === "ok") {
      navigate(Path.PATH_FRIENDS);
    }
  },

  async secret_messages({ count }, { currentPage }) {
    // A member who watches or broadcasts live video must not be disturbed.
    if (/live/i.test(currentPage())) {
      return;
    }
    const messages = { messageCount: Number(count) };
    const answer = await answerTo(DialogFactory.createSecretMessagesDialog(messages));
    if (answer === "ok") {
      await carryOut(OfferController.buyPremiumSecretMessages());
    } else if (answer === "delete") {
      // The button only says "No thanks". Members must
      // not lose their messages by it without knowing.
      if ((await answerTo(DialogFactory.createDeleteSecretMessagesDialog(messages))) === "ok") {
        await carryOut(InboxController.deleteSecretMessages());
      }
    }
  },

  async photo_warning({ photoUrl, type }, { navigate, updateUser }) {
    const update = updateUser();
    const warning = DialogFactory.createPhotoRejectedDialog(textOf(photoUrl), Number(type));
    let answer = await answerTo(warning);
    if (answer === "skip") {
      answer = await answerTo(DialogFactory.createPhotoWarningDialog());
    }
    if (answer) {
      // Until then the app still knows the avatar that was refused.
      await update;
      const photoType = (await hasAvatar()) ? "PUBLIC" : "PROFILE";
      navigate(Path.PATH_UPLOAD, { uploadInBackground: false, photoType });
    }
  },

  async live_me_announcement({ videoUrl }, { navigate }, promoCode) {
    const dialog = DialogFactory.createLiveMeAnnouncementDialog(textOf(videoUrl) || null);
    const isCurious = (await answerTo(dialog)) === "ok";
    if (promoCode) {
      const action = isCurious ? "promoclick" : "promoclose";
      PromoLogger.logPromoAction(action, promoCode).catch((error) =>
        console.error("Could not report the answer to an announcement", error),
      );
    }
    if (isCurious) {
      navigate(Path.PATH_LIVE, { path: "", source: SOURCE_ANNOUNCEMENT });
    }
  },

  async autorenew_cancelled_by_vandu() {
    const gender = (await UserModule.getSelf())?.gender ?? null;
    if ((await answerTo(DialogFactory.createAutoRenewCancelledDialog(gender))) === "ok") {
      await carryOut(PurchaseController.buyPremium(RuleId.ID_SETTINGS_UNLIMITED));
    }
  },

  update_privacy_policy: tellInPassing,
  update_toast: tellInPassing,
};

/**
 * Ends when the member has answered, and what follows
 * is done. An alert with an unknown name is ignored.
 */
export async function tell(
  { name, data }: SettingsAlert,
  shell: Shell,
  offer?: Offer,
): Promise<void> {
  if (name && Object.hasOwn(TELL_OF, name)) {
    await TELL_OF[name]?.(data?.templateData ?? {}, shell, data?.promoCode ?? null, offer);
  }
}
