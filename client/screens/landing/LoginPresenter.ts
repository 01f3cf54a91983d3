/*
 * Runs the log-in by password, Facebook or Apple and decides which page or message follows. Calls
 * to the server go through `attempt`, which keeps the busy flag and turns errors into messages. A
 * password or Facebook answer goes to `goOn`, as does a successful one from Apple; it opens the
 * start page, sends the member to a check first, or throws. Somebody new at Facebook or Apple is
 * led to the registration instead. Refusals with a code end in `tellRefusal`, which may start a
 * log-in again to reactivate an account.
 */
import { configSlice } from "../../api/store/slices";
import { AppleController } from "../../controllers/AppleController";
import { FacebookController } from "../../controllers/FacebookController";
import { LoginController } from "../../controllers/LoginController";
import type { Navigation } from "../../core/Navigation";
import { Path } from "../../core/Path";
import { Presenter } from "../../core/Presenter";
import type { Admission } from "../../core/pageParams";
import { Translation } from "../../core/texts/Translation";
import { accountDialogs } from "../../dialogs/accountDialogs";
import { ErrorCode } from "../../model/ErrorCode";
import { isConnectionFailure } from "../../model/isConnectionFailure";
import { NativeError } from "../../model/NativeError";
import { SessionEndedError } from "../../model/SessionEndedError";
import { askFacebook, readAvatarFor } from "./facebookLogin";
import { findEmailErrors } from "./findEmailErrors";
import { failureNumber, LoginFailure } from "./loginFailures";
import { findFirstPage, openFirstPage } from "./openFirstPage";

/** A flag for each way to log in: none has to wait for another. */
interface Busy {
  readonly isLoggingIn: boolean;
  readonly isLoggingInWithFacebook: boolean;
  readonly isLoggingInWithApple: boolean;
}

interface State extends Busy {
  readonly email: string;
  readonly password: string;
  /**
   * An empty list means no complaint. Both lists are replaced at the next log-in by password, not
   * while the member types.
   */
  readonly emailErrors: readonly string[];
  readonly passwordErrors: readonly string[];
}

/** Reads what the start page needs as parameters. */
type ReadParams = (startPage: string) => Promise<{ readonly avatar?: string }>;

/**
 * For log-ins by password and by Apple, which have no picture to pass on: their start page gets
 * `{}`.
 */
const noParams: ReadParams = async () => ({});

/** Logs a member in. They are told of every refusal, and what they have typed stays. */
export class LoginPresenter extends Presenter<State> {
  constructor(private readonly navigation: Navigation) {
    super({
      isLoggingIn: false,
      isLoggingInWithFacebook: false,
      isLoggingInWithApple: false,
      email: "",
      password: "",
      emailErrors: [],
      passwordErrors: [],
    });
  }

  /**
   * Not awaited, so the form can be used while the address is still being read.
   */
  protected override onStart(): void {
    this.fillInLastEmail();
  }

  /**
   * Arrow functions, because the page hands them to the fields as bare callbacks and `this` has to
   * survive that.
   */
  readonly typeEmail = (email: string): void => this.change({ email });
  readonly typePassword = (password: string): void => this.change({ password });

  /** What the member has typed meanwhile stays. */
  private async fillInLastEmail(): Promise<void> {
    const email = await LoginController.getLastLoginEmail();
    // Reads the state after the wait, not before it: if "e" was typed meanwhile, "e" stays.
    // Without a stored address, null becomes "".
    this.change({ email: this.state.email || email || "" });
  }

  // The ways in

  readonly logIn = this.action("log in", () => this.logInByPassword(false));

  /** With `reactivate` a deleted account comes back. */
  private async logInByPassword(reactivate: boolean): Promise<void> {
    // Read anew at each call, so a reactivation sends what the fields hold at that moment.
    const { email, password } = this.state;
    const emailErrors = findEmailErrors(email);
    const passwordErrors = password ? [] : [Translation.get("landing.error_login_password_empty")];
    // Both fields are checked before anything is sent, so two empty fields show two errors at
    // once. Storing the empty lists also removes the errors of the last attempt.
    this.change({ emailErrors, passwordErrors });
    if (emailErrors.length + passwordErrors.length > 0) {
      return;
    }
    await this.attempt("isLoggingIn", LoginFailure.NO_ANSWER, async () => {
      const login = LoginController.logInByUserPass(email, password, reactivate);
      await this.goOn(await this.whileHere(login), noParams);
    });
  }

  readonly logInWithFacebook = this.action("log in with Facebook", async () => {
    this.change({ isLoggingInWithFacebook: true });
    const { accessToken, failure } = await this.whileHere(askFacebook());
    // Cleared before a failure is shown, so the button isn't busy behind the dialog. With a token,
    // `attempt` sets it again for the server's part.
    this.change({ isLoggingInWithFacebook: false });
    // At most one of the two is set. After a cancelled log-in both are missing, and nothing more
    // happens.
    if (failure) {
      await this.showFailure(failure);
    }
    if (accessToken) {
      await this.attempt("isLoggingInWithFacebook", LoginFailure.REFUSED, () =>
        this.goOnWithFacebook(accessToken),
      );
    }
  });

  private async goOnWithFacebook(accessToken: string): Promise<void> {
    const account = await this.whileHere(FacebookController.logInOrRegister(accessToken, "all"));
    if (account?.exists) {
      const login = LoginController.logInByFacebook(accessToken, "all", {}, true);
      await this.goOn(await this.whileHere(login), readAvatarFor);
    } else {
      // Without an account, the registration page opens with `fbUser` undefined.
      const page = account?.startPage ?? Path.PATH_FACEBOOK_REGISTRATION_COMPLETE;
      this.navigation.navigate(page, { fbUser: account?.fbUser });
    }
  }

  readonly logInWithApple = this.action("log in with Apple", async () => {
    this.change({ isLoggingInWithApple: true });
    // Fails when the member closes Apple's dialog, which needs no words.
    const details = await this.whileHere(AppleController.signIn().catch(() => null));
    this.change({ isLoggingInWithApple: false });
    if (!details) {
      return;
    }
    await this.attempt("isLoggingInWithApple", LoginFailure.REFUSED, async () => {
      const login = await this.whileHere(LoginController.loginByApple(details));
      if (login?.success) {
        await this.goOn(login, noParams);
        return;
      }
      // Without an answer or its `extraData`, the address comes from Apple's details and the other
      // two are null. An empty address from the server gives way to Apple's as well.
      const { email, appleId = null, refreshToken = null } = login?.extraData ?? {};
      this.navigation.navigate(Path.PATH_SIGNUP_PROFILE_STEP_ONE, {
        email: email || details.email,
        firstName: details.firstName,
        appleId,
        appleRefreshToken: refreshToken,
      });
    });
  });

  // What follows

  /** Tells the member of a failure: by `otherFailure` if the server has given no reason. */
  private async attempt(
    flag: keyof Busy,
    otherFailure: number,
    logIn: () => Promise<void>,
  ): Promise<void> {
    this.change({ [flag]: true });
    try {
      await logIn();
      this.change({ [flag]: false });
    } catch (error) {
      // Comes before the wait and the dialogs below, which can last long: the button is free again
      // although the refusal hasn't been told yet.
      this.change({ [flag]: false });
      if (error instanceof SessionEndedError) {
        // The member has logged in another way meanwhile, which tells them how that went.
        return;
      }
      console.error("Could not log in", error);
      // The member may have begun to sign up meanwhile: a dialog would disturb them.
      await this.untilInFront(this.navigation);
      // Tested first, so an error that is both a connection failure and a NativeError is told as
      // being offline.
      if (isConnectionFailure(error)) {
        await accountDialogs.createLoginOfflineDialog().show();
      } else if (error instanceof NativeError) {
        await this.tellRefusal(error.code);
      } else {
        await this.showFailure(otherFailure);
      }
    }
  }

  private async goOn(answer: Admission | null, readParams: ReadParams): Promise<void> {
    if (answer?.success) {
      // A success without a start page leads to PATH_GAME.
      await this.openStartPage(answer.startPage ?? Path.PATH_GAME, readParams);
    } else if (answer?.startPage) {
      // The phone number has to be checked first. Then `outcome` takes the place of this answer.
      this.navigation.navigate(answer.startPage, {
        // The first `attempt` is over once the check page opens, so the outcome needs one of its
        // own to have its errors told. It runs under `isLoggingIn` even when the member came by
        // Facebook, and `readParams` is kept from the first answer.
        onVerified: (outcome: Admission | null) =>
          this.attempt("isLoggingIn", LoginFailure.REFUSED, () => this.goOn(outcome, readParams)),
      });
    } else {
      // Also reached when there is no answer at all. The `attempt` around it catches this and
      // tells it like a refusal by the server.
      throw new NativeError(ErrorCode.ERROR_LOGIN_FAILED, "Refused without a reason");
    }
  }

  private async openStartPage(startPage: string, readParams: ReadParams): Promise<void> {
    // The parameters depend on the start page that the server named, although `findFirstPage` may
    // put another page before it.
    const params = await readParams(startPage);
    const page = await this.whileHere(findFirstPage(startPage));
    await openFirstPage(this.navigation, () => this.navigation.navigate(page, params));
  }

  // Refusals

  private async tellRefusal(code: string): Promise<void> {
    // What concerns one field is shown at that field, other refusals by a dialog or a page. Codes
    // without a case are told as a number: ERROR_LOGIN_FLOOD as 106, one that isn't in the table
    // as 107.
    switch (code) {
      case ErrorCode.ERROR_LOGIN_EMAIL_INVALID:
        this.change({ emailErrors: [Translation.get("landing.error_login_email_invalid")] });
        break;
      case ErrorCode.ERROR_LOGIN_PASSWORD_WRONG:
        this.change({ passwordErrors: [Translation.get("landing.error_login_password_wrong")] });
        break;
      case ErrorCode.ERROR_LOGIN_EMAIL_UNKNOWN:
        await this.offerSignup();
        break;
      case ErrorCode.ERROR_LOGIN_ACCOUNT_DELETED:
        await this.offerReactivation();
        break;
      case ErrorCode.ERROR_LOGIN_EMAIL_BLOCKED:
      case ErrorCode.ERROR_LOGIN_ACCOUNT_BLOCKED:
        await accountDialogs.createLoginAccountBlockedDialog().show();
        break;
      case ErrorCode.ERROR_REGISTRATION_UNDERAGED:
        // Stored before the page opens, so that the page can't appear without the fact being
        // remembered.
        await LoginController.setIsUnderAged();
        this.navigation.navigate(Path.PATH_UNDERAGED);
        break;
      default:
        await this.showFailure(failureNumber(code));
    }
  }

  private async showFailure(number: number): Promise<void> {
    await accountDialogs.createLoginFailedDialog(number).show();
  }

  private async offerSignup(): Promise<void> {
    // A config that hasn't been loaded counts as open, since only an explicit `true` closes the
    // registration.
    const isClosed = configSlice.last?.isSanctionedCountry === true;
    const { action } = await accountDialogs.createLoginUnknownEmailDialog(isClosed).show();
    // In a closed country, "ok" just closes the dialog.
    if (action === "ok" && !isClosed) {
      this.navigation.navigate(Path.PATH_SIGNUP);
    }
  }

  private async offerReactivation(): Promise<void> {
    const { action } = await accountDialogs.createLoginAccountDeletedDialog().show();
    if (action === "ok") {
      // Goes through the checks and `attempt` again, so a refusal of the reactivation is told as
      // well.
      await this.logInByPassword(true);
    }
  }
}
