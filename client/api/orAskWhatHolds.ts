import { isConnectionFailure } from "../model/isConnectionFailure";
import { Session } from "./Session";

/**
 * Without an answer nobody knows whether the server has taken a change, and members could see one thing
 * while another holds. `ask` reads which one does; nobody waits for that.
 */
export async function orAskWhatHolds<Answer>(
  change: Promise<Answer>,
  ask: () => Promise<unknown>,
): Promise<Answer> {
  const session = Session.current;
  try {
    return await change;
  } catch (error) {
    if (isConnectionFailure(error) && session.isCurrent) {
      ask().catch((failure) =>
        console.error("Could not read what holds after a lost answer", failure),
      );
    }
    throw error;
  }
}
