import { Utils } from "./Utils";

/** A server in trouble needs rest: each pause is longer than the last. */
const ATTEMPTS = 8;
const PAUSE_GROWS_BY_MS = 2_000;

/**
 * For what nobody else would ask for again. A line that has just come back may lose calls for a while. Answers
 * null when it is over before anything has come.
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
