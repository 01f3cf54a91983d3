import { accountDialogs } from "../../../dialogs/accountDialogs";
import { isConnectionFailure } from "../../../model/isConnectionFailure";
import { LoginFailure } from "../loginFailures";

/** Shows a dialog for a failure that belongs to no field, with a code for the help desk. */
export async function tellSignupFailure(failure: unknown): Promise<void> {
  if (isConnectionFailure(failure)) {
    await accountDialogs.createRegistrationOfflineDialog().show();
    return;
  }
  // Refusals of the phone check have a code, too, such as "auth/invalid-phone-number".
  const code = failure instanceof Error && "code" in failure && failure.code;
  await showSignupFailure(typeof code === "string" ? code : LoginFailure.NO_ANSWER);
}

export async function showSignupFailure(code: string | number): Promise<void> {
  await accountDialogs.createRegistrationFailedDialog(code).show();
}
