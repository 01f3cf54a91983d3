import { accountDialogs } from "../../../dialogs/accountDialogs";

/** For what has no place in the form. The help desk knows the code. */
export async function tellSignupFailure(code: string | number): Promise<void> {
  await accountDialogs.createRegistrationFailedDialog(code).show();
}
