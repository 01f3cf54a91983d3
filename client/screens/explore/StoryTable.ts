import { decisions } from "../../api/members/decisions";
import { ReduxStore } from "../../api/store/ReduxStore";
import { ownUserSlice, settingsSlice } from "../../api/store/slices";
import { ExploreController } from "../../controllers";
import type { Navigation } from "../../core/Navigation";
import type { Path } from "../../core/Path";
import { Presenter } from "../../core/Presenter";
import type { DealtStories, ParamsFor } from "../../core/pageParams";
import type { ExploreUnlockTriggers, Story } from "../../model/stories";
import type { SuperLikeData } from "../../model/superLikes";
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

/** Who has seen everybody isn't told so for ever: after that long there may be others. */
const NEWCOMERS_AFTER_MS = 3_600_000;
/** From the landing of a finger until it has said what it wants. */
const TOUCH_MS = 500;

/** What is told over the cards for a moment. After a comment its card leaves. */
export type Notice =
  | { readonly kind: "superLiked" | "messageSent" | "visitorsUnlocked" }
  | { readonly kind: "commentSent"; readonly card: StackCard };

export interface ExploreState {
  readonly stack: StoryStack;
  readonly pauses: Pauses;
  /** The key of a card on which the member has pressed for more photos, rather than swiped. */
  readonly pressedOn: string | null;
  /** One of the cards has its photo. Until then the others leave a slow line to the one on top. */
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

/** What holds the time of a card from the start. Adverts hold it for all, the older game has none. */
function pausesOfNew(story: Story): CardPause[] {
  if (isSmartMatch(story)) {
    return ["smartMatch"];
  }
  if (isLive(story)) {
    return ["stream"];
  }
  return isXSell(story) || isDiscover() ? [] : ["loading"];
}

/** Brings up to date what follows from the cards and from what lies over them. */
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

/** The stories as they lie before the member: who is dealt, who is on top, and for how long. */
export abstract class StoryTable extends Presenter<ExploreState> {
  /** Another one with every search filter: what was begun under the old one comes too late. */
  protected round = {};
  private readonly swipeCards = new Map<string, StorySwipeCardHandle>();
  /** The settings or the member themselves can't be read. */
  private isLacking = false;
  /** Stands for the fetch under way. */
  private fetching: object | null = null;
  private fetchedAt = 0;
  private isOlderGame = isDiscover();
  private touchedAt = 0;
  /** The last card of which the server knows that it was seen. */
  private seenKey = "";

  /** `wanted`: what a link asks for, until it is there. */
  constructor(
    protected readonly navigation: Navigation,
    private wanted: AskedStory | null,
    private dealtAhead: ParamsFor<typeof Path.PATH_GAME>["dealt"] = undefined,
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
    // A field that still had the keyboard when another page came would keep its card from the game.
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
      // Who goes by keys never touches a card.
      this.begin();
    }
  };

  /** For who has come to the button that skips: no phone tells of voice control or of its keys. */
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

  // What the page needs

  private readonly onShow = (): void => {
    if (this.state.hasFailed) {
      this.retry();
    } else {
      this.load();
      const isAtEnd = this.state.stack.cards?.length === 0;
      if (isAtEnd && Date.now() - this.fetchedAt > NEWCOMERS_AFTER_MS) {
        this.fetch();
      }
    }
    if (this.state.superLikeData) {
      // A free one may have gone on another page, or come with a new day.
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
      // To throw a card to the left means something else there.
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

  /** A link has come to the page. */
  readonly ask = (wanted: AskedStory): void => {
    // The page hears of a link by what changes, and whoever follows the same one again wants to get there, too.
    this.navigation.setParams({ virirErivaId: null, liveId: null });
    this.wanted = wanted;
    this.retry();
  };

  /** One at a time. */
  private async fetch(): Promise<void> {
    if (this.fetching || !settingsSlice.last) {
      return;
    }
    const own = {};
    this.fetching = own;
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
      this.change({ isLoading: false });
      if (this.wanted !== null && !this.state.hasFailed) {
        this.fetch();
      }
    }
  }

  private async deal(isInTime: () => boolean): Promise<void> {
    const { wanted } = this;
    const ahead = wanted === null ? await this.takeAhead() : null;
    const dealt = ahead ?? (await dealStories(wanted, isDiscover()));
    if (!isInTime()) {
      return;
    }
    if (this.wanted?.identifier === wanted?.identifier) {
      this.wanted = null;
    }
    // Whoever was voted on, blocked or hidden meanwhile had been dealt already.
    const stories = dealt.stories.filter(
      ({ userId }) => !decisions().over(userId ?? 0, [], dealt.asked).length,
    );
    const { stack, activated, pauses } = this.state;
    // Whoever has followed a link to a stream is there to see it.
    const hasCome = wanted?.kind === "liveStream" && !pauses.page.includes("away");
    this.change({
      stack: addStories(stack, stories, wanted?.identifier ?? null),
      activated: hasCome || (activated && Boolean(stack.cards?.length)),
    });
  }

  /** What the start of the app has asked for, if it still holds. */
  private async takeAhead(): Promise<DealtStories | null> {
    const { dealtAhead } = this;
    this.dealtAhead = undefined;
    const dealt = await dealtAhead?.().catch(() => null);
    return dealt?.isOlderGame === isDiscover() ? dealt : null;
  }

  /** The member looks for others now. */
  private startOver(): void {
    this.round = {};
    this.fetching = null;
    this.change({ stack: clear(this.state.stack), isLoading: false });
    if (!this.state.pauses.page.includes("away")) {
      this.fetch();
    }
  }

  // How the cards come and go

  /** None that is on its way off the screen: whatever the member does to it has been done. */
  protected find(isWanted: (card: StackCard) => boolean): StackCard | undefined {
    return this.state.stack.cards?.find((card) => !card.isLeaving && isWanted(card));
  }

  protected cardOf(story: Story): StackCard | undefined {
    return this.find((card) => card.story === story);
  }

  private cardAt(key: string): StackCard | undefined {
    return this.find((card) => card.key === key);
  }

  /** For what is drawn of a card, while it is. */
  readonly keepSwipeCard = (key: string, drawn: StorySwipeCardHandle | null): void => {
    if (drawn) {
      this.swipeCards.set(key, drawn);
    } else {
      this.swipeCards.delete(key);
    }
  };

  /** Moves a card off the stack, which is no vote. */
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

  /** The member plays. */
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

  // How long the one on top stays

  /** It is in play, and its photo is there or can't be had. */
  readonly onStoryActivated = (story: Story): void => {
    if (isXSell(story)) {
      trackXSell(story, "view");
    } else {
      this.setCardPause(this.cardOf(story), "loading", false);
      this.markSeen();
    }
  };

  /** Time runs out also over a phone that lies on the table, but then nobody has seen anybody. */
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
      // Gone to the left under a finger, or after a like on their profile, the person would be lost.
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
