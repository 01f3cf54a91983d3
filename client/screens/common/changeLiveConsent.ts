import { tellFailure } from "./tellFailure";

/** Waits until the server has taken whether the live partner may know the member, and tells of a failure. */
export async function changeLiveConsent(change: Promise<unknown>): Promise<void> {
  try {
    await change;
  } catch (error) {
    // Also to who has left meanwhile: it is about who may know them.
    tellFailure(error);
    throw error;
  }
}
