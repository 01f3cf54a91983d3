import { accountDialogs } from "../../../dialogs/accountDialogs";
import { NativeError } from "../../../model/NativeError";
import { LoginFailure } from "../loginFailures";

/** For what has no place in the form. The help desk knows the code that the dialog shows. */
export async function tellSignupFailure(failure: unknown): Promise<void> {
  const code = failure instanceof NativeError ? failure.code : LoginFailure.NO_ANSWER;
  await showSignupFailure(code);
}

export async function showSignupFailure(code: string | number): Promise<void> {
  await accountDialogs.createRegistrationFailedDialog(code).show();
}
