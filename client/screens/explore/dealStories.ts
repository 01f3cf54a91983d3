import { SettingsCache } from "../../api/cache/SettingsCache";
import { decisions } from "../../api/members/decisions";
import { perSession } from "../../api/perSession";
import { ExploreController } from "../../controllers";
import type { Settings } from "../../model/memberSettings";
import type { Story } from "../../model/stories";
import { fetchAhead } from "../../ui/kit";
import { addStories, NO_STACK, topOf } from "./StoryStack";

/** Stories asked for at a time. */
const STORY_AMOUNT = 20;

/**
 * Stories fetched ahead are dropped after this time: the member may have changed the filter since.
 */
const AHEAD_LASTS_MS = 20_000;

export interface DealtStories {
  readonly stories: readonly Story[];
  /** What `decisions().now` was when they were asked for. */
  readonly asked: number;
  /** Whether the cards are for the older game, in which a swipe to the left is a "no". */
  readonly isOlderGame: boolean;
}

interface Ahead {
  dealt: Promise<DealtStories | null> | null;
  askedAt: number;
}

const ahead = perSession((): Ahead => ({ dealt: null, askedAt: 0 }));

/** The older game: a swipe to the left is a no, and nobody's time runs out. */
export const hasOlderGame = (settings: Settings | null): boolean =>
  settings?.hasExplore === false && settings.hasExploreV2 === false;

/**
 * The story that a link asks for. The server deals it together with others, but only on request.
 */
export interface AskedStory {
  readonly kind: "smartMatch" | "liveStream";
  readonly identifier: string;
}

export async function dealStories(
  wanted: AskedStory | null,
  isOlderGame: boolean,
): Promise<DealtStories> {
  const asked = decisions().now;
  const idOf = (kind: AskedStory["kind"]) => (wanted?.kind === kind ? wanted.identifier : null);
  const stories = await ExploreController.getStories(
    STORY_AMOUNT,
    idOf("smartMatch"),
    idOf("liveStream"),
    isOlderGame,
  );
  return { stories, asked, isOlderGame };
}

async function dealFirst(): Promise<DealtStories> {
  // After a log-in the settings are still on their way: most members play the newer game.
  const settings = await SettingsCache.settings.get();
  const dealt = await dealStories(null, hasOlderGame(settings));
  const first = topOf(addStories(NO_STACK, dealt.stories, null))?.story;
  // Its photo is fetched now: its card is drawn only once other answers are there, too.
  fetchAhead((dealt.isOlderGame ? first?.avatarUrl : first?.photos?.[0]) ?? null);
  return dealt;
}

/** Asks for the first stories while a member is still on the way to explore. */
export function dealAhead(): void {
  // After a failure, explore itself asks again, and tells the member if that fails, too.
  const dealt = dealFirst().catch(() => null);
  Object.assign(ahead(), { dealt, askedAt: Date.now() });
}

/** What `dealAhead` has brought; null if there is nothing for this game. Works once. */
export async function takeAhead(isOlderGame: boolean): Promise<DealtStories | null> {
  const own = ahead();
  const { dealt, askedAt } = own;
  own.dealt = null;
  const taken = Date.now() - askedAt < AHEAD_LASTS_MS ? await dealt : null;
  return taken?.isOlderGame === isOlderGame ? taken : null;
}
