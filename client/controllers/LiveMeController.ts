import { LiveMeApiModule } from "../api/LiveMeApiModule";
import { liveGenderOf } from "../api/liveGenderOf";
import { Session } from "../api/Session";
import { SettingsModule } from "../api/SettingsModule";
import { UserModule } from "../api/UserModule";
import { LiveMeConsent, type LiveMeToken } from "../model/liveStreams";
import type { SearchFilter } from "../model/searches";
import { StatsLogger } from "./StatsLogger";

const { LIVEME_CONSENT_DENIED, LIVEME_CONSENT_GRANTED } = LiveMeConsent;

const TOPIC = "liveme";
const CONSENT_DIALOG = "consent_modal";
const SPOTLIGHT_LENGTH = 5;

/**
 * Gets the member's keys to the partner and gives them to the host. Whoever signs out meanwhile
 * must not leave theirs to the next one on this phone.
 */
async function takeKeys(
  ask: (deviceId: string) => Promise<LiveMeToken | null>,
): Promise<LiveMeToken> {
  const token = await Session.during(async () => ask(await LiveMeApiModule.getDeviceId()));
  if (!token || token.success === false) {
    throw new Error("The server gives no keys to the live partner");
  }
  LiveMeApiModule.setLiveMeCredentials(token);
  return token;
}

/** Live video, which a partner's part of the host application plays. */
export class LiveMeController {
  // Where the member was asked for their consent
  static readonly SOURCE_LIVEME_SCREEN = "liveme";
  static readonly SOURCE_SETTINGS = "settings";
  static readonly SOURCE_SPOTLIGHT = "spotlight";
  static readonly SOURCE_REGISTRATION = "registration";

  static getSettings() {
    return SettingsModule.get();
  }

  static getUser() {
    return UserModule.getSelf();
  }

  static getToken(forceRefresh?: boolean) {
    return takeKeys((deviceId) => LiveMeApiModule.getToken(deviceId, forceRefresh));
  }

  // The consent

  static async giveConsent(source: string) {
    const token = await takeKeys((deviceId) => LiveMeApiModule.giveConsent(deviceId, source));
    LiveMeApiModule.setConsentPermission(LIVEME_CONSENT_GRANTED);
    return token;
  }

  /** False if the server refuses. The partner's module on the phone forgets the member anyway. */
  static async removeConsent(deleteInstantly: boolean, source: string): Promise<boolean> {
    const isRemoved = await Session.during(() =>
      LiveMeApiModule.removeConsent(deleteInstantly, source),
    );
    LiveMeApiModule.setConsentPermission(LIVEME_CONSENT_DENIED);
    await LiveMeApiModule.logout();
    return isRemoved;
  }

  static skipConsent(source: string) {
    return LiveMeApiModule.skipConsent(source);
  }

  static getConsentData() {
    return LiveMeApiModule.getConsentData();
  }

  static getNextStartPage() {
    return LiveMeApiModule.getNextStartPage();
  }

  static logConsentView(source: string) {
    return LiveMeApiModule.logConsentView(source);
  }

  static logShowConsentDialog() {
    return StatsLogger.logGenericEvent(TOPIC, "view", CONSENT_DIALOG);
  }

  static logAcceptConsentDialog() {
    return StatsLogger.logGenericEvent(TOPIC, "accept", CONSENT_DIALOG);
  }

  static logCancelConsentDialog() {
    return StatsLogger.logGenericEvent(TOPIC, "cancel", CONSENT_DIALOG);
  }

  // The Live tab

  /** `source` is the number of the way that led there: the partner shows its page for it. */
  static logLiveTabView(hasConsent: boolean, referrer: string, source: number) {
    LiveMeApiModule.logShowLiveMe(source);
    const consent = hasConsent ? "consent" : "noconsent";
    return StatsLogger.logGenericEvent(TOPIC, "pageview", referrer, consent);
  }

  static logInboxOpen() {
    return StatsLogger.logGenericEvent(TOPIC, "open", "inbox", "vandu_inbox");
  }

  static logSearchOpen() {
    return StatsLogger.logGenericEvent(TOPIC, "open", "search", "vandu_search");
  }

  static getUnreadMessagesCount() {
    return LiveMeApiModule.getUnreadMessagesCount();
  }

  static clearUnreadCount() {
    return LiveMeApiModule.clearUnreadCount();
  }

  // What members do on the partner's pages

  static readonly logLiveStreamView = StatsLogger.logLiveStreamView;
  static readonly logLiveFollowing = StatsLogger.logLiveFollowing;
  static readonly logLiveGift = StatsLogger.logLiveGift;

  // Who is live

  static async setFilterGender(filter: SearchFilter | null): Promise<void> {
    await LiveMeApiModule.setFilterGender(liveGenderOf(filter));
  }

  static async getSpotlight(filter: SearchFilter | null) {
    const people = await LiveMeApiModule.getSpotlight(liveGenderOf(filter));
    return people?.slice(0, SPOTLIGHT_LENGTH) ?? [];
  }

  /** `context` names the page that shows them. */
  static logSpotlightView(context: string) {
    return StatsLogger.logGenericEvent(TOPIC, "view", "awareness", context);
  }

  static logSpotlightClick() {
    return StatsLogger.logGenericEvent(TOPIC, "click", "awareness");
  }
}
