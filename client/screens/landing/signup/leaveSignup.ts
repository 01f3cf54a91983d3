import { SignupController } from "../../../controllers/SignupController";
import type { Navigation } from "../../../core/Navigation";
import { Path } from "../../../core/Path";

/** Signing out closes the page by itself, so that nothing here may wait for it to be there. */
export async function leaveSignup(navigation: Navigation): Promise<void> {
  await SignupController.clearLoginTokens();
  navigation.navigate(Path.PATH_SIGNUP);
}
