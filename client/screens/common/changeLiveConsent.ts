import { tellFailure } from "./tellFailure";

/**
 * Waits for a call that changes whether the live partner may know the member. The member is told of
 * a failure, which is then passed on.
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
