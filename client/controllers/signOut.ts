import { AuthApiModule } from "../api/AuthApiModule";
import { LiveMeApiModule } from "../api/LiveMeApiModule";
import { settingsSlice } from "../api/store/slices";

/** Whoever takes the phone next must not find the account open because the server keeps silent. */
export const LONGEST_WAIT_MS = 5_000;

/** What was switched on the pages before still goes out one after the other. */
async function saveSettings(): Promise<void> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const patience = new Promise<void>((resolve) => {
    timer = setTimeout(resolve, LONGEST_WAIT_MS);
  });
  await Promise.race([settingsSlice.saved(), patience]);
  clearTimeout(timer);
}

/** Fails, and leaves the member signed in, when the phone would go on getting their messages. */
export async function signOut(): Promise<boolean> {
  await saveSettings();
  const answer = await AuthApiModule.logout();
  // Signed out here in any case: the live partner must not know the member any longer.
  try {
    await LiveMeApiModule.logout();
  } catch (error) {
    console.error("Could not sign out of the live partner", error);
  }
  return answer?.success === true;
}
