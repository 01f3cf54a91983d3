/*
 * Carries out presses on the cards that show no member: it buys or opens what a promotion offers,
 * opens the filter and the photo upload, and handles both answers on the review card. The handlers
 * share one SearchGrid and take a finished card out of it by its key. A failed purchase or
 * dismissal is logged and also passed to tellFailure, while failures of mere reporting are only
 * logged.
 */
import { PromoLogger, SearchController } from "../../controllers";
import type { Navigation } from "../../core/Navigation";
import { Path } from "../../core/Path";
import type { Promo } from "../../model/promos";
import type { SearchCard } from "../../model/searches";
import { rateTheApp } from "../common/rateTheApp";
import { tellFailure } from "../common/tellFailure";
import type { SearchGrid } from "./SearchGrid";

/** What a press on a promotion buys, by its template. */
const PURCHASES: {
  /**
   * The functions are taken off SearchController and called on their own, so they must not rely on
   * `this`. A template without an entry, or none at all, leads to buyPremium.
   */
  readonly [template: string]: (rule: string) => Promise<{ readonly success: boolean | null }>;
} = {
  invisible: SearchController.toggleAnonymous,
  first_in_search: SearchController.buyFirstInSearch,
  boost: SearchController.buyBoost,
  pick_me: SearchController.buyPickMe,
};

const log = (doing: string) => (error: unknown) => console.error(`Could not ${doing}`, error);

/** What the member can do on all cards but those of members, and with the filter. */
export class SearchActions {
  /**
   * Shared by rating and dismissing: while one of them runs, a press on either is dropped, not
   * queued.
   */
  private isReviewing = false;

  constructor(
    private readonly grid: SearchGrid,
    private readonly navigation: Navigation,
  ) {}

  readonly onPromoPress = async (card: SearchCard, promo: Promo): Promise<void> => {
    const { template, rule, promoCode } = promo;
    PromoLogger.logPromoAction("promoclick", promoCode ?? "").catch(
      log("tell of a press on a promotion"),
    );
    if (template === "stickers") {
      this.navigation.navigate(Path.PATH_INBOX_STICKERS);
      return;
    }
    const buy = PURCHASES[template ?? ""] ?? SearchController.buyPremium;
    try {
      // `success` may also be null. That counts as no purchase, so the card stays, as it does
      // after an error.
      const { success } = await buy(rule ?? "");
      if (success) {
        this.grid.remove(this.grid.keyOf(card));
      }
    } catch (error) {
      log("buy what a promotion offers")(error);
      tellFailure(error);
    }
  };

  readonly openFilter = (): void => this.navigation.navigate(Path.PATH_SEARCH_OPTIONS);

  readonly onFirstPlaceOver = (): Promise<void> => this.grid.renewFirstPlace();

  readonly onAddPhotoPress = (): void =>
    this.navigation.navigate(Path.PATH_UPLOAD, {
      photoType: "PROFILE",
      uploadInBackground: false,
      onResult: (hasAdded) => {
        if (hasAdded) {
          this.grid.load();
        }
      },
    });

  readonly onRatePress = (card: SearchCard) =>
    this.review(async () => {
      // Not awaited: the member is asked for their rating at once.
      SearchController.setAppReviewCardSeen().catch(log("tell that the member rates the app"));
      await rateTheApp(this.navigation, () => this.grid.remove(this.grid.keyOf(card)));
    });

  readonly onDismissReviewPress = (card: SearchCard) =>
    this.review(async () => {
      try {
        // The card goes only after the service has answered. If the call fails, it stays and can
        // be pressed again.
        await SearchController.setAppReviewCardSeen();
        this.grid.remove(this.grid.keyOf(card));
      } catch (error) {
        tellFailure(error);
        // Thrown on so that `review` logs it. It ends there, so the caller's promise still
        // resolves.
        throw error;
      }
    });

  private async review(run: () => Promise<void>): Promise<void> {
    if (this.isReviewing) {
      return;
    }
    this.isReviewing = true;
    // Errors are caught before the flag is cleared, so a failed run doesn't block later presses.
    await run().catch(log("ask what the member thinks of the app"));
    this.isReviewing = false;
  }
}
