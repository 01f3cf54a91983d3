import { enumeration } from "./BaseEnum";
import { record } from "./BaseModel";
import type { ValueOf } from "./fieldTypes";

/** Built at every change between foreground and background. */
export class AppState extends record("AppState", () => ({
  inForeground: Boolean,
  /** "active", "inactive" or "background". */
  currentState: String,
})) {}

/** A link that the host hands over. */
export class ApplicationDeepLinking extends record("ApplicationDeepLinking", () => ({
  url: String,
  /** Kind of push message, when the link came with one. */
  eventType: String,
  /** "push" for the link of a push message. */
  deepLinkingType: String,
})) {}

/** The push message that started the app. */
export class ApplicationPushNotification extends record("ApplicationPushNotification", () => ({
  url: String,
  eventType: String,
})) {}

export class ApplicationSpotlightSearch extends record("ApplicationSpotlightSearch", () => ({
  url: String,
})) {}

export class Application3DTouch extends record("Application3DTouch", () => ({
  url: String,
})) {}

/** What a web address stands for: a path of the app, or a web address again. */
export class UrlGet extends record("UrlGet", () => ({
  url: String,
})) {}

export const Identifier = enumeration("Identifier", [
  "NOTIFICATION_CENTER",
  "ABUSE",
  "CONVERSATION",
  "INBOX",
  "WHOLIKESYOU",
  "GIFTS",
  "MATCHES",
  "WHOYOULIKE",
  "MESSAGEBOMB",
  "YOURPROFILE_QA",
  "ANSWERQUESTION",
  "SETTINGS",
  "STICKERS",
  "THEIRPROFILE_QA",
  "VISITORS_PAYWALL",
  "RECENT_VISITORS",
  "FILTERED_OUT_VISITORS",
  "SEGMENTVIRALITY_EMAIL",
  "SEGMENTVIRALITY_SMS",
  "EXPLORE",
  "ACTIVITYCENTER_LIKES",
  "ACTIVITYCENTER_VIEWS",
  "ACTIVITYCENTER_MORE",
  "PHOTO_PICKER",
  "ACTIVITY_CENTER",
  "YOURPROFILE",
  "THEIRPROFILE_FRIENDS",
]);
export type Identifier = ValueOf<typeof Identifier>;

export class UIUpdate extends record("UIUpdate", () => ({
  identifier: Identifier,
  isVisible: Boolean,
})) {}
