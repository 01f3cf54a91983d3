import { paymentNote } from "../api/cache/MemberNote";
import { orWhenTaken } from "../api/orWhenTaken";
import { isRefusedWith } from "../api/refusals";
import { Translation } from "../core/texts/Translation";
import type { DialogBuilder } from "../dialogs/DialogBuilder";
import { PopupFactory } from "../dialogs/PopupFactory";
import { isRefusal } from "../model/isRefusal";
import { answerTo } from "../rules/answerTo";
import { openPaywall } from "../rules/openPaywall";
import type { Wish } from "./buyOnce";
import type { Trace } from "./purchaseTraces";

/** How a purchase ended that the server has not answered itself. */
interface Delivery {
  readonly success: boolean;
  readonly showedPaywall: boolean;
  /** What the server told with its refusal for want of credits. */
  readonly refusal?: unknown;
}

interface Purchase<Attempt> {
  /** Names the place where it began. */
  readonly trigger: string;
  /** The member whom it concerns. */
  readonly userId?: number;
  readonly trace: Trace;
  readonly send: () => Promise<Attempt>;
  /** Drops what would still show it as not bought. */
  readonly onDelivered: () => Promise<unknown>;
  readonly attemptFor: (delivery: Delivery) => Attempt | Promise<Attempt>;
}

/** For what follows a purchase: the member has paid, so its failure must not look like theirs. */
export async function afterPurchase<Result>(
  step: () => Promise<Result> | Result,
): Promise<Result | null> {
  try {
    return await step();
  } catch (error) {
    console.error("A step after a purchase failed", error);
    return null;
  }
}

/**
 * Tells a buyer how it stands, and answers with the button that they press. Who has gone on to another page, or has
 * begun to write, hears it in passing: a dialog would take the rest of their words.
 */
export async function tellBuyer(
  { hasGoneOn }: Wish,
  dialog: DialogBuilder,
): Promise<string | null> {
  if (hasGoneOn()) {
    PopupFactory.createToastPopup(dialog.model.message?.text ?? null).show();
    return null;
  }
  return answerTo(dialog);
}

/** Whether something has come though the member was told that it failed: they must not be asked to pay for it. */
export async function hasComeUnheard(name: string, trace: Trace): Promise<boolean> {
  const before = paymentNote(name).get();
  return before !== null && trace.hasArrived(before);
}

/**
 * Pays from the member's credits, once: as long as nobody has heard how a payment ended, also in another run of
 * the app, the thing itself is looked for before anything more is paid. Who lacks the credits gets the paywall,
 * which sells them and delivers this very product at once: it must not be sent again.
 */
export async function buyWithCredits<Attempt>(
  { name, session, hasGoneOn }: Wish,
  { trigger, userId, trace, send, onDelivered, attemptFor }: Purchase<Attempt>,
): Promise<Attempt> {
  const note = paymentNote(name);

  const hasArrived = async (before: number): Promise<boolean> => {
    session.check();
    const isThere = await trace.hasArrived(before);
    session.check();
    if (isThere) {
      note.delete();
    }
    return isThere;
  };

  /** For when the member waits for an end: what can't be told now is asked at their next press. */
  const hasSurelyArrived = (before: number): Promise<boolean> =>
    hasArrived(before).catch((error) => {
      console.error("Could not tell whether something was paid", error);
      return false;
    });

  const takeDelivery = async () => {
    await afterPurchase(onDelivered);
    return attemptFor({ success: true, showedPaywall: false });
  };

  session.check();
  const unsettled = note.get();
  if (unsettled !== null && (await hasArrived(unsettled))) {
    return takeDelivery();
  }
  const before = await trace.before();
  session.check();
  note.set(before);
  const pay = async () => {
    const answer = await send();
    session.check();
    note.delete();
    return answer;
  };
  try {
    return await orWhenTaken(pay(), () => hasArrived(before), takeDelivery);
  } catch (error) {
    if (!isRefusal(error)) {
      throw error;
    }
    session.check();
    if (!isRefusedWith(error, "ERROR_CREDITS_NOTENOUGHCREDITS")) {
      note.delete();
      throw error;
    }
    if (hasGoneOn()) {
      note.delete();
      // They have agreed to the price, and believe that it is theirs.
      PopupFactory.createToastPopup(Translation.get("paywall.dialog_error_title")).show();
      return attemptFor({ success: false, showedPaywall: false, refusal: error.data });
    }
    const offer = {
      type: "GENERIC_PAYWALL_REQUEST_CREDITS",
      trigger,
      productId: Number(error.productId ?? 0),
      itemId: error.itemId === undefined ? null : String(error.itemId),
      otherUserId: userId ?? null,
    } as const;
    // On a slow line members leave while their payment is on its way. Told that it failed, they would pay again.
    const success = await openPaywall(offer, onDelivered, async () => {
      session.check();
      note.set(before);
      return hasSurelyArrived(before);
    });
    if (success) {
      note.delete();
    }
    return attemptFor({ success, showedPaywall: true, refusal: error.data });
  }
}
