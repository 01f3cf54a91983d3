/*
 * Builds one object that answers the app's calls to host modules. Actions with nothing to do
 * resolve through `done`, questions resolve to a plain fallback such as 0 or null, and actions
 * that need a phone reject through `unsupported`. Other entries pass the call on, for example to
 * `leaveRoot` or `phoneCheck`. The app's id and secret are read once, at load, and the host page
 * goes before the environment.
 */
import { Linking } from "react-native";
import { deviceFacts } from "./deviceFacts";
import { facebookSdk } from "./facebookSdk";
import type { HostModules } from "./host";
import { hostPage } from "./hostPage";
import { leaveRoot } from "./leaveRoot";
import { phoneCheck } from "./phoneCheck";
import { hideStartView } from "./startView";

/**
 * Returns a function, so that the promise is rejected only when it is called; one rejected at load
 * would count as unhandled. `Promise<never>` fits a method whatever result it promises.
 */
function unsupported(what: string): () => Promise<never> {
  return () => Promise.reject(new Error(`${what} needs the host application of a phone`));
}

/**
 * Ignores its arguments and resolves to undefined.
 */
const done = () => Promise.resolve();

/**
 * Answers where no host application does: in a browser, in tests, and for host modules that a
 * phone's host leaves out. What only a phone can do is refused, so that no caller waits for ever or
 * takes it for done.
 */
export const standInHost: HostModules = {
  ApplicationModule: {
    appId: hostPage.appId ?? process.env.EXPO_PUBLIC_APP_ID ?? "",
    appSecret: hostPage.appSecret ?? process.env.EXPO_PUBLIC_APP_SECRET ?? "",
    appType: hostPage.appType,
    buildType: hostPage.buildType,
    hasNotch: deviceFacts.hasNotch,
    hasHomebar: deviceFacts.hasHomebar,
    // The async wrapper gives a promise on both platforms: a phone's `hideStartView` returns
    // nothing, while a browser's is waited for.
    onSplashScreenMounted: async () => hideStartView(),
    setUserId: done,
    enableThirdPartySdk: () => Promise.resolve(true),
    setVanduConnectCredentials: done,
    setStatusBarTranslucent: () => Promise.resolve(false),
  },
  LiveMeModule: {
    getDeviceId: () => Promise.resolve(deviceFacts.uuid),
    setLiveMeCredentials: done,
    setConsentPermission: done,
    getUnreadCount: () => Promise.resolve(0),
    clearUnreadCount: done,
    setFilterGender: done,
    navigateTo: done,
    openMessageList: done,
    showSdkHomePage: done,
    logout: done,
    // JSON text, not an array: a caller that parses it gets an empty list.
    fetchSpotlight: () => Promise.resolve("[]"),
    onAppealDecisionPress: done,
    onProfilePress: done,
    onFilterPress: done,
    onSearchPress: done,
    onRankingPress: done,
  },
  PaywallModule: {
    onPaywallResult: leaveRoot,
    showPaywall: unsupported("The host's paywall"),
    getCountryCode: () => Promise.resolve(null),
  },
  InviteModule: {
    // Without an address book, members see the contacts that the service knows.
    GetAllLocalContacts: () => Promise.resolve("[]"),
    sendWhatsApp: unsupported("Sharing"),
    sendMail: unsupported("Sharing"),
    sendMessage: unsupported("Sharing"),
    sendOther: unsupported("Sharing"),
    dismiss: leaveRoot,
  },
  CachingModule: { get: () => Promise.resolve(null), delete: done },
  NativePermissionModule: { request: () => Promise.resolve(null) },
  IntentModule: {
    openSettings: async () => Linking.openSettings(),
    openAppNotificationSettings: unsupported("The app's system settings"),
  },
  AuthModule: { startSignInWithApple: unsupported("Sign in with Apple") },
  FacebookModule: facebookSdk,
  PhoneVerificationModule: phoneCheck,
  UiModule: {
    showSingleChoiceInputDialog: unsupported("A system dialog"),
    showMultipleChoiceInputDialog: unsupported("A system dialog"),
    showDatePicker: unsupported("A system dialog"),
    showRangeDialog: unsupported("A system dialog"),
  },
};
