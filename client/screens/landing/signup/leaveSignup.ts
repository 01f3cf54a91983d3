import { SignupController } from "../../../controllers/SignupController";
import type { Navigation } from "../../../core/Navigation";
import { Path } from "../../../core/Path";

/**
 * Must not be part of `whileHere`: signing out closes the page, and the next step would not run.
 */
export async function leaveSignup(navigation: Navigation): Promise<void> {
  await SignupController.clearLoginTokens();
  navigation.navigate(Path.PATH_SIGNUP);
}
