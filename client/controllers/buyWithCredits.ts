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

/** The end of a purchase to which the server has given no answer of its own. */
interface Delivery {
  readonly success: boolean;
  readonly showedPaywall: boolean;
  /** The details with which the server has refused, since the credits didn't suffice. */
  readonly refusal?: unknown;
}

interface Purchase<Attempt> {
  /** Names the place where it began. */
  readonly trigger: string;
  /** The other member whom the purchase concerns. */
  readonly userId?: number;
  readonly trace: Trace;
  readonly send: () => Promise<Attempt>;
  /** Drops what would still show it as not bought. */
  readonly onDelivered: () => Promise<unknown>;
  readonly attemptFor: (delivery: Delivery) => Attempt | Promise<Attempt>;
}

/**
 * Runs a step that follows a purchase. Its failure is only logged: the member has paid, and must
 * not believe that the purchase has failed.
 */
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
 * Shows a buyer a dialog, and answers with the button that they press. If they have gone on to
 * another page, or have begun to write, a toast tells them instead: the dialog would take what they
 * type.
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

/**
 * Whether something has arrived although the member was told that the purchase failed: they must
 * not be asked to pay for it again.
 */
export async function hasArrivedAfterAll(name: string, trace: Trace): Promise<boolean> {
  const before = paymentNote(name).get();
  return before !== null && trace.hasArrived(before);
}

/**
 * Pays with the member's credits, and only once. If it isn't known how an earlier payment ended,
 * even in an earlier run of the app, this first looks whether the thing has arrived. A member with
 * too few credits gets the paywall, which sells credits and delivers the product as well: it must
 * not be sent again.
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

  /** Like `hasArrived`, but false when that can't be found out: the next press asks again. */
  const hasSurelyArrived = (before: number): Promise<boolean> =>
    hasArrived(before).catch((error) => {
      console.error("Could not tell whether something was paid", error);
      return false;
    });

  const takeDelivery = async () => {
    await afterPurchase(onDelivered);
    return attemptFor({ success: true, showedPaywall: false });
  };

  const unsettled = note.get();
  if (unsettled !== null && (await hasArrived(unsettled))) {
    return takeDelivery();
  }
  const before = await trace.before();
  // After a sign-out the next member would pay.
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
      // The member has agreed to the price, and would believe that the purchase has worked.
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
    // On a slow line members leave while their payment is on its way. Told that it failed, they
    // would pay again.
    const success = await openPaywall(offer, onDelivered, async () => {
      note.set(before);
      return hasSurelyArrived(before);
    });
    if (success) {
      note.delete();
    }
    return attemptFor({ success, showedPaywall: true, refusal: error.data });
  }
}
