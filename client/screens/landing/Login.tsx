import { Component, createRef } from "react";
import { StyleSheet, Text, type TextInput, View } from "react-native";
import { AppleController } from "../../controllers/AppleController";
import { FacebookController } from "../../controllers/FacebookController";
import { LoginController } from "../../controllers/LoginController";
import { PathController } from "../../controllers/PathController";
import { SignupController } from "../../controllers/SignupController";
import type { Navigation } from "../../core/Navigation";
import { Path } from "../../core/Path";
import { Translation } from "../../core/Translation";
import { Utils } from "../../core/Utils";
import { accountDialogs } from "../../dialogs/accountDialogs";
import { ErrorCode } from "../../model/ErrorCode";
import { NativeError } from "../../model/NativeError";
import { DeviceConstants } from "../../platform/constants";
import { dismissKeyboard, onKeyboard } from "../../platform/keyboard";
import { PressGuard } from "../../ui/kit/PressGuard";
import { FacebookButton, LoginButton, SignInWithAppleButton } from "../../ui/kit/signInButtons";
import { TouchableOpacity } from "../../ui/kit/TouchableOpacity";
import DefaultStyle from "../../ui/theme";
import { Divider } from "./Divider";
import { FormScrollView } from "./FormScrollView";
import { askFacebook, readAvatarFor } from "./facebookLogin";
import { findEmailErrors } from "./findEmailErrors";
import { LandingInputField } from "./LandingInputField";
import { LandingTabBar } from "./LandingTabBar";
import { LandingTermsText } from "./LandingTermsText";
import { failureNumber, LoginFailure } from "./loginFailures";

const { color, font, spacing } = DefaultStyle;

interface Props {
  readonly navigation: Navigation;
  readonly email?: string;
}

/** One flag for each way in: none waits for another. */
interface Busy {
  readonly isLoggingIn: boolean;
  readonly isLoggingInWithFacebook: boolean;
  readonly isLoggingInWithApple: boolean;
}

interface State extends Busy {
  readonly emailText: string;
  readonly passwordText: string;
  readonly emailErrors: readonly string[];
  readonly passwordErrors: readonly string[];
}

/** What logging in and checking a phone number both answer. */
interface Admission {
  readonly success: boolean | null;
  readonly startPage: string | null;
}

/** Makes what the start page is given. */
type ReadParams = (startPage: string) => Promise<{ readonly avatar?: string }>;

const noParams: ReadParams = async () => ({});

/** Without an answer signing up is offered: the server refuses where it has to. */
async function isRegistrationClosed(): Promise<boolean> {
  try {
    return await SignupController.isVanduBlocked();
  } catch (error) {
    console.error("Could not read whether registration is open", error);
    return false;
  }
}

/** Where a member logs in. Every refusal is told, and what was typed stays. */
export class Login extends Component<Props, State> {
  override state: State = {
    isLoggingIn: false,
    isLoggingInWithFacebook: false,
    isLoggingInWithApple: false,
    emailText: "",
    passwordText: "",
    emailErrors: [],
    passwordErrors: [],
  };

  private readonly passwordField = createRef<TextInput>();
  private readonly emailGuard = new PressGuard();
  private readonly facebookGuard = new PressGuard();
  private readonly appleGuard = new PressGuard();
  private ends: (() => void)[] = [];

  static getDerivedStateFromProps({ email }: Props, { emailText }: State): Partial<State> | null {
    return email && emailText === "" ? { emailText: email } : null;
  }

  override componentDidMount(): void {
    this.ends = [
      onKeyboard("show", LandingTabBar.slideUp),
      onKeyboard("hide", LandingTabBar.slideDown),
      this.props.navigation.addListener("blur", dismissKeyboard),
    ];
    this.getLastLoginEmail();
  }

  override componentWillUnmount(): void {
    for (const end of this.ends) {
      end();
    }
  }

  private async getLastLoginEmail(): Promise<void> {
    const email = await LoginController.getLastLoginEmail();
    // What the member has typed meanwhile stays.
    if (email) {
      this.setState(({ emailText }) => ({ emailText: emailText || email }));
    }
  }

  // The ways in

  private readonly onLoginButtonPress = () => this.emailGuard.run(() => this.onLogin(false));

  /** With `force` a deleted account comes back. */
  private async onLogin(force: boolean): Promise<void> {
    const { emailText, passwordText } = this.state;
    const emailErrors = findEmailErrors(emailText);
    const passwordErrors = passwordText
      ? []
      : [Translation.get("landing.error_login_password_empty")];
    this.setState({ emailErrors, passwordErrors });
    if (emailErrors.length + passwordErrors.length > 0) {
      return;
    }
    await this.attempt("isLoggingIn", LoginFailure.NO_ANSWER, async () =>
      this.goOn(await LoginController.logInByUserPass(emailText, passwordText, force), noParams),
    );
  }

  private readonly onFacebookButtonPress = () =>
    this.facebookGuard.run(async () => {
      this.setBusy("isLoggingInWithFacebook", true);
      const { accessToken, failure } = await askFacebook();
      this.setBusy("isLoggingInWithFacebook", false);
      if (failure) {
        await this.showFailure(failure);
      }
      if (accessToken) {
        await this.onFacebookLogin(accessToken);
      }
    });

  private onFacebookLogin(accessToken: string): Promise<void> {
    return this.attempt("isLoggingInWithFacebook", LoginFailure.REFUSED, async () => {
      const account = await FacebookController.logInOrRegister(accessToken, "all");
      if (account?.exists) {
        const login = await LoginController.logInByFacebook(accessToken, "all", {}, true);
        await this.goOn(login, readAvatarFor);
      } else {
        const page = account?.startPage ?? Path.PATH_FACEBOOK_REGISTRATION_COMPLETE;
        this.props.navigation.navigate(page, { fbUser: account?.fbUser });
      }
    });
  }

  private readonly onSignInWithApplePress = () =>
    this.appleGuard.run(async () => {
      this.setBusy("isLoggingInWithApple", true);
      // Fails when the member closes Apple's dialog, which needs no words.
      const details = await AppleController.signIn().catch(() => null);
      this.setBusy("isLoggingInWithApple", false);
      if (!details) {
        return;
      }
      await this.attempt("isLoggingInWithApple", LoginFailure.REFUSED, async () => {
        const login = await LoginController.loginByApple(details);
        if (login?.success) {
          await this.goOn(login, noParams);
          return;
        }
        await SignupController.clearLoginTokens();
        const { email, appleId = null, refreshToken = null } = login?.extraData ?? {};
        this.props.navigation.navigate(Path.PATH_SIGNUP_PROFILE_STEP_ONE, {
          email: email || details.email,
          firstName: details.firstName,
          appleId,
          appleRefreshToken: refreshToken,
        });
      });
    });

  // What follows

  private setBusy(flag: keyof Busy, isBusy: boolean): void {
    this.setState((state) => ({ ...state, [flag]: isBusy }));
  }

  /** `otherFailure` is the number for failures without a reason of the server's. */
  private async attempt(
    flag: keyof Busy,
    otherFailure: number,
    logIn: () => Promise<void>,
  ): Promise<void> {
    this.setBusy(flag, true);
    try {
      await logIn();
      this.setBusy(flag, false);
    } catch (error) {
      this.setBusy(flag, false);
      console.error("Could not log in", error);
      if (error instanceof NativeError) {
        await this.onHandleError(error.code);
      } else {
        await this.showFailure(otherFailure);
      }
    }
  }

  private async goOn(answer: Admission | null, readParams: ReadParams): Promise<void> {
    const { navigation } = this.props;
    if (answer?.success) {
      await this.afterLogin(answer.startPage ?? Path.PATH_GAME, readParams);
    } else if (answer?.startPage) {
      // The phone number has to be checked first; what comes of it takes the answer's place.
      navigation.navigate(answer.startPage, {
        onVerified: (outcome: Admission | null) =>
          this.attempt("isLoggingIn", LoginFailure.REFUSED, () => this.goOn(outcome, readParams)),
      });
    } else {
      throw new NativeError(ErrorCode.ERROR_LOGIN_FAILED, "Refused without a reason");
    }
  }

  /** The member is in: nothing here may look like a log-in that failed. */
  private async afterLogin(startPage: string, readParams: ReadParams): Promise<void> {
    const { navigation } = this.props;
    const params = await readParams(startPage);
    let page = startPage;
    try {
      await LoginController.preloadAfterLogin();
      page = await PathController.parsePath(startPage);
    } catch (error) {
      console.error("Could not load the member's data after the log-in", error);
    }
    try {
      navigation.navigate(page, params);
    } catch (error) {
      console.error("Could not open the first page after the log-in", error);
      navigation.navigate(Path.PATH_GAME);
    }
  }

  // Refusals

  private async onHandleError(code: string): Promise<void> {
    switch (code) {
      case ErrorCode.ERROR_LOGIN_EMAIL_INVALID:
        this.setState({ emailErrors: [Translation.get("landing.error_login_email_invalid")] });
        break;
      case ErrorCode.ERROR_LOGIN_PASSWORD_WRONG:
        this.setState({ passwordErrors: [Translation.get("landing.error_login_password_wrong")] });
        break;
      case ErrorCode.ERROR_LOGIN_EMAIL_UNKNOWN:
        await this.onLoginEmailUnknown();
        break;
      case ErrorCode.ERROR_LOGIN_ACCOUNT_DELETED:
        await this.onLoginAccountDeleted();
        break;
      case ErrorCode.ERROR_LOGIN_EMAIL_BLOCKED:
      case ErrorCode.ERROR_LOGIN_ACCOUNT_BLOCKED:
        await accountDialogs.createLoginAccountBlockedDialog().show();
        break;
      case ErrorCode.ERROR_REGISTRATION_UNDERAGED:
        await LoginController.setIsUnderAged();
        this.props.navigation.navigate(Path.PATH_UNDERAGED);
        break;
      default:
        await this.showFailure(failureNumber(code));
    }
  }

  private async showFailure(number: number): Promise<void> {
    await accountDialogs.createLoginFailedDialog(number).show();
  }

  private async onLoginEmailUnknown(): Promise<void> {
    const isClosed = await isRegistrationClosed();
    const { action } = await accountDialogs.createLoginUnknownEmailDialog(isClosed).show();
    if (action === "ok" && !isClosed) {
      this.props.navigation.navigate(Path.PATH_SIGNUP);
    }
  }

  private async onLoginAccountDeleted(): Promise<void> {
    const { action } = await accountDialogs.createLoginAccountDeletedDialog().show();
    if (action === "ok") {
      await this.onLogin(true);
    }
  }

  private readonly onForgotPasswordPress = () =>
    this.props.navigation.navigate(Path.PATH_FORGOT_PASSWORD, { email: this.state.emailText });

  override render() {
    const { get } = Translation;
    const { isLoggingIn, isLoggingInWithFacebook, isLoggingInWithApple } = this.state;
    return (
      <FormScrollView style={styles.content}>
        <View style={styles.services}>
          <FacebookButton
            text={get("landing.continue_with_facebook")}
            isLoading={isLoggingInWithFacebook}
            onPress={this.onFacebookButtonPress}
          />
          {Utils.hasSignInWithApple() && (
            <SignInWithAppleButton
              text={get("landing.sign_in_with_apple")}
              isLoading={isLoggingInWithApple}
              onPress={this.onSignInWithApplePress}
            />
          )}
        </View>
        <Divider text={get("landing.or_log_in_with_email")} />
        {this.renderForm()}
        <LoginButton
          text={get(isLoggingIn ? "landing.login_loading" : "landing.login")}
          isLoading={isLoggingIn}
          onPress={this.onLoginButtonPress}
        />
        <TouchableOpacity onPress={this.onForgotPasswordPress} style={styles.forgotPassword}>
          <Text style={styles.forgotPasswordText}>{get("landing.forgot_password")}</Text>
        </TouchableOpacity>
        <LandingTermsText
          text={get("landing.login_terms_and_conditions")}
          navigation={this.props.navigation}
        />
      </FormScrollView>
    );
  }

  /** As a form, password managers know what belongs together. */
  private renderForm() {
    const { emailText, passwordText, emailErrors, passwordErrors } = this.state;
    return (
      <View role="form" style={styles.fields}>
        <LandingInputField
          autoCapitalize="none"
          autoComplete="username"
          autoCorrect={false}
          clearButtonMode="while-editing"
          errors={emailErrors}
          keyboardType="email-address"
          onChangeText={(text) => this.setState({ emailText: text })}
          onSubmitEditing={() => this.passwordField.current?.focus()}
          placeholder={Translation.get("landing.email")}
          returnKeyType="next"
          spellCheck={false}
          submitBehavior="submit"
          value={emailText}
        />
        <LandingInputField
          ref={this.passwordField}
          autoCapitalize="none"
          autoComplete="current-password"
          autoCorrect={false}
          // A phone's keyboard makes way for the answer; a browser's focus stays for another try.
          blurOnSubmit={false}
          submitBehavior="blurAndSubmit"
          clearButtonMode="while-editing"
          errors={passwordErrors}
          onChangeText={(text) => this.setState({ passwordText: text })}
          onFocus={this.props.navigation.loadAhead}
          onSubmitEditing={this.onLoginButtonPress}
          placeholder={Translation.get("landing.password")}
          returnKeyType="go"
          secureTextEntry
          spellCheck={false}
          value={passwordText}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  content: {
    paddingHorizontal: DeviceConstants.isCompact ? spacing.x2 : spacing.x3,
    paddingVertical: spacing.x3,
  },
  services: { gap: 12 },
  fields: { gap: spacing.x1, marginBottom: 12 },
  forgotPassword: { alignSelf: "center", marginVertical: spacing.x2_5 },
  forgotPasswordText: { ...font.bodyMedium, color: color.body, textAlign: "center" },
});
