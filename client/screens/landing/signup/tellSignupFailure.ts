import { accountDialogs } from "../../../dialogs/accountDialogs";
import { isConnectionFailure } from "../../../model/isConnectionFailure";
import { LoginFailure } from "../loginFailures";

/** For what has no place in the form. The help desk knows the code that the dialog shows. */
export async function tellSignupFailure(failure: unknown): Promise<void> {
  if (isConnectionFailure(failure)) {
    await accountDialogs.createRegistrationOfflineDialog().show();
    return;
  }
  // The phone check names its refusals too: "auth/invalid-phone-number" tells of a slip of the finger.
  const code = failure instanceof Error && "code" in failure && failure.code;
  await showSignupFailure(typeof code === "string" ? code : LoginFailure.NO_ANSWER);
}

export async function showSignupFailure(code: string | number): Promise<void> {
  await accountDialogs.createRegistrationFailedDialog(code).show();
}
