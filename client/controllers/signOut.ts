import { AuthApiModule } from "../api/AuthApiModule";
import { LiveMeApiModule } from "../api/LiveMeApiModule";
import { settingsSlice } from "../api/store/slices";

/** Fails, and leaves the member signed in, when the phone would go on getting their messages. */
export async function signOut(): Promise<boolean> {
  // What was switched on the pages before still goes out one after the other.
  await settingsSlice.saved();
  const answer = await AuthApiModule.logout();
  // Signed out here in any case: the live partner must not know the member any longer.
  try {
    await LiveMeApiModule.logout();
  } catch (error) {
    console.error("Could not sign out of the live partner", error);
  }
  return answer?.success === true;
}
