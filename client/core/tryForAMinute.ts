import { Utils } from "./Utils";

const ATTEMPTS = 8;
/** Each pause is longer than the last, to spare a server in trouble. */
const PAUSE_GROWS_BY_MS = 2_000;

/**
 * Repeats a call that nothing else would repeat: a connection that has just come back may still
 * lose calls for a while. Answers null when `isOver` says that nobody needs the result any more.
 */
export async function tryForAMinute<Result>(
  run: () => Promise<Result>,
  isOver: () => boolean,
): Promise<Result | null> {
  for (let attempt = 1; !isOver(); attempt++) {
    try {
      return await run();
    } catch (error) {
      if (attempt === ATTEMPTS) {
        throw error;
      }
    }
    await Utils.sleep(attempt * PAUSE_GROWS_BY_MS);
  }
  return null;
}
