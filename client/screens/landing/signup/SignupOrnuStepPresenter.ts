import { LoginController } from "../../../controllers/LoginController";
import { SignupController } from "../../../controllers/SignupController";
import { SplashController } from "../../../controllers/SplashController";
import type { Navigation } from "../../../core/Navigation";
import { openOutside } from "../../../core/openOutside";
import { Presenter } from "../../../core/Presenter";
import { leaveSignup } from "./leaveSignup";
import { tellSignupFailure } from "./tellSignupFailure";

interface State {
  /** The answer that is being sent; null while none is. */
  readonly sending: boolean | null;
}

const track = (action: string) =>
  SignupController.trackEvent("ornu-xsell", action, "consent", "regflow", null);

/** Asks whether the member also wants an account with the sibling service `Ornu`. */
export class SignupOrnuStepPresenter extends Presenter<State> {
  constructor(private readonly navigation: Navigation) {
    super({ sending: null });
  }

  protected override onStart(): void {
    track("view");
  }

  readonly accept = (): Promise<void> => this.answer(true);
  readonly decline = (): Promise<void> => this.answer(false);

  private readonly answer = this.action("answer the question for Ornu", async (allow: boolean) => {
    track(allow ? "accept" : "skip");
    this.change({ sending: allow });
    try {
      const answer = await this.whileHere(SignupController.giveOrnuConsent(allow));
      if (!answer?.startPage && !answer?.success) {
        throw new Error("The server doesn't take the answer");
      }
      // There is no start page if an earlier try has reached the server, but its answer got lost.
      const page = answer.startPage || (await this.whileHere(SplashController.getStartPage()));
      await LoginController.navigateAfterLogin(this.navigation, page);
    } catch (error) {
      console.error("Could not answer the question for Ornu", error);
      await tellSignupFailure(error);
    }
    this.change({ sending: null });
  });

  /** Opens a page of `Ornu`: "terms" or "privacy". */
  readonly open = async (page: string): Promise<void> => {
    try {
      const address = (await SignupController.getConfig())?.ornu?.[page];
      if (address) {
        await openOutside(address);
      }
    } catch (error) {
      console.error("Could not open a page of Ornu", error);
    }
  };

  readonly leave = this.action("leave the registration", () => leaveSignup(this.navigation));
}
