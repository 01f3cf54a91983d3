/*
 * Buys one of the products that put a member before more people, each described by a `Placement`
 * that brings its own rule, requests, state numbers and dialogs. The rule is checked first, then
 * `buyWithCredits` pays, and the state of the attempt decides what follows. A yes to the price or
 * a new photo starts the whole round again with the same `wish`, so the rule is checked anew as
 * well.
 */
import { SettingsModule } from "../api/SettingsModule";
import type { DialogBuilder } from "../dialogs/DialogBuilder";
import { ProductUpsell } from "../model/products";
import { answerTo } from "../rules/answerTo";
import { askForPhoto } from "../rules/askForPhoto";
import { RuleEngine } from "../rules/RuleEngine";
import type { Wish } from "./buyOnce";
import { afterPurchase, buyWithCredits, tellBuyer } from "./buyWithCredits";
import { type CreditProduct, costOf } from "./costOf";
import type { Trace } from "./purchaseTraces";

interface PlacementAttempt {
  success: boolean | null;
  state: number | null;
  showedPaywall: boolean | null;
  upsell: ProductUpsell | null;
}

/** A product that shows the member to more people. */
interface Placement<Attempt extends PlacementAttempt> {
  readonly productId: CreditProduct;
  readonly ruleId: string;
  readonly trigger: string;
  readonly trace: Trace;
  readonly newAttempt: () => Attempt;
  /**
   * Each product brings its own numbers for these states, so they are compared by name here and
   * never written as literals.
   */
  readonly states: {
    readonly [Name in
      | "NONE"
      | "SUCCESS"
      | "CONFIRM"
      | "NO_PHOTO"
      | "PHOTO_BEING_MODERATED"]: number;
  };
  /**
   * Sent with false at first unless the caller has a yes already; the server may then answer
   * CONFIRM.
   */
  readonly send: (isConfirmed: boolean) => Promise<Attempt>;
  readonly onDelivered: () => Promise<unknown>;
  /** Called before the thanks, since the member may close the app then. */
  readonly onBought?: () => void;
  readonly confirmDialog: (credits: number) => DialogBuilder;
  readonly moderationDialog: () => DialogBuilder;
  readonly successDialog: (upsell: ProductUpsell | null) => DialogBuilder;
  /** The member wants the product every day from now on. */
  readonly buyDaily: (attempt: Attempt) => Promise<unknown>;
}

/** Buys a placement. If the server wants it, asks for a yes to the price, and for a photo. */
export async function buyPlacement<Attempt extends PlacementAttempt>(
  wish: Wish,
  isConfirmed: boolean,
  placement: Placement<Attempt>,
): Promise<Attempt> {
  const { productId, ruleId, states, newAttempt } = placement;
  if (!(await RuleEngine.enforceRuleSelf(ruleId))) {
    return Object.assign(newAttempt(), { success: false, state: states.NONE });
  }
  const attempt = await buyWithCredits(wish, {
    trigger: placement.trigger,
    trace: placement.trace,
    send: () => placement.send(isConfirmed),
    onDelivered: placement.onDelivered,
    // Used when the server gave no answer of its own: the product turned out to have arrived, or
    // the credits fell short. A delivery by the paywall counts as SUCCESS, so `onBought` and the
    // thanks follow it too.
    attemptFor: async ({ success, showedPaywall, refusal }) =>
      Object.assign(newAttempt(), {
        success,
        showedPaywall,
        state: success ? states.SUCCESS : states.NONE,
        upsell: await afterPurchase(() => ProductUpsell.fromJson(refusal) ?? null),
      }),
  });
  // Questions would disturb a member who is on another page. A success goes on, since `tellBuyer`
  // then shows a toast.
  if (attempt.state !== states.SUCCESS && wish.hasGoneOn()) {
    return attempt;
  }
  switch (attempt.state) {
    case states.CONFIRM: {
      const settings = await SettingsModule.get();
      const answer = await answerTo(placement.confirmDialog(costOf(productId, settings)));
      return answer ? buyPlacement(wish, true, placement) : attempt;
    }
    case states.NO_PHOTO:
      // `isConfirmed` is passed on, so that a member who has agreed to the price isn't asked
      // again.
      return (await askForPhoto(productId)) ? buyPlacement(wish, isConfirmed, placement) : attempt;
    case states.PHOTO_BEING_MODERATED:
      await answerTo(placement.moderationDialog());
      return attempt;
    case states.SUCCESS:
      // The credits are spent by now: a failure in here is logged, and the caller still gets the
      // successful attempt.
      await afterPurchase(async () => {
        placement.onBought?.();
        const thanks = placement.successDialog(attempt.upsell);
        if ((await tellBuyer(wish, thanks)) === "upsell") {
          await placement.buyDaily(attempt);
        }
      });
      return attempt;
    default:
      return attempt;
  }
}
