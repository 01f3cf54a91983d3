import { SettingsCache } from "../../api/cache/SettingsCache";
import { decisions } from "../../api/members/decisions";
import { ExploreController } from "../../controllers";
import type { DealtStories } from "../../core/pageParams";
import type { Settings } from "../../model/memberSettings";
import { fetchAhead } from "../../ui/kit";
import { addStories, NO_STACK, topOf } from "./StoryStack";

/** Stories asked for at a time. */
const STORY_AMOUNT = 20;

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

/**
 * Asks for the first stories while the app still starts, if explore is the page that opens. The
 * settings are those stored on the phone; null if there are none.
 */
export async function dealAhead(): Promise<DealtStories | null> {
  const settings = await SettingsCache.settings.get();
  if (!settings) {
    return null;
  }
  const dealt = await dealStories(null, hasOlderGame(settings));
  const first = topOf(addStories(NO_STACK, dealt.stories, null))?.story;
  // Its photo is fetched now: its card is drawn only once other answers are there, too.
  fetchAhead((dealt.isOlderGame ? first?.avatarUrl : first?.photos?.[0]) ?? null);
  return dealt;
}
