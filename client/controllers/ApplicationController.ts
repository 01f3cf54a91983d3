import { ApplicationApiModule } from "../api/ApplicationApiModule";
import { AuthCache } from "../api/cache/AuthCache";
import { RuleModule } from "../api/RuleModule";
import { SettingsModule } from "../api/SettingsModule";
import { TimeoutModule } from "../api/TimeoutModule";
import { UserModule } from "../api/UserModule";
import { Translation } from "../core/Translation";
import { DialogBuilder } from "../dialogs/DialogBuilder";
import type {
  ApplicationDeepLinking,
  ApplicationPushNotification,
} from "../model/applicationEvents";
import { type IncomingLink, isWebUrl, readLink, withoutKeys } from "./readLink";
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
    return readLink(url, await AuthCache.rememberToken.get());
  }

  /**
   * Any page can open a link of ours. One that would take the member out of their account is
   * followed without its keys, unless the member agrees to sign out.
   */
  static async askBeforeRelogin(link: IncomingLink): Promise<IncomingLink> {
    if (!link.keys || !(await ApplicationController.hasLoginToken())) {
      return link;
    }
    const signOut = Translation.get("settings.sign_out");
    const { action } = await new DialogBuilder()
      .setTitle(signOut)
      .addHighlightButton("ok", signOut)
      .addCancelButton(null, Translation.get("shared.all_cancel"))
      .show();
    if (action === "ok") {
      return link;
    }
    const { webUrl } = link.params;
    return { ...link, keys: null, params: webUrl ? { webUrl: withoutKeys(webUrl) } : {} };
  }
}
