import {
  DeviceEventEmitter,
  NativeEventEmitter,
  type NativeModule,
  NativeModules,
} from "react-native";
import { standInHost } from "./standInHost";
import { isIos } from "./system";

export interface FacebookToken {
  readonly accessToken: string;
  readonly permissions: readonly string[];
}

/** What Facebook's share dialog shows. */
export interface FacebookLink {
  readonly contentType: "link";
  readonly contentUrl: string;
  readonly contentDescription: string;
}

type Nothing = Promise<unknown>;

/**
 * The native modules of the host application, under its own names. Records are passed as JSON text.
 */
export interface HostModules {
  ApplicationModule: {
    readonly appId: string;
    /** Signs the requests; never log or store it. */
    readonly appSecret: string;
    readonly appType?: string;
    readonly buildType?: string;
    readonly hasNotch: boolean;
    readonly hasHomebar: boolean;
    onSplashScreenMounted(): Nothing;
    setUserId(id: string): Nothing;
    /** Must have ended before any call of the Facebook SDK. */
    enableThirdPartySdk(): Nothing;
    setVanduConnectCredentials(authorizationCode: string, userId: string): Nothing;
    setStatusBarTranslucent(value: boolean): Nothing;
  };
  LiveMeModule: {
    getDeviceId(): Promise<string>;
    setLiveMeCredentials(token: string, openId: string, userId: string): Nothing;
    setConsentPermission(consent: string): Nothing;
    getUnreadCount(): Promise<number>;
    clearUnreadCount(): Nothing;
    setFilterGender(code: number): Nothing;
    navigateTo(path: string): Nothing;
    openMessageList(): Nothing;
    showSdkHomePage(source: number): Nothing;
    logout(): Nothing;
    fetchSpotlight(code: number): Promise<string>;
    onAppealDecisionPress(openId: string, blockType: number, reason: string): Nothing;
    onProfilePress(): Nothing;
    onFilterPress(): Nothing;
    onSearchPress(): Nothing;
    onRankingPress(): Nothing;
  };
  PaywallModule: {
    onPaywallResult(result: {
      success: boolean;
      tokens?: number;
      liveMeOrderId: string | null;
    }): Nothing;
    showPaywall(request: string): Nothing;
    getCountryCode(): Promise<string | null>;
  };
  InviteModule: {
    GetAllLocalContacts(): Promise<unknown>;
    sendWhatsApp(message: string): Nothing;
    sendMail(message: string, subject: string): Nothing;
    sendMessage(message: string): Nothing;
    sendOther(message: string, subject: string, link: string): Nothing;
    dismiss(): Nothing;
  };
  /** What an older, native version of the app has stored. */
  CachingModule: {
    get(key: string): Promise<string | null>;
    delete(key: string): Nothing;
  };
  NativePermissionModule: {
    request(permissions: readonly string[]): Promise<string | null>;
  };
  IntentModule: {
    openSettings(): Nothing;
    openAppNotificationSettings(): Nothing;
  };
  AuthModule: { startSignInWithApple(): Nothing };
  /** The Facebook SDK; `enableThirdPartySdk` comes first. */
  FacebookModule: {
    logOut(): Nothing;
    logInWithPermissions(permissions: readonly string[]): Promise<{ isCancelled: boolean }>;
    /**
     * Tells the permissions that the member has granted, which may be fewer than were asked for.
     */
    getCurrentAccessToken(): Promise<FacebookToken | null>;
    /** Asks the Graph API; the path may carry a query. */
    request(path: string, accessToken: string): Promise<unknown>;
    canShowShareDialog(link: FacebookLink): Promise<boolean>;
    /** Ends when the member closes the dialog, whether they have shared the link or not. */
    showShareDialog(link: FacebookLink): Nothing;
  };
  /**
   * The service that checks phone numbers. Its errors
   * have codes such as "auth/invalid-verification-code".
   */
  PhoneVerificationModule: {
    /**
     * Sends a code by text message. The answer has the code if the
     * phone has read it by itself. Otherwise the member has to type it.
     */
    verifyPhoneNumber(
      phoneNumber: string,
      language: string,
      forceResend: boolean,
    ): Promise<{ verificationId: string; code?: string | null }>;
    /** Returns the id of the user to whom the number belongs. */
    signIn(verificationId: string, code: string): Promise<string>;
  };
  UiModule: {
    showSingleChoiceInputDialog(request: string): Promise<string | null>;
    showMultipleChoiceInputDialog(request: string): Promise<string | null>;
    showDatePicker(value: string): Promise<string | null>;
    showRangeDialog(request: string): Promise<string | null>;
  };
}

/** The modules that raise events of their own on iOS; on Android all events share one channel. */
export type HostEventSource = "ApplicationModule" | "LiveMeModule" | "PaywallModule";

/**
 * The host's module in a form that is easy to call. React Native hands out constants only by
 * `getConstants`, and a method without a result returns nothing: here it returns a promise, like
 * all others. What the host leaves out comes from `standInHost`.
 */
function moduleOf<Name extends keyof HostModules>(name: Name): HostModules[Name] {
  const module = NativeModules[name];
  const standIn = standInHost[name];
  if (!module) {
    return standIn;
  }
  const constants = module.getConstants?.();
  const members = Object.entries(standIn).map(([key, own]) => [
    key,
    typeof own === "function"
      ? async (...values: unknown[]) => (module[key] ?? own)(...values)
      : (constants?.[key] ?? own),
  ]);
  return Object.fromEntries(members);
}

export const ApplicationModule = moduleOf("ApplicationModule");
export const LiveMeModule = moduleOf("LiveMeModule");
export const PaywallModule = moduleOf("PaywallModule");
export const InviteModule = moduleOf("InviteModule");
export const CachingModule = moduleOf("CachingModule");
export const NativePermissionModule = moduleOf("NativePermissionModule");
export const IntentModule = moduleOf("IntentModule");
export const AuthModule = moduleOf("AuthModule");
export const FacebookModule = moduleOf("FacebookModule");
export const PhoneVerificationModule = moduleOf("PhoneVerificationModule");
export const UiModule = moduleOf("UiModule");

/** Listens to an event of the host, or to one raised with `emitHostEvent`. The result ends it. */
export function onHostEvent(
  source: HostEventSource,
  name: string,
  listener: (payload: unknown) => void,
): () => void {
  const module: NativeModule | undefined = NativeModules[source];
  const emitter = isIos() && module ? new NativeEventEmitter(module) : DeviceEventEmitter;
  const subscription = emitter.addListener(name, listener);
  return () => subscription.remove();
}

/** Raises an event as the host would. All listeners have been called when this returns. */
export function emitHostEvent(name: string, payload: unknown = null): void {
  DeviceEventEmitter.emit(name, payload);
}
