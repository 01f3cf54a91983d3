import { MessageBombModule } from "../api/MessageBombModule";
import { MessageBombBuyState, MessageBombStatusValue } from "../core/buyStates";
import { ProductId } from "../core/ProductId";
import type { DialogBuilder } from "../dialogs/DialogBuilder";
import { DialogFactory } from "../dialogs/DialogFactory";
import { MessageBombBuyAttempt } from "../model/messageBombs";
import { askForPhoto } from "../rules/askForPhoto";
import { RuleEngine } from "../rules/RuleEngine";
import { RuleId } from "../rules/RuleId";
import type { Wish } from "./buyOnce";
import { afterPurchase, buyWithCredits, tellBuyer } from "./buyWithCredits";
import { purchaseTraces } from "./purchaseTraces";

/** What the member has to know about a message bomb that was sent, or could not be. */
function messageBombDialog(attempt: MessageBombBuyAttempt): DialogBuilder | null {
  const { state, status, messageBombTimeLeft } = attempt;
  const isModerated = status === MessageBombStatusValue.MODERATING;
  switch (state) {
    case MessageBombBuyState.PHOTO_BEING_MODERATED:
      return DialogFactory.createMessageBombPhotoBeingModeratedDialog();
    case MessageBombBuyState.WAITING_TIME_LEFT:
      return DialogFactory.createMessageBombWaitingTimeLeftDialog(messageBombTimeLeft ?? 0);
    case MessageBombBuyState.BOMB_PENDING:
      return isModerated ? DialogFactory.createMessageBombPendingModeratingDialog() : null;
    case MessageBombBuyState.SUCCESS:
      if (isModerated) {
        return DialogFactory.createMessageBombModeratingDialog();
      }
      return status === MessageBombStatusValue.TARGETTING ||
        status === MessageBombStatusValue.EXPLODED
        ? DialogFactory.createMessageBombTargettingDialog()
        : null;
    default:
      return null;
  }
}

/**
 * Sends a message bomb, after asking for a profile photo if the server wants one, and tells the
 * member what became of it.
 */
export async function buyMessageBomb(
  wish: Wish,
  trigger: string,
  message: string,
  custom: boolean,
): Promise<MessageBombBuyAttempt> {
  if (!(await RuleEngine.enforceRuleSelf(RuleId.ID_PRODUCT_MESSAGEBOMB))) {
    return Object.assign(new MessageBombBuyAttempt(), { success: false });
  }
  // All message bombs share one payment note, since only one can be on its way at a time.
  const noted = { ...wish, name: "message-bomb" };
  const attempt = await buyWithCredits(noted, {
    trigger,
    trace: purchaseTraces.messageBomb(message),
    send: () => MessageBombModule.buy(trigger, message, custom),
    onDelivered: () => MessageBombModule.handleSuccessfulBuy(),
    attemptFor: async ({ success, showedPaywall }) => {
      const bomb = success ? await afterPurchase(() => MessageBombModule.getStatus()) : null;
      return Object.assign(new MessageBombBuyAttempt(), {
        success,
        showedPaywall,
        // The paywall has thanked already.
        state: success && !showedPaywall ? MessageBombBuyState.SUCCESS : null,
        status: bomb?.messagebombStatus ?? null,
        messageBombTimeLeft: bomb?.messagebombWaitingTimeLeft ?? null,
      });
    },
  });
  if (attempt.state === MessageBombBuyState.NO_PHOTO) {
    return !wish.hasGoneOn() && (await askForPhoto(ProductId.MESSAGEBOMB))
      ? buyMessageBomb(wish, trigger, message, custom)
      : attempt;
  }
  const dialog = messageBombDialog(attempt);
  if (dialog) {
    await afterPurchase(() => tellBuyer(wish, dialog));
  }
  return attempt;
}
