import { Turns } from "../../api/cache/Turns";
import {
  DialogFactory,
  PromoLogger,
  SearchController,
  SettingsController,
  SocialProfileController,
} from "../../controllers";
import type { Navigation } from "../../core/Navigation";
import { openOutside } from "../../core/openOutside";
import { Path } from "../../core/Path";
import type { ProfileResponse } from "../../core/pageParams";
import type { Promo } from "../../model/promos";
import { type FoundMember, memberOn, type SearchCard } from "../../model/searches";
import { check } from "../common/check";
import { tellFailure } from "../common/tellFailure";
import type { SearchGrid } from "./SearchGrid";

/** Who rates the app lower has something to say to us rather than to the store. */
const GOOD_RATING = 4;

type Marks = Partial<Pick<SearchCard, "isHidden" | "isBlocked">>;

/** What a profile tells of the member, for their card. */
const ON_PROFILE: {
  readonly [Action in NonNullable<ProfileResponse["action"]>]?: Marks & {
    readonly data?: Partial<FoundMember>;
  };
} = {
  BLOCK: { isBlocked: true },
  UNBLOCK: { isBlocked: false },
  HIDE: { isHidden: true },
  LIKE: { data: { islike: true } },
  DISLIKE: { data: { islike: false, ismatch: false } },
  MATCH: { data: { ismatch: true } },
};

/** What a press on a promotion buys, by its template. */
const PURCHASES: {
  readonly [template: string]: (rule: string) => Promise<{ readonly success: boolean | null }>;
} = {
  invisible: SearchController.toggleAnonymous,
  first_in_search: SearchController.buyFirstInSearch,
  boost: SearchController.buyBoost,
  pick_me: SearchController.buyPickMe,
};

const log = (doing: string) => (error: unknown) => console.error(`Could not ${doing}`, error);

/**
 * What members do on the cards of a grid. Its cards may change while a page, a dialog or a purchase is
 * open: each is looked for again when there is something to change.
 */
export class SearchActions {
  private readonly turns = new Turns();
  private isReviewing = false;

  constructor(
    private readonly grid: SearchGrid,
    private readonly navigation: Navigation,
  ) {}

  // Members

  readonly onCardPress = (card: SearchCard): void => {
    const userId = memberOn(card)?.userid;
    if (userId) {
      this.grid.leaveForProfile();
      this.navigation.navigate(Path.PATH_THEIRPROFILE, {
        userId,
        handleResponse: ({ action }) => this.follow(card, action),
      });
    }
  };

  readonly onDoYouMatchPress = (card: SearchCard): void => {
    const userId = memberOn(card)?.userid;
    if (userId) {
      this.grid.leaveForProfile();
      this.navigation.navigate(Path.PATH_THEIRPROFILE_QA, { userId });
    }
  };

  readonly onReportUserPress = (card: SearchCard): void => {
    const userId = memberOn(card)?.userid;
    if (userId) {
      this.navigation.navigate(Path.PATH_REPORT_ABUSE, { userId });
    }
  };

  readonly onHideUserPress = (card: SearchCard) =>
    this.mark(card, "isHidden", true, SocialProfileController.hidePerson);

  readonly onUndoHidePress = (card: SearchCard) =>
    this.mark(card, "isHidden", false, SocialProfileController.unhidePerson);

  readonly onBlockUserPress = (card: SearchCard) =>
    this.mark(card, "isBlocked", true, SocialProfileController.blockPerson);

  readonly onUnblockUserPress = (card: SearchCard) =>
    this.mark(card, "isBlocked", false, SocialProfileController.unblockPerson);

  /** Shows on the card at once, and no longer when the server doesn't take it. */
  private async mark(
    card: SearchCard,
    mark: keyof Marks,
    isSet: boolean,
    send: (userid: number) => Promise<boolean>,
  ): Promise<void> {
    const key = this.grid.keyOf(card);
    const userid = memberOn(card)?.userid ?? 0;
    this.grid.alter(key, (now) => Object.assign(now.clone(), { [mark]: isSet }));
    try {
      // One after the other: what is pressed last has to hold.
      check(await this.turns.take(String(key), () => send(userid)));
      this.leaveOut({ [mark]: isSet });
    } catch (error) {
      log("hide or block a member, or take that back")(error);
      tellFailure(error);
      this.grid.alter(key, (now) =>
        now[mark] === isSet ? Object.assign(now.clone(), { [mark]: !isSet }) : now,
      );
    }
  }

  /** The server doesn't find them any more, although their card stays. */
  private leaveOut({ isHidden, isBlocked }: Marks): void {
    if (isHidden || isBlocked) {
      this.grid.drop();
    }
  }

  private follow(card: SearchCard, action: ProfileResponse["action"]): void {
    const change = action && ON_PROFILE[action];
    if (!change) {
      return;
    }
    const { data, ...marks } = change;
    this.grid.alter(this.grid.keyOf(card), (now) => {
      const member = memberOn(now)?.clone();
      return Object.assign(now.clone(), marks, { data: member && Object.assign(member, data) });
    });
    this.leaveOut(marks);
  }

  // Promotions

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
      const { success } = await buy(rule ?? "");
      if (success) {
        this.grid.remove(this.grid.keyOf(card));
      }
    } catch (error) {
      log("buy what a promotion offers")(error);
      tellFailure(error);
    }
  };

  // Other cards

  readonly openFilter = (): void => this.navigation.navigate(Path.PATH_SEARCH_OPTIONS);

  /** After a purchase, and when the time in the first place is over. */
  readonly renewFirstInSearch = async (card: SearchCard): Promise<void> => {
    try {
      const fresh = await SearchController.getFirstInSearchCard();
      const data = fresh?.data;
      if (data) {
        this.grid.alter(this.grid.keyOf(card), (now) => Object.assign(now.clone(), { data }));
      }
    } catch (error) {
      log("renew the card of the first place in search")(error);
    }
  };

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
      await SearchController.setAppReviewCardSeen().catch(
        log("tell that the member rates the app"),
      );
      const { action, input } = await DialogFactory.createRateTheAppDialog().show();
      await SettingsController.setLastShownRateTheAppDialogTime(Date.now());
      if (!action) {
        return;
      }
      if (Number(input) < GOOD_RATING) {
        this.navigation.navigate(Path.PATH_SETTINGS_FEEDBACK);
        return;
      }
      const answer = await DialogFactory.createPositiveRatingDialog().show();
      if (answer.action) {
        this.grid.remove(this.grid.keyOf(card));
        await SettingsController.setRatedTheApp(true);
        const url = await SettingsController.getRateUrl();
        if (url) {
          await openOutside(url);
        }
      }
    });

  readonly onDismissReviewPress = (card: SearchCard) =>
    this.review(async () => {
      await SearchController.setAppReviewCardSeen();
      this.grid.remove(this.grid.keyOf(card));
    });

  private async review(run: () => Promise<void>): Promise<void> {
    if (this.isReviewing) {
      return;
    }
    this.isReviewing = true;
    await run().catch(log("ask what the member thinks of the app"));
    this.isReviewing = false;
  }
}
