/*
 * Holds the typed address, checks it on the phone, and sends it to the server only if that finds
 * no errors. An accepted address leads on into the app; a refused one leaves the member here with
 * an error at the field.
 */
import { LoginController } from "../../../controllers/LoginController";
import { SignupController } from "../../../controllers/SignupController";
import type { Navigation } from "../../../core/Navigation";
import { Presenter } from "../../../core/Presenter";
import { Translation } from "../../../core/texts/Translation";
import { findEmailErrors } from "../findEmailErrors";
import { leaveSignup } from "./leaveSignup";
import { tellSignupFailure } from "./tellSignupFailure";

interface State {
  readonly email: string;
  readonly isSending: boolean;
  readonly errors: readonly string[];
}

/** Asks for an e-mail address, for an account that has none yet. */
export class SignupEmailStepPresenter extends Presenter<State> {
  constructor(
    private readonly navigation: Navigation,
    email = "",
  ) {
    super({ email, isSending: false, errors: [] });
  }

  /**
   * Leaves the errors in place while the member types; the next `finish` replaces them.
   */
  readonly typeEmail = (email: string): void => this.change({ email });

  readonly finish = this.action("complete the e-mail address", async () => {
    const { email } = this.state;
    const errors = findEmailErrors(email);
    this.change({ errors });
    // Returns before `isSending` is set, so the button doesn't turn busy for an address that isn't
    // sent.
    if (errors.length > 0) {
      return;
    }
    this.change({ isSending: true });
    try {
      const answer = await this.whileHere(SignupController.completeEmail(email));
      // Success alone isn't enough: an answer without a start page is treated like a refusal.
      if (answer?.success && answer.startPage) {
        await LoginController.navigateAfterLogin(this.navigation, answer.startPage);
      } else {
        this.change({ errors: [Translation.get("landing.error_login_email_invalid")] });
      }
    } catch (error) {
      console.error("Could not complete the e-mail address", error);
      // Awaited, so the button stays busy until this has finished.
      await tellSignupFailure(error);
    }
    this.change({ isSending: false });
  });

  readonly leave = this.action("leave the registration", () => leaveSignup(this.navigation));
}
