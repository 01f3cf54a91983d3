import { isRefusedWith } from "../api/refusals";
import { Session } from "../api/Session";
import { SettingsModule } from "../api/SettingsModule";
import { settingsSlice } from "../api/store/slices";
import { openPaywall } from "../rules/openPaywall";
import type { Pay } from "./Purse";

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

/** On a slow line members leave while their payment is on its way. Told that it failed, they would pay again. */
async function hasMoreCreditsThan(before: number): Promise<boolean> {
  try {
    return ((await SettingsModule.update())?.credits ?? 0) > before;
  } catch (error) {
    console.error("Could not tell whether the paywall was paid", error);
    return false;
  }
}

/**
 * Pays from the member's credits. Who lacks them gets the paywall, which sells credits and delivers
 * this very product at once: it must not be sent again.
 */
export async function buyWithCredits<Attempt>(
  pay: Pay,
  { trigger, userId, send, onDelivered, attemptFor }: Purchase<Attempt>,
): Promise<Attempt> {
  try {
    const whenBooked = async () => {
      await onDelivered();
      return attemptFor({ success: true, showedPaywall: false });
    };
    return await Session.during(() => pay(send, whenBooked));
  } catch (error) {
    if (!isRefusedWith(error, "ERROR_CREDITS_NOTENOUGHCREDITS")) {
      throw error;
    }
    const offer = {
      type: "GENERIC_PAYWALL_REQUEST_CREDITS",
      trigger,
      productId: Number(error.productId ?? 0),
      itemId: error.itemId === undefined ? null : String(error.itemId),
      otherUserId: userId ?? null,
    } as const;
    const before = settingsSlice.last?.credits ?? 0;
    const success = await openPaywall(offer, onDelivered, () => hasMoreCreditsThan(before));
    return attemptFor({ success, showedPaywall: true, refusal: error.data });
  }
}
