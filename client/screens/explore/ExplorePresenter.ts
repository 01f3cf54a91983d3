import { DialogFactory, ExploreController } from "../../controllers";
import type { MemberDecision } from "../../core/AppEvents";
import { EventHandler } from "../../core/EventHandler";
import { openOutside } from "../../core/openOutside";
import { Path } from "../../core/Path";
import type { PhotoBoxResponse } from "../../core/pageParams";
import type { Story } from "../../model/stories";
import { tellFailure } from "../common/tellFailure";
import type { SwipeDirection } from "./findRelease";
import type { Hint } from "./hints";
import { personOf } from "./personOf";
import { isXSell, leaveOut, topOf } from "./StoryStack";
import { isLive } from "./StoryTable";
import { StoryVotes } from "./StoryVotes";
import { trackXSell } from "./trackXSell";

/**
 * A decision that the member makes on another page, such as a profile, moves the card off the
 * stack, too.
 */
const WAYS_OFF: { readonly [Action in MemberDecision["action"]]?: SwipeDirection } = {
  LIKE: "right",
  SUPERLIKE: "right",
  MATCH: "right",
  DISLIKE: "left",
  BLOCK: "left",
  HIDE: "left",
};

const YES: readonly PhotoBoxResponse["action"][] = ["LIKE", "SUPERLIKE", "PHOTOSUPERLIKE"];
const NO: readonly PhotoBoxResponse["action"][] = ["DISLIKE", "BLOCK", "HIDE"];

const STORE_SEEN: { readonly [Name in Hint]: () => Promise<boolean> } = {
  tutorial: ExploreController.setTutorialSeen,
  like: ExploreController.setLikeOnboardingShown,
  superLike: ExploreController.setSuperLikeOnboardingShown,
  freeSuperLike: ExploreController.setSuperLikeFreeOnboardingShow,
};

function failAloud(error: unknown): never {
  tellFailure(error);
  throw error;
}

/** The explore game: one story after the other. */
export class ExplorePresenter extends StoryVotes {
  protected override onStart(): void {
    super.onStart();
    this.untilEnd(EventHandler.addListener("MEMBER_DECISION", this.onDecision));
  }

  private readonly onDecision = (decision: MemberDecision | null): void => {
    const direction = decision && WAYS_OFF[decision.action];
    // A like on a card has moved the card already. If it is back by now, it has come with a comment
    // that couldn't be sent, and has to stay.
    if (!direction || this.voting.has(decision.userId)) {
      return;
    }
    const { stack } = this.state;
    const top = topOf(stack);
    if (top?.story.userId === decision.userId) {
      if (direction === "left" || !isLive(top.story)) {
        this.leave(top, direction);
      }
    } else {
      this.change({ stack: leaveOut(stack, decision.userId) });
    }
  };

  protected override load(): void {
    super.load();
    if (!this.state.seenHints) {
      this.loadSeenHints();
    }
    if (!this.state.unlockTriggers) {
      this.checkUnlockTriggers();
    }
  }

  // What is explained to new members

  private readonly loadSeenHints = this.action("read what was explained", async () => {
    const [tutorial, like, superLike, freeSuperLike] = await Promise.all([
      ExploreController.getTutorialSeen(),
      ExploreController.getLikeOnboardingShown(),
      ExploreController.getSuperLikeOnboardingShown(),
      ExploreController.getSuperLikeFreeOnboardingShow(),
    ]);
    this.change({ seenHints: { tutorial, like, superLike, freeSuperLike } });
  });

  /**
   * The hint closes before it is stored as seen: if that failed, it would lie over the cards for
   * ever.
   */
  readonly closeHint = async (): Promise<void> => {
    const { hint, seenHints } = this.state;
    if (!hint || !seenHints) {
      return;
    }
    this.change({ seenHints: { ...seenHints, [hint]: true } });
    this.begin();
    try {
      await STORE_SEEN[hint]();
    } catch (error) {
      console.error("Could not store what was explained", error);
    }
  };

  // The way to the other member's profile and photos

  /** The card whose profile was asked for. */
  private visited: string | null = null;

  /** Opens the profile, unless the member has gone on to the next card before the answer came. */
  readonly visit = async (story: Story): Promise<void> => {
    const card = this.cardOf(story);
    if (!card || card.key === this.visited) {
      return;
    }
    this.visited = card.key;
    this.setCardPause(card, "visit", true);
    try {
      const userId = story.userId ?? 0;
      const mayVisit = await this.whileHere(ExploreController.canVisitPerson(userId));
      // Only `false` is a refusal: the answer can also be a record.
      if (mayVisit && this.visited === card.key && this.cardOf(story)) {
        this.openProfile(story);
      }
    } catch (error) {
      console.error("Could not open a profile", error);
      tellFailure(error);
    }
    if (this.visited === card.key) {
      this.visited = null;
    }
  };

  private openProfile(story: Story): void {
    this.navigation.navigate(Path.PATH_THEIRPROFILE, {
      userId: story.userId ?? 0,
      user: personOf(story),
      visitSource: "VS_EXPLORE",
    });
  }

  readonly openPhotobox = (story: Story): void => {
    let card = this.cardOf(story);
    this.navigation.navigate(Path.PATH_THEIRPROFILE_PHOTOS, {
      userId: story.userId ?? 0,
      boxStyle: "DISCOVER",
      handleResponse: ({ action }) => {
        if (card && YES.includes(action)) {
          // After a super-like the card has left already. The like is sent all the same, because it
          // shows the dialog for a match.
          this.leave(card, "right");
          this.like(card);
          card = undefined;
        } else if (NO.includes(action)) {
          this.onPressSkip(story);
        }
      },
    });
  };

  readonly navigatePhotoPicker = (): void =>
    this.navigation.navigate(Path.PATH_EXPLORE_PHOTOPICKER);

  readonly navigateSearchOptions = (): void => this.navigation.navigate(Path.PATH_SEARCH_OPTIONS);

  readonly navigateReportUser = (): void => {
    // The first card counts even while it leaves: the member can't have seen the next person yet.
    const [top] = this.state.stack.cards ?? [];
    if (top && !isXSell(top.story)) {
      this.navigation.navigate(Path.PATH_REPORT_ABUSE, {
        userId: top.story.userId ?? 0,
        onReported: () => this.leave(top, "left"),
      });
    }
  };

  // Offers

  readonly onXSellSkip = (story: Story): void => this.answerOffer(story, false);

  readonly onXSellContinue = (_index: number, story: Story): void => {
    if (this.openCardOf(story) && story.xSell?.xSellUrl && !story.xSell.womConsentCard) {
      openOutside(story.xSell.xSellUrl);
    }
    this.answerOffer(story, true);
  };

  private answerOffer(story: Story, isAccepted: boolean): void {
    const card = this.openCardOf(story);
    if (card) {
      trackXSell(story, isAccepted ? "accept" : "skip");
      this.leave(card, isAccepted ? "right" : "left");
    }
  }

  readonly onPickMeButtonPress = this.purchase(ExploreController.buyPickMe);

  readonly onBoostButtonPress = this.purchase(ExploreController.buyBoost);

  private purchase(buy: () => Promise<unknown>): () => Promise<void> {
    return this.action("buy to be seen", () => buy().catch(failAloud));
  }

  readonly onPlaywallButtonPress = this.action("tell what is locked", () =>
    DialogFactory.createPlaywallInfoDialog(this.state.unlockTriggers?.votesNeeded ?? 0).show(),
  );
}
