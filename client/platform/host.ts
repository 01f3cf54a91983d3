import {
  DeviceEventEmitter,
  NativeEventEmitter,
  type NativeModule,
  NativeModules,
} from "react-native";
import { standInHost } from "./standInHost";
import { isIos } from "./system";
import type { UncalledMethods } from "./uncalledMethods";

export interface FacebookToken {
  readonly accessToken: string;
  /** What the member has granted, such as "user_photos": it may be less than was asked for. */
  readonly permissions: readonly string[];
}

/** What Facebook's share dialog shows. */
export interface FacebookLink {
  readonly contentType: "link";
  readonly contentUrl: string;
  /** A text to go with the link, if the dialog has room for one. */
  readonly contentDescription: string;
}

/** What the host hears at the end of the root "Paywall", whether something was bought or not. */
interface PaywallEnd {
  /** Always true: it doesn't mean that anything was paid. */
  readonly success: true;
  /** How many tokens for live video the member has now. Missing if the service doesn't tell. */
  readonly tokens?: number;
  /** The order with which the host has mounted the page, or null. */
  readonly liveMeOrderId: string | null;
}

/** The method returns nothing, or a promise for which the member doesn't wait. */
type Nothing = Promise<unknown>;
/** The app goes on once this promise has ended, with whatever value. */
type End = Promise<unknown>;

/**
 * The native modules of the host application, by the names under which React Native finds them:
 * TurboModules or older ones, but not those of Expo's Modules API. `README.md` tells how they work
 * together.
 *
 * A host may leave out whole modules and single methods, but not `appId` and `appSecret`.
 *
 * Each method gets exactly the arguments that stand here. A promise has to end in any case, or the
 * member waits for ever. If it is rejected, they read that something has not worked.
 */
interface CalledMethods {
  ApplicationModule: {
    // The constants, which `getConstants` returns as one object.

    /** Names the app to the service, whose operators hand it out together with `appSecret`. */
    readonly appId: string;
    /** Signs the requests: keep it out of all logs, and out of the host's repository. */
    readonly appSecret: string;
    /** How the app names itself to the service; "vandu" if it is missing. */
    readonly appType?: string;
    /**
     * "release", also if it is missing; "preview" and "staging" for testers; "debug" for
     * developers: then the console shows what goes wrong, and the service doesn't hear of it.
     */
    readonly buildType?: string;

    // The app finds these two out by itself if the host leaves them out.

    /** Whether an iPhone's camera reaches into the screen. */
    readonly hasNotch: boolean;
    /** Whether an iPhone has a bar in place of the home button. */
    readonly hasHomebar: boolean;

    /**
     * The app has drawn its start screen, and hears events from now on: the host takes away the
     * picture that it has shown until then. Called each time that the host mounts the app, and
     * again after a link has signed in somebody else.
     */
    onSplashScreenMounted(): Nothing;
    /**
     * On Android, at each start with a member signed in: their id, in digits, for the host's own
     * use. A log-in or a sign-out brings no call.
     */
    setUserId(id: string): Nothing;
    /**
     * Before each log-in at Facebook, and before something is shared there: starts the SDKs that
     * may run only once the member wants them. Returns `true`.
     */
    enableThirdPartySdk(): Promise<boolean>;
    /**
     * Signs the member in at Vandu Connect, a partner service with which only the host deals.
     * Called after a log-in or a registration if the service has sent these two texts for it. The
     * member is let in even if this fails.
     */
    setVanduConnectCredentials(authorizationCode: string, userId: string): End;
  };

  /**
   * The SDK of the partner for live video. Its pages lie above the whole app, tabs and all, and the
   * member closes them there: the app needn't hear of it. Without this module, the tab for live
   * video has only the web page of a sibling service, if any.
   */
  LiveMeModule: {
    /** The SDK's id for this phone. Asked for once after each log-in. */
    getDeviceId(): Promise<string>;
    /** Signs the member in at the partner. The texts are those that the SDK's log-in wants. */
    setLiveMeCredentials(token: string, openId: string, userId: string): Nothing;
    /**
     * Whether the member has agreed that the partner gets their data: "LIVEME_CONSENT_GRANTED" or
     * "LIVEME_CONSENT_DENIED". Called often, mostly with what the SDK knows already.
     */
    setConsentPermission(consent: string): Nothing;
    /**
     * How many messages the member hasn't read at the partner. Whenever that changes, the host sends
     * the event "LIVEME_UNREAD_COUNT".
     */
    getUnreadCount(): Promise<number>;
    /** Whom the member wants to see: 1 is everybody, 2 men, 3 women. */
    setFilterGender(code: number): Nothing;
    /**
     * The member sees the tab for live video: the SDK shows its home page. Within five minutes,
     * this is called again only if their consent changes, and then at once. What has brought them
     * there is 1 the tab itself, 2 an announcement, 3 a push message or another link, 4 an e-mail,
     * 5 a picture of somebody who is live, 6 the inbox or an offer of a sibling service.
     */
    showSdkHomePage(source: number): Nothing;
    /** Shows the member's messages at the partner. */
    openMessageList(): Nothing;
    /**
     * Opens a page of the SDK. `path` is its address in Base64, with "+", "/" and "=". It comes from
     * a link that anybody may have written: open only addresses of the SDK.
     */
    navigateTo(path: string): Nothing;
    /**
     * Opens the page on which a blocked member can appeal. The values are those with which the
     * partner has told the service of the block; they may be "" and 0.
     */
    onAppealDecisionPress(openId: string, blockType: number, reason: string): Nothing;
    /**
     * Forgets the member, who has signed out or withdrawn their consent. Also called when nobody is
     * signed in.
     */
    logout(): Nothing;
  };

  /** The root "Paywall" needs this module, and nothing else does. */
  PaywallModule: {
    /** The root "Paywall" is over: the host removes it. */
    onPaywallResult(end: PaywallEnd): Nothing;
  };

  /**
   * The address book, and what the root "Share" needs. Without this module, members can invite only
   * people whom the service knows already.
   */
  InviteModule: {
    /**
     * The address book, as the JSON text of a list of `{contactId, name, firstName, middleName,
     * lastName, email, emailAddresses, phoneNumbers, avatar}`. `emailAddresses` and `phoneNumbers`
     * are lists of texts, all others are texts, `avatar` the address of a picture, which may lie on
     * the phone. Each may be missing. The app has asked the member for the permission before.
     */
    GetAllLocalContacts(): Promise<string>;

    // The root "Share" calls these. The first four open another app with what is to be shared, and
    // the root stays. Each message holds the link already.
    sendWhatsApp(message: string): End;
    sendMail(message: string, subject: string): End;
    /** As a text message. */
    sendMessage(message: string): End;
    /** With an app that the member chooses. */
    sendOther(message: string, subject: string, link: string): End;
    /** The member has closed the root: the host removes it. */
    dismiss(): Nothing;
  };

  /**
   * What an older, native version of the app has stored. Without this module, the update to this
   * version signs its members out. Hosts that have never had such a version leave it out.
   */
  CachingModule: {
    /**
     * Asked at each start. The answer is a JSON text, so that a mere text has its quotes, or null:
     *
     * - "CACHE_REMEMBER_TOKEN": `{"userId": 1234, "token": "…"}`
     * - "CACHE_LOGIN_TOKEN": `"…"`
     * - "CACHE_LAST_LOGIN_EMAIL": `"ann@mail.example"`
     */
    get(key: string): Promise<string | null>;
    /** The app has stored the value itself. */
    delete(key: string): End;
  };

  /** Without this module, iPhones get no push messages. */
  NativePermissionModule: {
    /**
     * On iPhones, at each start and when the member switches notifications on: always with
     * `["PUSH_NOTIFICATION"]`. The app has asked the member for the permission before. Returns the
     * address to which the service sends push messages, or null if there is none. Whether that is
     * Apple's device token or one of Firebase, the service's operators decide.
     */
    request(permissions: readonly string[]): Promise<string | null>;
  };

  /** Without this module, the app opens the settings by itself. */
  IntentModule: {
    /** On Android: opens the app's page in the system's settings. */
    openSettings(): End;
  };

  /**
   * The SDK of Facebook; `enableThirdPartySdk` comes first. Without this module, members can't log
   * in with Facebook, nor share there or take photos from it.
   */
  FacebookModule: {
    /** Comes before each log-in. */
    logOut(): End;
    /** Asks to read what the names stand for, such as "email" or "user_photos". */
    logInWithPermissions(permissions: readonly string[]): Promise<{ isCancelled: boolean }>;
    /** Null if nobody is logged in. */
    getCurrentAccessToken(): Promise<FacebookToken | null>;
    /**
     * Reads from the Graph API. The path may carry a query, as in "/me/photos/uploaded?limit=30".
     * Returns the answer as an object, not as text.
     */
    request(path: string, accessToken: string): Promise<unknown>;
    canShowShareDialog(link: FacebookLink): Promise<boolean>;
    /** Ends when the member closes the dialog, whether they have shared the link or not. */
    showShareDialog(link: FacebookLink): End;
  };

  /**
   * Firebase's check of phone numbers. Without this module, nobody can register of whom the service
   * wants such a proof.
   */
  PhoneVerificationModule: {
    /**
     * Sends a code by text message, a new one if `forceResend` is set. The number begins with the
     * calling code and may hold blanks: "+31 6 12345678". The language is one such as "en". Ends as
     * soon as the code is on its way. If the phone has read the code by itself before that, the
     * answer has it; otherwise the member types it. Where Firebase proves the number without a
     * code, the answer has any other text in its place: `signIn` gets it back.
     */
    verifyPhoneNumber(
      phoneNumber: string,
      language: string,
      forceResend: boolean,
    ): Promise<{ verificationId: string; code?: string | null }>;
    /**
     * Returns Firebase's id (`uid`) of the user to whom the number belongs. A wrong code is rejected
     * with the `code` "auth/invalid-verification-code".
     */
    signIn(verificationId: string, code: string): Promise<string>;
  };
}

/** All that the app's code knows of a host. */
export type HostModules = CalledMethods & UncalledMethods;

/** The modules that raise events of their own on iOS; on Android all events share one channel. */
export type HostEventSource = "ApplicationModule" | "LiveMeModule" | "PaywallModule";

/**
 * The host's module in a form that is easy to use. React Native hands out the constants of newer
 * modules only by `getConstants`: here they are fields. A method without a result returns nothing:
 * here it returns a promise, like all others. What the host leaves out comes from `standInHost`.
 */
function moduleOf<Name extends keyof HostModules>(name: Name): HostModules[Name] {
  const module = NativeModules[name];
  const standIn = standInHost[name];
  if (!module) {
    return standIn;
  }
  const constants = module.getConstants?.();
  const members = Object.entries(standIn).map(([key, own]) => {
    const given = module[key] ?? constants?.[key] ?? own;
    const isMethod = typeof own === "function";
    return [key, isMethod ? async (...values: unknown[]) => given(...values) : given];
  });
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
