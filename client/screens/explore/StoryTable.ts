import { decisions } from "../../api/members/decisions";
import { ReduxStore } from "../../api/store/ReduxStore";
import { ownUserSlice, settingsSlice } from "../../api/store/slices";
import { ExploreController } from "../../controllers";
import type { Navigation } from "../../core/Navigation";
import { Presenter } from "../../core/Presenter";
import type { ExploreUnlockTriggers, Story } from "../../model/stories";
import type { SuperLikeData } from "../../model/superLikes";
import { QUICK_LIMIT_MS } from "../../platform/httpLimits";
import { dismissKeyboard } from "../../platform/keyboard";
import { hasOpenLayer, onOpenLayers } from "../../platform/openLayers";
import { followOwnPace } from "../../platform/ownPace";
import { FilterChanges } from "../common/FilterChanges";
import { type AskedStory, dealStories, hasOlderGame } from "./dealStories";
import type { SwipeDirection } from "./findRelease";
import { findHint, type Hint, type SeenHints } from "./hints";
import {
  AWAY,
  type CardPause,
  isTimeRunning,
  type PagePause,
  type Pauses,
  setCardPause,
  setPause,
  turnTo,
} from "./pauses";
import {
  addStories,
  clear,
  countSwipe,
  drawnOf,
  idsOf,
  isXSell,
  NO_STACK,
  needsMore,
  remove,
  type StackCard,
  type StoryStack,
  throwOut,
  topOf,
} from "./StoryStack";
import type { StorySwipeCardHandle } from "./StorySwipeCard";
import { trackXSell } from "./trackXSell";

/** After this long, there may be new people for a member who has seen everybody. */
const NEWCOMERS_AFTER_MS = 3_600_000;
/** A finger that has landed less than this ago may still be about to swipe. */
const TOUCH_MS = 500;

/** Shown over the cards for a moment. When the notice of a comment goes, its card leaves, too. */
export type Notice =
  | { readonly kind: "superLiked" | "messageSent" | "visitorsUnlocked" }
  | { readonly kind: "commentSent"; readonly card: StackCard };

export interface ExploreState {
  readonly stack: StoryStack;
  readonly pauses: Pauses;
  /** The key of a card on which the member has pressed for more photos, rather than swiped. */
  readonly pressedOn: string | null;
  /**
   * One of the cards has its photo. Until then only the one on top is drawn, so that it has a slow
   * line to itself.
   */
  readonly hasPhoto: boolean;
  /** The member has touched the cards since they came to the page. */
  readonly activated: boolean;
  readonly isLoading: boolean;
  readonly hasFailed: boolean;
  /** Null while super-likes are off, or not loaded. */
  readonly superLikeData: SuperLikeData | null;
  readonly notice: Notice | null;
  readonly seenHints: SeenHints;
  readonly hint: Hint | null;
  readonly unlockTriggers: ExploreUnlockTriggers | null;
}

export const isDiscover = (): boolean => hasOlderGame(settingsSlice.last);

export const isSmartMatch = ({ virirEriva }: Story): boolean => virirEriva !== null;

export const isLive = ({ liveStream }: Story): boolean => liveStream !== null;

/**
 * The pauses with which a new card begins. Adverts pause the whole page instead, and the older game
 * has no timer.
 */
function pausesOfNew(story: Story): CardPause[] {
  if (isSmartMatch(story)) {
    return ["smartMatch"];
  }
  if (isLive(story)) {
    return ["stream"];
  }
  return isXSell(story) || isDiscover() ? [] : ["loading"];
}

/** Works out the parts of the state that follow from others: `hint`, `pauses` and `hasPhoto`. */
function settle(state: ExploreState): ExploreState {
  const { stack, seenHints, superLikeData, hasFailed } = state;
  const top = topOf(stack);
  const hint = isDiscover() ? null : findHint(seenHints, top?.story ?? null, superLikeData);
  const hasAdvert = drawnOf(stack).some(({ story, isLeaving }) => !isLeaving && isXSell(story));
  let pauses = turnTo(state.pauses, top?.key ?? null, top ? pausesOfNew(top.story) : []);
  pauses = setPause(pauses, "advert", hasAdvert);
  pauses = setPause(pauses, "hint", hint !== null);
  pauses = setPause(pauses, "failure", hasFailed);
  const hasPhoto = top !== null && (state.hasPhoto || !pauses.card.includes("loading"));
  return { ...state, hint, pauses, hasPhoto };
}

/** Deals the stories: who comes next, who is on top, and for how long. */
export abstract class StoryTable extends Presenter<ExploreState> {
  /**
   * Replaced with every new search filter. What was begun in an older round changes nothing any
   * more.
   */
  protected round = {};
  /** The ids of those on whom the member is voting, until `endVote`. */
  protected readonly voting = new Set<number | null>();
  private readonly swipeCards = new Map<string, StorySwipeCardHandle>();
  /** The settings or the own profile couldn't be read. */
  private isLacking = false;
  /** Identifies the fetch under way: the answer to an older one is dropped. */
  private fetching: object | null = null;
  /**
   * Whom the last answer has brought in vain: they were on the stack when it was asked for, or the
   * member was voting on them.
   */
  private leftOut: readonly (number | null)[] = [];
  private fetchedAt = 0;
  private isOlderGame = isDiscover();
  private touchedAt = 0;
  /** The last card of which the server knows that it was seen. */
  private seenKey = "";

  /** `wanted`: the story that a link asks for, until it has come. */
  constructor(
    protected readonly navigation: Navigation,
    private wanted: AskedStory | null,
  ) {
    super({
      stack: NO_STACK,
      pauses: AWAY,
      pressedOn: null,
      hasPhoto: false,
      activated: false,
      isLoading: false,
      hasFailed: false,
      superLikeData: null,
      notice: null,
      seenHints: null,
      hint: null,
      unlockTriggers: null,
    });
  }

  protected override onStart(): void {
    this.untilEnd(settingsSlice.watch(this.onSettings));
    this.untilEnd(ownUserSlice.watch(this.onSettings));
    const filters = new FilterChanges();
    this.untilEnd(filters.follow(() => filters.take() && this.startOver()));
    const onLayers = () => this.setPause("question", hasOpenLayer());
    this.untilEnd(onOpenLayers(onLayers));
    onLayers();
    const onConnection = () => this.setPause("offline", !ReduxStore.getState().CACHE_IS_CONNECTED);
    this.untilEnd(ReduxStore.subscribe(onConnection));
    onConnection();
    this.untilEnd(followOwnPace(this.setOwnPace));
    // A message field that still has the focus when the member comes back would keep its card
    // paused.
    this.untilEnd(this.navigation.addListener("focus", dismissKeyboard));
    this.whileSeen(this.navigation, () => {
      this.setPause("away", false);
      return () => {
        this.setPause("away", true);
        this.change({ activated: false });
      };
    });
    this.onEachShowing(this.navigation, this.onShow);
    this.onSettings();
  }

  private readonly setOwnPace = (isOwnPace: boolean): void => {
    this.setPause("ownPace", isOwnPace);
    if (isOwnPace) {
      // The first touch begins the game, but whoever uses a keyboard or a screen reader never
      // touches a card.
      this.begin();
    }
  };

  /**
   * Called when the button "Skip" gets the focus: a phone doesn't tell that a keyboard or voice
   * control is used.
   */
  readonly takeOwnPace = (): void => this.setOwnPace(true);

  protected override change(part: Partial<ExploreState>): void {
    super.change(settle({ ...this.state, ...part }));
  }

  protected setPause(pause: PagePause, isOn: boolean): void {
    const pauses = setPause(this.state.pauses, pause, isOn);
    if (pauses !== this.state.pauses) {
      this.change({ pauses });
    }
  }

  protected setCardPause(card: StackCard | undefined, pause: CardPause, isOn: boolean): void {
    const pauses = card && setCardPause(this.state.pauses, card.key, pause, isOn);
    if (pauses && pauses !== this.state.pauses) {
      this.change({ pauses });
    }
  }

  /** The member has seen everybody. */
  private get isAtEnd(): boolean {
    return this.state.stack.cards?.length === 0;
  }

  /**
   * Nobody is on the stack, though somebody who was left out may still be waiting for the member's
   * decision: their time has run out, or the vote on them got lost.
   */
  private get isShort(): boolean {
    return this.isAtEnd && this.leftOut.some((userId) => !this.voting.has(userId));
  }

  // What the page needs

  private readonly onShow = (): void => {
    if (this.state.hasFailed) {
      this.retry();
    } else {
      this.load();
      if (this.isAtEnd && Date.now() - this.fetchedAt > NEWCOMERS_AFTER_MS) {
        this.fetch();
      }
    }
    if (this.state.superLikeData) {
      // The free super-like may have been used on another page, or a new day may have brought one.
      this.loadSuperLikeData();
    }
  };

  readonly retry = (): void => {
    this.change({ hasFailed: false });
    this.load();
    this.fetch();
  };

  /** Loads what isn't there yet. */
  protected load(): void {
    settingsSlice.ensure();
    ownUserSlice.ensure();
    this.onSettings();
  }

  private readonly onSettings = (): void => {
    const isLacking = Boolean(settingsSlice.error || ownUserSlice.error);
    if (isLacking !== this.isLacking) {
      this.isLacking = isLacking;
      this.change({ hasFailed: isLacking });
    }
    if (!settingsSlice.last || this.state.hasFailed) {
      return;
    }
    if (this.isOlderGame !== isDiscover()) {
      // A swipe to the left means something else in the other game.
      this.isOlderGame = isDiscover();
      this.startOver();
    }
    if (!this.state.stack.cards) {
      this.fetch();
    }
    const { superLikeData } = this.state;
    if (settingsSlice.last.hasSuperLike && !superLikeData) {
      this.loadSuperLikeData();
    } else if (!settingsSlice.last.hasSuperLike && superLikeData) {
      this.change({ superLikeData: null });
    }
  };

  protected readonly loadSuperLikeData = this.action("load what a super-like costs", async () => {
    try {
      this.change({ superLikeData: await ExploreController.getSuperLikeGetData() });
    } catch (error) {
      if (!this.state.superLikeData) {
        this.change({ hasFailed: true });
      }
      throw error;
    }
  });

  // Who is dealt

  /** Asks for the story of a link. */
  readonly ask = (wanted: AskedStory): void => {
    // Cleared, because the page notices a link only when these change, and the same link may be
    // followed again.
    this.navigation.setParams({ virirErivaId: null, liveId: null });
    this.wanted = wanted;
    this.retry();
  };

  /** Asks for more stories, unless that is under way. */
  private async fetch(): Promise<void> {
    if (this.fetching && this.isAtEnd) {
      this.hurry(this.fetching);
    }
    if (this.fetching || !settingsSlice.last) {
      return;
    }
    const own = {};
    this.fetching = own;
    this.leftOut = [];
    this.fetchedAt = Date.now();
    this.change({ isLoading: true });
    try {
      await this.deal(() => this.fetching === own);
    } catch (error) {
      console.error("Could not load the stories", error);
      if (this.fetching === own) {
        dismissKeyboard();
        this.change({ hasFailed: true });
      }
    }
    if (this.fetching === own) {
      this.fetching = null;
      const goesOn = (this.wanted !== null || this.isShort) && !this.state.hasFailed;
      this.change({ isLoading: goesOn });
      if (goesOn) {
        this.fetch();
      }
    }
  }

  /** Asks anew if the server stays silent: it has less time once the member has nobody to look at. */
  private hurry(own: object): void {
    const silence = setTimeout(() => {
      if (this.fetching === own) {
        this.fetching = null;
        this.fetch();
      }
    }, QUICK_LIMIT_MS);
    this.untilEnd(() => clearTimeout(silence));
  }

  private async deal(isInTime: () => boolean): Promise<void> {
    const { wanted } = this;
    // The server deals whoever the member hasn't decided on, as far as it knows when it is asked.
    const known = new Set([...idsOf(this.state.stack), ...this.voting]);
    const dealt = await dealStories(wanted, isDiscover(), !topOf(this.state.stack));
    if (!isInTime()) {
      return;
    }
    if (this.wanted?.identifier === wanted?.identifier) {
      this.wanted = null;
    }
    const undecided = dealt.stories.filter(
      ({ userId }) => !decisions().over(userId ?? 0, [], dealt.asked).length,
    );
    const isLeftOut = ({ userId, identifier }: Story) =>
      known.has(userId) && identifier !== wanted?.identifier;
    this.leftOut = undecided.filter(isLeftOut).map(({ userId }) => userId);
    const stories = undecided.filter((story) => !isLeftOut(story));
    const { stack, activated, pauses } = this.state;
    // Whoever has followed a link to a stream is watching: this counts as playing, even before the
    // first touch.
    const hasCome = wanted?.kind === "liveStream" && !pauses.page.includes("away");
    this.change({
      stack: addStories(stack, stories, wanted?.identifier ?? null),
      activated: hasCome || (activated && Boolean(stack.cards?.length)),
    });
  }

  /** To be called once the server has answered, and a story whose vote was lost is back. */
  protected endVote(userId: number | null): void {
    this.voting.delete(userId);
    if (this.isShort) {
      this.fetch();
    }
  }

  /**
   * Drops all stories and asks for new ones, after a change of the search filter or of the game.
   */
  private startOver(): void {
    this.round = {};
    this.fetching = null;
    this.change({ stack: clear(this.state.stack), isLoading: false });
    if (!this.state.pauses.page.includes("away")) {
      this.fetch();
    }
  }

  // How the cards come and go

  /** Finds a card, but never one that is leaving: its vote has been given. */
  protected find(isWanted: (card: StackCard) => boolean): StackCard | undefined {
    return this.state.stack.cards?.find((card) => !card.isLeaving && isWanted(card));
  }

  protected cardOf(story: Story): StackCard | undefined {
    return this.find((card) => card.story === story);
  }

  private cardAt(key: string): StackCard | undefined {
    return this.find((card) => card.key === key);
  }

  /**
   * Remembers the view of a card, so that `leave` can move it; null when the card is no longer
   * drawn.
   */
  readonly keepSwipeCard = (key: string, drawn: StorySwipeCardHandle | null): void => {
    if (drawn) {
      this.swipeCards.set(key, drawn);
    } else {
      this.swipeCards.delete(key);
    }
  };

  /** Moves a card off the stack, without a vote. */
  protected leave({ key }: StackCard, direction: SwipeDirection): void {
    if (!this.cardAt(key)) {
      return;
    }
    const drawn = this.swipeCards.get(key);
    if (direction === "left") {
      drawn?.swipeLeft();
    } else {
      drawn?.swipeRight();
    }
    this.change({ stack: throwOut(this.state.stack, key, direction) });
    if (!drawn) {
      this.onCardConfirmEnded(key);
    }
  }

  readonly onCardTouch = (): void => {
    this.touchedAt = Date.now();
    this.begin();
  };

  /** The member has begun to play. */
  protected begin(): void {
    if (!this.state.activated) {
      this.change({ activated: true });
      this.markSeen();
    }
  }

  readonly onCardStartDragging = (key: string): void =>
    this.setCardPause(this.cardAt(key), "drag", true);

  readonly onCardResetEnded = (key: string): void =>
    this.setCardPause(this.cardAt(key), "drag", false);

  /** A finger has let the card go. */
  readonly onCardSwiped = (key: string, isReset: boolean, direction: SwipeDirection): void => {
    const card = this.cardAt(key);
    if (isReset) {
      this.change({ stack: countSwipe(this.state.stack, direction) });
    } else if (card) {
      this.change({ stack: throwOut(this.state.stack, key, direction) });
      this.onThrown(card, direction);
    }
  };

  protected abstract onThrown(card: StackCard, direction: SwipeDirection): void;

  readonly onCardConfirmEnded = (key: string): void => {
    this.change({ stack: remove(this.state.stack, key) });
    if (this.state.stack.cards && needsMore(this.state.stack)) {
      this.fetch();
    }
  };

  // How long the card on top stays

  /** The card is on top, nothing covers it, and its photo has been loaded or has failed. */
  readonly onStoryActivated = (story: Story): void => {
    if (isXSell(story)) {
      trackXSell(story, "view");
    } else {
      this.setCardPause(this.cardOf(story), "loading", false);
      this.markSeen();
    }
  };

  /**
   * Tells the server that the member has seen the story on top, but not before the first touch: the
   * phone may just be lying on a table.
   */
  private async markSeen(): Promise<void> {
    const { stack, pauses, activated } = this.state;
    const top = topOf(stack);
    const isShown = top && !isXSell(top.story) && !pauses.card.includes("loading");
    if (!activated || !isShown || top.key === this.seenKey || isDiscover()) {
      return;
    }
    this.seenKey = top.key;
    try {
      await ExploreController.markSeen(top.story.identifier ?? "", isSmartMatch(top.story));
    } catch (error) {
      console.error("Could not tell that a story was seen", error);
    }
  }

  readonly onTimerElapsed = (): void => {
    const top = topOf(this.state.stack);
    if (!top || !isTimeRunning(this.state.pauses)) {
      return;
    }
    const all = decisions();
    const isBeingVotedOn = all.over(top.story.userId ?? 0, [], all.now).length > 0;
    if (isBeingVotedOn || Date.now() - this.touchedAt < TOUCH_MS) {
      // The card stays a little longer: the member may be about to like this person, or has just
      // done so on their profile.
      this.setCardPause(top, "touch", true);
      const pause = setTimeout(() => this.setCardPause(top, "touch", false), TOUCH_MS);
      this.untilEnd(() => clearTimeout(pause));
      return;
    }
    this.leave(top, "left");
    this.onElapsed(top);
  };

  protected abstract onElapsed(card: StackCard): void;
}
