import { EventHandler } from "../core/EventHandler";
import { listOf } from "../model/fieldTypes";
import {
  LiveMeConsent,
  LiveMeConsentData,
  LiveMeIsBlocked,
  LiveMeShareData,
  LiveMeSpotlightPerson,
  LiveMeStartPage,
  LiveMeToken,
} from "../model/liveStreams";
import { Parser } from "../model/Parser";
import { GenericApiSuccessResponse } from "../model/results";
import { LiveMeModule } from "../platform/host";
import { BaseApiModule } from "./BaseApiModule";
import { LiveMeCache } from "./cache/LiveMeCache";
import { orWhenTaken } from "./orWhenTaken";
import { SettingsModule } from "./SettingsModule";

/** What the partner's pages for sharing need to know of a stream. */
interface SharedStream {
  imageUrl: string;
  streamType: number;
  streamerName?: string;
  streamerTitle?: string;
  url?: string;
  shareType?: string;
  videoId?: string;
}

/** Logs the failure of a call that nobody waits for. */
function tell(what: string, call: Promise<unknown>): void {
  call.catch((error) => console.error(`The live partner could not ${what}`, error));
}

const holds = async (hasConsent: boolean): Promise<boolean> =>
  (await SettingsModule.update())?.hasLiveStreamingConsent === hasConsent;

/** Only logs a failure: the server has taken the consent by then. */
async function reloadSettings(hasConsent: boolean): Promise<void> {
  try {
    await SettingsModule.showLiveConsent(hasConsent);
    await SettingsModule.get(true);
  } catch (error) {
    console.error("Could not reload the settings after a change of the live consent", error);
  }
}

/**
 * Live video, which a partner runs: the server has the member's consent and their keys to the
 * partner, the host application the partner's pages.
 */
export class LiveMeApiModule extends BaseApiModule {
  // The server

  static getToken(aid: string, forceRefresh = false) {
    return this._api({
      method: "liveme.getToken",
      returns: LiveMeToken,
      types: { aid: String, forceRefresh: Boolean },
      params: { aid, forceRefresh: forceRefresh || undefined },
    });
  }

  static getShareData({
    imageUrl,
    streamType,
    streamerName,
    streamerTitle,
    url,
    shareType,
    videoId,
  }: SharedStream) {
    return this._api({
      method: "liveme.getShareData",
      returns: LiveMeShareData,
      types: {
        imageUrl: String,
        streamType: Number,
        streamerName: String,
        streamerTitle: String,
        url: String,
        shareType: String,
        videoId: String,
      },
      params: { imageUrl, streamType, streamerName, streamerTitle, url, shareType, videoId },
    });
  }

  static getConsentData() {
    return this._api({ method: "liveme.getConsentData", returns: LiveMeConsentData });
  }

  /** `source` names the place where the member was asked. */
  static skipConsent(source: string): Promise<boolean> {
    return this.tellServer("liveme.skipConsent", source);
  }

  static logConsentView(source: string): Promise<boolean> {
    return this.tellServer("liveme.logView", source);
  }

  static async giveConsent(aid: string, source: string) {
    const given = this._api({
      method: "liveme.giveConsent",
      returns: LiveMeToken,
      types: { aid: String, source: String },
      params: { aid, source },
    });
    const token = await orWhenTaken(
      given,
      () => holds(true),
      () => this.getToken(aid),
    );
    if (token && token.success !== false) {
      await reloadSettings(true);
    }
    return token;
  }

  static async removeConsent(deleteInstantly: boolean, source: string): Promise<boolean> {
    const answer = await this._api({
      method: "liveme.removeConsent",
      returns: LiveMeToken,
      types: { deleteInstantly: Boolean, source: String },
      params: { deleteInstantly, source },
      isTaken: () => holds(false),
      onSuccess: () => reloadSettings(false),
    });
    await LiveMeCache.oldToken.delete();
    return answer?.success === true;
  }

  /** Where a registration goes on after the question for consent. */
  static getNextStartPage() {
    return this._api({ method: "liveme.getNextStartPage", returns: LiveMeStartPage });
  }

  static isBlockedForLive() {
    return this._api({ method: "liveme.isBlockedForLive", returns: LiveMeIsBlocked });
  }

  private static async tellServer(method: string, source: string): Promise<boolean> {
    const answer = await this._api({
      method,
      returns: GenericApiSuccessResponse,
      types: { source: String },
      params: { source },
    });
    return answer?.success === true;
  }

  // The host application

  /** The name of this phone at the partner. */
  static async getDeviceId(): Promise<string> {
    const known = await LiveMeCache.deviceId.get();
    if (known) {
      return known;
    }
    const deviceId = await LiveMeModule.getDeviceId();
    await LiveMeCache.deviceId.set(deviceId);
    return deviceId;
  }

  static setLiveMeCredentials(credentials: LiveMeToken | null): void {
    if (credentials) {
      const { token, openId, userId } = credentials;
      const call = LiveMeModule.setLiveMeCredentials(token ?? "", openId ?? "", userId ?? "");
      tell("take the member's keys", call);
    }
  }

  static setConsentPermission(consent: LiveMeConsent): void {
    tell("take the consent", LiveMeModule.setConsentPermission(consent));
    try {
      const isGranted = consent === LiveMeConsent.LIVEME_CONSENT_GRANTED;
      EventHandler.emit("LIVEME_CONSENT_CHANGE", isGranted ? 1 : 0);
    } catch {
      // The event bus has logged it. The caller must be able to go on.
    }
  }

  /** The members who are live now. `gender` is a number by `liveGenderOf`. */
  static async getSpotlight(gender: number) {
    const people = await LiveMeModule.fetchSpotlight(gender);
    return Parser.fromJsonStringToType(listOf(LiveMeSpotlightPerson), people);
  }

  /** True once in five minutes. */
  static async needsSpotlightRefresh(): Promise<boolean> {
    if ((await LiveMeCache.spotlightRefresh.get()) !== null) {
      return false;
    }
    await LiveMeCache.spotlightRefresh.set(Date.now());
    return true;
  }

  static getUnreadMessagesCount(): Promise<number> {
    return LiveMeModule.getUnreadCount();
  }

  static async clearUnreadCount(): Promise<void> {
    await LiveMeModule.clearUnreadCount();
  }

  static async setFilterGender(gender: number): Promise<void> {
    await LiveMeModule.setFilterGender(gender);
  }

  static onAppealDecisionPress(openId: string, blockType: number, reason: string): void {
    tell("open the appeal", LiveMeModule.onAppealDecisionPress(openId, blockType, reason));
  }

  /** Takes the path of a link, in Base64 with the characters that a link allows. */
  static navigateTo(path: string): void {
    const base64 = path.replaceAll("-", "+").replaceAll("_", "/").replaceAll(".", "=");
    tell("open a link", LiveMeModule.navigateTo(base64));
  }

  static async logout(): Promise<void> {
    await LiveMeCache.oldToken.delete();
    await LiveMeModule.logout();
  }

  /** `source` is the number of the way that led to the Live tab. */
  static logShowLiveMe(source: number): void {
    tell("show its home page", LiveMeModule.showSdkHomePage(source));
  }

  static onInboxPress(): void {
    tell("open its inbox", LiveMeModule.openMessageList());
  }

  static onRankingPress(): void {
    tell("open its ranking", LiveMeModule.onRankingPress());
  }

  static onProfilePress(): void {
    tell("open the member's profile", LiveMeModule.onProfilePress());
  }

  static onFilterPress(): void {
    tell("open its filter", LiveMeModule.onFilterPress());
  }

  static onSearchPress(): void {
    tell("open its search", LiveMeModule.onSearchPress());
  }
}
