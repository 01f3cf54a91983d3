import { FacebookController } from "../../../controllers/FacebookController";
import { LoginController } from "../../../controllers/LoginController";
import { SignupController } from "../../../controllers/SignupController";
import type { Navigation } from "../../../core/Navigation";
import { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import type { Admission } from "../../../core/pageParams";
import { readAvatarFor } from "../facebookLogin";
import { findFirstPage, openFirstPage } from "../openFirstPage";

interface State {
  /** While this is false, Facebook's own page lies over this one. */
  readonly isFacebookLoggedIn: boolean;
}

/** Signs somebody in with Facebook, without anything to press here. */
export class FacebookLoginRegistrationPresenter extends Presenter<State> {
  private hasLedOn = false;

  constructor(private readonly navigation: Navigation) {
    super({ isFacebookLoggedIn: false });
  }

  protected override onStart(): void {
    FacebookController.setHasSeenFacebookLoginSplash();
    this.run(() => this.logIn());
    this.untilEnd(SignupController.giveUp);
    this.onEachShowing(this.navigation, () => {
      if (this.hasLedOn) {
        // The member has come back from the next page: here a spinner would turn for ever.
        this.navigation.navigate(Path.PATH_LOGIN);
      }
    });
  }

  private leadOn(page: string, params: Record<string, unknown>): void {
    this.hasLedOn = true;
    this.navigation.navigate(page, params);
  }

  /** After any failure the log-in page opens, which offers other ways in. */
  private async run(step: () => Promise<void>): Promise<void> {
    try {
      await step();
    } catch (error) {
      console.error("Could not sign in with Facebook", error);
      this.navigation.navigate(Path.PATH_LOGIN);
    }
  }

  private async logIn(): Promise<void> {
    const { isCancelled } = await this.whileHere(FacebookController.basicLogin());
    if (isCancelled) {
      this.navigation.navigate(Path.PATH_LOGIN);
      return;
    }
    this.change({ isFacebookLoggedIn: true });
    const token = await this.whileHere(FacebookController.getCurrentAccessToken());
    if (!token?.accessToken) {
      throw new Error("Invalid FB Token");
    }
    const { accessToken } = token;
    const account = await this.whileHere(FacebookController.logInOrRegister(accessToken, "basic"));
    if (account?.exists) {
      const login = LoginController.logInByFacebook(accessToken, "basic", {}, true);
      await this.goOn(await this.whileHere(login));
    } else {
      const page = account?.startPage ?? Path.PATH_FACEBOOK_REGISTRATION_COMPLETE;
      this.leadOn(page, { fbUser: account?.fbUser });
    }
  }

  private async goOn(answer: Admission | null): Promise<void> {
    if (!answer?.success) {
      if (!answer?.startPage) {
        throw new Error("Refused without a reason");
      }
      // The phone number has to be checked first. Then `outcome` takes the place of this answer.
      this.leadOn(answer.startPage, {
        onVerified: (outcome: Admission | null) => this.run(() => this.goOn(outcome)),
      });
      return;
    }
    const startPage = answer.startPage ?? Path.PATH_GAME;
    const params = await readAvatarFor(startPage);
    const page = await this.whileHere(findFirstPage(startPage));
    await openFirstPage(this.navigation, () => this.navigation.navigate(page, params));
  }
}
