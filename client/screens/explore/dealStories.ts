import { decisions } from "../../api/members/decisions";
import { perSession } from "../../api/perSession";
import { ExploreController } from "../../controllers";
import type { Settings } from "../../model/memberSettings";
import type { Story } from "../../model/stories";
import { fetchAhead } from "../../ui/kit";
import { FilterChanges } from "../common/FilterChanges";
import { addStories, NO_STACK, topOf } from "./StoryStack";

/** Stories asked for at a time. */
const STORY_AMOUNT = 20;

export interface DealtStories {
  readonly stories: readonly Story[];
  /** What `decisions().now` was when they were asked for. */
  readonly asked: number;
  /**
   * Whether the cards are for the older game, in which a swipe to the left is a "no". Null when the
   * server had to find out by itself which game the member plays.
   */
  readonly isOlderGame: boolean | null;
}

const ahead = perSession((): { take?: () => Promise<DealtStories | null> } => ({}));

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

async function askForStories(
  wanted: AskedStory | null,
  isOlderGame: boolean | null,
  isUrgent: boolean,
): Promise<DealtStories> {
  const asked = decisions().now;
  const idOf = (kind: AskedStory["kind"]) => (wanted?.kind === kind ? wanted.identifier : null);
  const stories = await ExploreController.getStories(
    STORY_AMOUNT,
    idOf("smartMatch"),
    idOf("liveStream"),
    isOlderGame,
    isUrgent,
  );
  return { stories, asked, isOlderGame };
}

async function dealFirst(isOlderGame: boolean | null): Promise<DealtStories> {
  // Explore waits for these stories. If the server is silent, it has to ask again soon.
  const dealt = await askForStories(null, isOlderGame, true);
  const first = topOf(addStories(NO_STACK, dealt.stories, null))?.story;
  // Its photo is fetched now: its card is drawn only once other answers are there, too.
  fetchAhead((dealt.isOlderGame ? first?.avatarUrl : first?.photos?.[0]) ?? null);
  return dealt;
}

/**
 * Asks for the first stories while a member is still on the way to explore. After a log-in the
 * settings are still on their way, too. Ends when the stories are there, or can't be had.
 */
export async function dealAhead(settings: Settings | null): Promise<void> {
  const own = ahead();
  if (own.take) {
    // A start that had to be tried again has asked for them already.
    return;
  }
  const filters = new FilterChanges();
  const end = filters.follow();
  // After a failure, explore itself asks again, and tells the member if that fails, too.
  const dealt = dealFirst(settings && hasOlderGame(settings)).catch(() => null);
  own.take = async () => {
    end();
    return filters.take() ? null : dealt;
  };
  await dealt;
}

/**
 * Asks for stories, unless `dealAhead` has brought some for this game and search filter. `isUrgent`:
 * the member has nobody to look at meanwhile.
 */
export async function dealStories(
  wanted: AskedStory | null,
  isOlderGame: boolean,
  isUrgent: boolean,
): Promise<DealtStories> {
  const own = ahead();
  const taken = own.take?.();
  // Later on, some of those dealt ahead will have been skipped.
  own.take = undefined;
  const dealt = wanted ? null : await taken;
  const isFitting = dealt && (dealt.isOlderGame ?? isOlderGame) === isOlderGame;
  return isFitting ? dealt : askForStories(wanted, isOlderGame, isUrgent);
}
