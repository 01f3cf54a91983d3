import { AuthApiModule } from "../api/AuthApiModule";
import { LiveMeApiModule } from "../api/LiveMeApiModule";
import { untilAllEnded } from "../api/underWay";

/** A silent server must not keep the account open for whoever takes the phone next. */
export const LONGEST_WAIT_MS = 5_000;

/** Waits for messages, photos, settings and all else that is still on its way. */
async function finishSending(): Promise<void> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const patience = new Promise<void>((resolve) => {
    timer = setTimeout(resolve, LONGEST_WAIT_MS);
  });
  await Promise.race([untilAllEnded(), patience]);
  clearTimeout(timer);
}

/** Fails, and leaves the member signed in, when the phone would go on getting their messages. */
export async function signOut(): Promise<boolean> {
  await finishSending();
  const answer = await AuthApiModule.logout();
  // The member is signed out here by now: the live partner has to forget them, too.
  try {
    await LiveMeApiModule.logout();
  } catch (error) {
    console.error("Could not sign out of the live partner", error);
  }
  return answer?.success === true;
}
