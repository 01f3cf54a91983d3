import { SettingsCache } from "../../api/cache/SettingsCache";
import { ApplicationController } from "../../controllers/ApplicationController";
import { SplashController } from "../../controllers/SplashController";
import { Path } from "../../core/Path";
import { Utils } from "../../core/Utils";
import type { Config } from "../../model/configuration";
import { memberScreens } from "../navigation/later";
import { moveOldTokens } from "./moveOldTokens";
import {
  askForFirstPage,
  type FirstPage,
  isMemberKnown,
  type StartLink,
  type StartProperties,
  startLinkOf,
} from "./startRoad";

/** What the start screen waits for. */
interface Answers {
  readonly config: Promise<Config | null>;
  /** Null as long as nobody is signed in: a link or the host may still do that. */
  readonly firstPage: Promise<FirstPage> | null;
}

/** Explore opens without its first stories if they come so much later than all else. */
const LONGEST_WAIT_MS = 500;

let asked: Promise<Answers> | null = null;

/** A failure must not count as unhandled while nobody waits for the answer yet. */
function keep<Answer>(answer: Promise<Answer>): Promise<Answer> {
  answer.catch(() => {});
  return answer;
}

interface Stories {
  /** Ends when they are there. */
  readonly arrival?: Promise<void>;
}

/** Ends once the first stories have been asked for. */
export async function askForStories(startLink: StartLink | null): Promise<Stories> {
  try {
    const [{ dealAhead }, settings] = await Promise.all([
      memberScreens.get(),
      SettingsCache.settings.get(),
    ]);
    // Only a link leads elsewhere than to explore, and seldom the server.
    const leadsToExplore = !startLink?.url || startLink.url === Path.PATH_GAME;
    return leadsToExplore ? { arrival: dealAhead(settings) } : {};
  } catch (error) {
    console.error("Could not load the screens of members ahead", error);
    return {};
  }
}

/** Opened without its stories, explore would have to be drawn twice. */
async function withStories(page: Promise<FirstPage>, asked: Promise<Stories>): Promise<FirstPage> {
  const found = await page;
  if (found.path === Path.PATH_GAME) {
    const arrival = asked.then((stories) => stories.arrival);
    await Promise.race([arrival, Utils.sleep(LONGEST_WAIT_MS)]);
  }
  return found;
}

async function ask(startLink: StartLink | null): Promise<Answers> {
  await SplashController.doVersionChecks();
  const config = keep(SplashController.preload());
  if (!(await isMemberKnown(startLink))) {
    return { config, firstPage: null };
  }
  // Somebody who is signed in already needn't wait for what an older app has left.
  moveOldTokens();
  const page = askForFirstPage(
    startLink && (await ApplicationController.parseDeepLinking(startLink)),
  );
  const stories = askForStories(startLink);
  const firstPage = keep(withStories(page, stories));
  // The stories are asked for by the screens of members, which may still have to be downloaded.
  await Promise.race([stories, Promise.allSettled([page])]);
  return { config, firstPage };
}

/**
 * Asks for all that the start screen will wait for, before that is drawn: there is time for drawing
 * while the answers are on their way.
 */
export async function askAhead(properties: StartProperties): Promise<void> {
  asked = ask(startLinkOf(properties));
  await Promise.allSettled([asked]);
}

/** What `askAhead` has asked for. Each later call asks anew. */
export function takeAnswers(startLink: StartLink | null): Promise<Answers> {
  const answers = asked ?? ask(startLink);
  asked = null;
  return answers;
}
