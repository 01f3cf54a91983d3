import { tellFailure } from "./tellFailure";

/**
 * Waits for a call that changes whether the live partner may know the member. Whoever calls this
 * hears of a failure, and so does the member.
 */
export async function changeLiveConsent(change: Promise<unknown>): Promise<void> {
  try {
    await change;
  } catch (error) {
    // Members who have left the page are told, too: this is about who may know them.
    tellFailure(error);
    throw error;
  }
}
