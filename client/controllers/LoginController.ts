import { type AppleSignIn, AuthApiModule } from "../api/AuthApiModule";
import { BoostModule } from "../api/BoostModule";
import { CounterModule } from "../api/CounterModule";
import { AuthCache } from "../api/cache/AuthCache";
import { PushNotificationModule } from "../api/PushNotificationModule";
import { RuleModule } from "../api/RuleModule";
import { SearchFilterModule } from "../api/SearchFilterModule";
import { SettingsModule } from "../api/SettingsModule";
import { UserModule } from "../api/UserModule";
import type { Navigation } from "../core/Navigation";
import { Path } from "../core/Path";
import { Utils } from "../core/Utils";
import { LiveMeController } from "./LiveMeController";
import { PushNotificationController } from "./PushNotificationController";

/** Pages of a registration that nothing may interrupt. */
const UNFINISHED = ["signup/emailstep", "signup/ornu"];

/** Logs the failure of a step for which the member doesn't wait. */
function start(what: string, step: Promise<unknown>): void {
  step.catch((error) => console.error(`Could not ${what}`, error));
}

async function tellLivePartnerWhomToShow(): Promise<void> {
  await LiveMeController.setFilterGender(await SearchFilterModule.get());
}

/** Every way into the app, and what it needs of the server once a member is in. */
export class LoginController {
  static logInByUserPass(email: string, password: string, reactivate = false) {
    return AuthApiModule.logInByUserPass(email, password, reactivate);
  }

  static logInByFacebook(
    accesstoken: string,
    permissionType = "all",
    userData: { [name: string]: unknown } | null = null,
    hasGivenGdprConsent = true,
  ) {
    return AuthApiModule.logInByFacebook(
      accesstoken,
      "",
      permissionType,
      userData,
      hasGivenGdprConsent,
    );
  }

  /** Without an account here, they go on to sign up. */
  static async loginByApple(details: AppleSignIn) {
    const login = await AuthApiModule.loginByApple(details);
    if (!login?.success) {
      await AuthApiModule.clearLoginTokens();
    }
    return login;
  }

  /**
   * Loads what the app needs once a member is in, but waits only for what the first page shows.
   * Without the rest the app works, with longer waits.
   */
  static async preloadAfterLogin(): Promise<void> {
    await Promise.all([UserModule.getSelf(true), SettingsModule.get(true)]);
    // Only now: new settings may drop the stored rules.
    start("load the rules", RuleModule.getRuleFile());
    start("tell the live partner whom to show", tellLivePartnerWhomToShow());
    start("register for push messages", PushNotificationModule.register());
    start("load the counters", CounterModule.get(true));
    start("load the boosts", BoostModule.get());
    if (Utils.isIos()) {
      UserModule.getAppStoreCountry().catch(() => {});
    }
  }

  static forgotPassword(email: string): Promise<boolean> {
    return AuthApiModule.forgotPassword(email);
  }

  static async getIsUnderAged(): Promise<boolean> {
    return (await AuthCache.isUnderaged.get()) === true;
  }

  static setIsUnderAged(): Promise<boolean> {
    return AuthCache.isUnderaged.set(true);
  }

  /** The keys that the host application has left for this start to sign the member in. */
  static getSingleSignOnData() {
    return AuthCache.singleSignOn.get();
  }

  static getLastLoginEmail(): Promise<string | null> {
    return AuthCache.lastLoginEmail.get();
  }

  /** Opens the start page, with the question for notifications before it when that is due. */
  static async navigateAfterLogin(navigation: Navigation, startPage: string): Promise<void> {
    const isUnfinished = UNFINISHED.some((page) => startPage.includes(page));
    if (!isUnfinished && (await LoginController.shouldShowRequestScreen())) {
      await PushNotificationController.setHasSeenRequestScreen();
      navigation.navigate(Path.PATH_PUSHNOTIFICATION_ASKPERMISSION, { startPage });
    } else {
      navigation.navigate(startPage);
    }
  }

  static getPermissionState() {
    return PushNotificationController.getPermissionState();
  }

  static shouldShowRequestScreen(): Promise<boolean> {
    return PushNotificationController.shouldShowRequestScreen();
  }
}
