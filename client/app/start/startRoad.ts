import { ownUserSlice, settingsSlice } from "../../api/store/slices";
import { ApplicationController } from "../../controllers/ApplicationController";
import { LoggerHandler } from "../../controllers/LoggerHandler";
import { LoginController } from "../../controllers/LoginController";
import { PathController } from "../../controllers/PathController";
import { PushNotificationController } from "../../controllers/PushNotificationController";
import { hasKeys, type IncomingLink, isWebUrl } from "../../controllers/readLink";
import { SplashController } from "../../controllers/SplashController";
import { Path } from "../../core/Path";
import { Utils } from "../../core/Utils";
import { ApplicationDeepLinking, ApplicationPushNotification } from "../../model/applicationEvents";
import type { Config } from "../../model/configuration";
import { ApplicationModule } from "../../model/hostModules";
import { Parser } from "../../model/Parser";
import { ApplicationConstants } from "../../platform/constants";
import { confirmAccountChange } from "../confirmAccountChange";
import { router } from "../navigation/router";
import { moveOldTokens } from "./moveOldTokens";

/** What the host application starts the app with, as JSON texts. */
export interface StartProperties {
  readonly deepLinking?: string;
  readonly pushNotification?: string;
}

export type StartLink = ApplicationDeepLinking | ApplicationPushNotification;

/** The page that the start of the app opens. */
export interface FirstPage {
  readonly path: string;
  readonly params: { readonly webUrl?: string };
}

/** Shorter than the time after which a call to a silent server fails. */
const ASK_AGAIN_WITHIN_MS = 8_000;

const LOGIN_PAGE: FirstPage = { path: Path.PATH_LOGIN, params: {} };

/**
 * These pages all show who is interested in the member. A
 * start that would lead to one of them opens the likes.
 */
const PAGES_OF_INTEREST: readonly string[] = [
  Path.PATH_LIKESYOU,
  Path.PATH_ACTIVITY,
  Path.PATH_VISITORS,
];

/** A text that can't be read must not keep the app from starting. */
export function startLinkOf({ deepLinking, pushNotification }: StartProperties): StartLink | null {
  try {
    if (deepLinking) {
      return Parser.fromJsonStringToType(ApplicationDeepLinking, deepLinking) ?? null;
    }
    if (pushNotification) {
      return Parser.fromJsonStringToType(ApplicationPushNotification, pushNotification) ?? null;
    }
  } catch {
    // The error would quote the link, which may carry the keys of an account.
    console.error("Could not read the link that started the app");
  }
  return null;
}

/** Any text forces the update, "0" too. */
export const mustUpdate = (config: Config | null) => Boolean(config?.forceupdate);

export function mayUpdate(config: Config | null): boolean {
  const build = Number(ApplicationConstants.buildId);
  return Boolean(config?.latestbuild && build) && build < Number(config?.latestbuild);
}

/**
 * Whether a link to the page must not lead a member there, such as a bookmark of the log-in page.
 * The start screen counts as one of these: a member would wait there for ever.
 */
export function isPageForVisitors(page: string): boolean {
  const path = router.find(page);
  return (
    path !== undefined &&
    !path.pathMapping.startsWith("LoggedIn/") &&
    path.definition !== Path.PATH_LIVEME_CONFIRM
  );
}

/** Where a member begins. An incomplete profile comes before anything that a link asks for. */
export function choosePage(linkPage: string | null, serverPage: string): string {
  const mayChoose = linkPage && !isPageForVisitors(linkPage);
  const page = mayChoose && !Utils.isCompleteProfilePage(serverPage) ? linkPage : serverPage;
  return PAGES_OF_INTEREST.includes(page) ? Path.PATH_LIKESYOU : page;
}

/** On Android another app of the service may have left the member's keys with the host. */
async function signInWithHostKeys(): Promise<boolean> {
  try {
    const keys = Utils.isAndroid() ? await LoginController.getSingleSignOnData() : null;
    return keys?.lk && keys.rk
      ? await SplashController.loginByAutoLoginToken(keys.lk, keys.rk)
      : false;
  } catch (error) {
    console.error("Could not read the keys that the host left", error);
    return false;
  }
}

async function preload(): Promise<void> {
  try {
    await LoginController.preloadAfterLogin();
  } catch (error) {
    console.error("Could not load the member's data ahead", error);
  }
}

/**
 * Tells the log collector and the host who is signed in. `mayAsk` allows another call to find it
 * out.
 */
async function tellWhoIsHere(mayAsk: boolean): Promise<void> {
  const user = ownUserSlice.value ?? (mayAsk ? await ApplicationController.getUser() : null);
  const id = user?.userid;
  if (!id) {
    throw new Error("The server doesn't tell who is signed in");
  }
  LoggerHandler.setUserContext({ id });
  if (Utils.isAndroid()) {
    ApplicationModule.SetUserId(id).catch((error) =>
      console.error("Could not tell the host who is signed in", error),
    );
  }
}

/**
 * Without the settings, the home page would first show the wrong tabs, and change them just as the
 * member presses one.
 */
async function loadMissingSettings(mayAsk: boolean): Promise<void> {
  if (mayAsk && settingsSlice.last === null) {
    await settingsSlice.load();
  }
}

/**
 * Whether the member's data may be read while the configuration is still on its way. That needs a
 * member who is signed in, and a link that can't sign in somebody else first.
 */
export async function isMemberKnown(startLink: StartLink | null): Promise<boolean> {
  const url = startLink?.url ?? "";
  return !isWebUrl(url) && !hasKeys(url) && (await SplashController.hasLoginToken());
}

/** Tells the service that a press on a push message has started the app. */
export function reportTap(startLink: StartLink | null): void {
  if (
    startLink instanceof ApplicationDeepLinking &&
    startLink.deepLinkingType === "push" &&
    startLink.eventType
  ) {
    PushNotificationController.doPushNotificationAction(startLink.eventType);
  }
}

/** Signs the member in where a link or the host asks for it, and finds the page to open. */
export async function findFirstPage(startLink: StartLink | null): Promise<FirstPage> {
  await moveOldTokens();
  const link =
    startLink &&
    (await confirmAccountChange(await ApplicationController.parseDeepLinking(startLink)));
  if (link?.keys) {
    await SplashController.loginByAutoLoginToken(link.keys.lk, link.keys.rk);
  }
  if (!(await SplashController.hasLoginToken()) && !(await signInWithHostKeys())) {
    LoggerHandler.setUserContext(null);
    return LOGIN_PAGE;
  }
  return askForFirstPage(link);
}

/** Finds the page to open for a member who is signed in. */
export async function askForFirstPage(link: IncomingLink | null): Promise<FirstPage> {
  const askedMs = Date.now();
  const [serverPage] = await Promise.all([SplashController.getStartPage(), preload()]);
  // After a call to a silent server has failed, another one would make the member wait as long
  // again.
  const mayAskAgain = Date.now() - askedMs < ASK_AGAIN_WITHIN_MS;
  // The server may have ended the member's session with the first call.
  if (!(await SplashController.hasLoginToken())) {
    LoggerHandler.setUserContext(null);
    return LOGIN_PAGE;
  }
  await Promise.all([tellWhoIsHere(mayAskAgain), loadMissingSettings(mayAskAgain)]);
  const page = choosePage(link?.startPage ?? null, serverPage);
  try {
    return { path: await PathController.parsePath(page), params: link?.params ?? {} };
  } catch (error) {
    console.error("Could not read where the first page lies", error);
    return { path: Path.PATH_GAME, params: {} };
  }
}
