/*
 * Checks the address, asks the service for the e-mail and reports the outcome in a dialog. `send`
 * runs these steps in order and stops at the first that fails; only a success leads back to the
 * page before.
 */
import { LoginController } from "../../controllers/LoginController";
import type { Navigation } from "../../core/Navigation";
import { Presenter } from "../../core/Presenter";
import { accountDialogs } from "../../dialogs/accountDialogs";
import type { DialogBuilder } from "../../dialogs/DialogBuilder";
import { isConnectionFailure } from "../../model/isConnectionFailure";
import { isRefusal } from "../../model/isRefusal";
import { dismissScreenKeyboard } from "../../platform/keyboard";
import { findEmailErrors } from "./findEmailErrors";

interface State {
  readonly email: string;
  readonly isSending: boolean;
  readonly emailErrors: readonly string[];
}

/**
 * Asks for the e-mail. Answers a dialog that tells what went wrong, or null when it is on its way.
 */
async function askForPassword(email: string): Promise<DialogBuilder | null> {
  try {
    // An answer of false gets the same dialog as a refusal that is thrown.
    const isSent = await LoginController.forgotPassword(email);
    return isSent ? null : accountDialogs.createForgotPasswordFailedDialog();
  } catch (error) {
    console.error("Could not ask for a new password", error);
    return isRefusal(error)
      ? accountDialogs.createForgotPasswordFailedDialog()
      : accountDialogs.createForgotPasswordUnansweredDialog(isConnectionFailure(error));
  }
}

/** Has the service send an e-mail with which the member sets a new password. */
export class ForgotPasswordPresenter extends Presenter<State> {
  constructor(
    private readonly navigation: Navigation,
    email = "",
  ) {
    super({ email, isSending: false, emailErrors: [] });
  }

  /**
   * Leaves `emailErrors` alone: old errors stay under the field until the next `send`.
   */
  readonly typeEmail = (email: string): void => this.change({ email });

  readonly send = this.action("ask for a new password", async () => {
    const { email } = this.state;
    const emailErrors = findEmailErrors(email);
    // Set even when the list is empty, which clears the errors of an earlier try.
    this.change({ emailErrors });
    dismissScreenKeyboard();
    if (emailErrors.length > 0) {
      return;
    }
    this.change({ isSending: true });
    // Failures of the request come back as a dialog, not as an exception, so the flag is reset
    // after them too.
    const problem = await this.whileHere(askForPassword(email));
    this.change({ isSending: false });
    if (problem) {
      await problem.show();
      return;
    }
    // Waits for the dialog, so that the page doesn't close before the member has dismissed it.
    await this.whileHere(accountDialogs.createForgotPasswordSuccessDialog().show());
    this.navigation.goBack();
  });
}
