import { ApplicationApiModule } from "../api/ApplicationApiModule";
import { AuthCache } from "../api/cache/AuthCache";
import { RuleModule } from "../api/RuleModule";
import { SettingsModule } from "../api/SettingsModule";
import { TimeoutModule } from "../api/TimeoutModule";
import { UserModule } from "../api/UserModule";
import type {
  ApplicationDeepLinking,
  ApplicationPushNotification,
} from "../model/applicationEvents";
import { hasKeys, type IncomingLink, isWebUrl, readLink } from "./readLink";
import { SplashController } from "./SplashController";

type Link = ApplicationDeepLinking | ApplicationPushNotification;

/** What a web link of the service stands for; the link itself when the server can't tell. */
async function resolveWebUrl(url: string): Promise<string | null> {
  try {
    return (await ApplicationApiModule.getUrlFromApi(url))?.url ?? null;
  } catch (error) {
    console.error("Could not resolve a web link", error);
    return url;
  }
}

/** What the app as a whole needs, and no single feature. */
export class ApplicationController {
  /** The link that was followed last. */
  static deepLinking: Link | null = null;

  static getSettings(force = false) {
    return SettingsModule.get(force);
  }

  static getUser(force = false) {
    return UserModule.getSelf(force);
  }

  static deleteSelfAndAllPersons() {
    return RuleModule.deleteSelfAndAllPersons();
  }

  static getSettingsAlerts() {
    return SettingsModule.getAlerts();
  }

  static markPromoAsRead(promoCode: string) {
    return SettingsModule.markPromoAsRead(promoCode);
  }

  static hasLoginToken(): Promise<boolean> {
    return SplashController.hasLoginToken();
  }

  static getStartPage(): Promise<string> {
    return SplashController.getStartPage();
  }

  static setIsConnected(isConnected: boolean): void {
    ApplicationApiModule.setIsConnected(isConnected);
  }

  static getTimeouts() {
    return TimeoutModule.getTimeouts(true);
  }

  static saveSegmentation(segmentation: string, promoCode: string) {
    return UserModule.saveSegmentation(segmentation, promoCode);
  }

  /** Where a link leads, and whether its keys have to sign somebody in first. */
  static async parseDeepLinking(link: Link): Promise<IncomingLink> {
    ApplicationController.deepLinking = link;
    const url = link.url && isWebUrl(link.url) ? await resolveWebUrl(link.url) : link.url;
    // Without keys in the link nobody has to wait for the phone's protected store.
    return readLink(url, hasKeys(url ?? "") ? await AuthCache.rememberToken.get() : null);
  }
}
