import { enumeration } from "./BaseEnum";
import { record } from "./BaseModel";
import type { ValueOf } from "./fieldTypes";
import { Person } from "./members";

export class LiveStream extends record("LiveStream", () => ({
  viewers: Number,
  shares: Number,
  /** Address of the live room. */
  ws: String,
  shareEnabled: Boolean,
  shareUrl: String,
  shareDescription: String,
  isBroadCasting: Boolean,
})) {}

/** The details of something that happened in a live room. Each kind of news has some of them. */
export class LiveRoomNews extends record("LiveRoomNews", () => ({
  message: String,
  /** The member who did it. */
  user: Person,
  /** How many watch now. */
  viewers: Number,
  /** The streamer whom the moderators removed. */
  uid: Number,
})) {}

export class ExploreStartLiveStreamResponse extends record(
  "ExploreStartLiveStreamResponse",
  () => ({
    success: Boolean,
    /** Address of the live room. */
    ws: String,
    shareEnabled: Boolean,
    shareUrl: String,
    shareDescription: String,
  }),
) {}

export const LiveMeConsent = enumeration("LiveMeConsent", [
  "LIVEME_CONSENT_UNKNOWN",
  "LIVEME_CONSENT_WAITING",
  "LIVEME_CONSENT_DENIED",
  "LIVEME_CONSENT_GRANTED",
]);
export type LiveMeConsent = ValueOf<typeof LiveMeConsent>;

export class LiveMeToken extends record("LiveMeToken", () => ({
  token: String,
  /** Names the member to the partner. */
  openId: String,
  userId: String,
  success: Boolean,
})) {}

export class LiveMeConsentData extends record("LiveMeConsentData", () => ({
  videoUrl: String,
})) {}

export class LiveMeStartPage extends record("LiveMeStartPage", () => ({
  startPage: String,
})) {}

export class LiveMeIsBlocked extends record("LiveMeIsBlocked", () => ({
  /** The member is blocked. */
  show: Boolean,
  blockType: Number,
  reason: String,
  openId: String,
})) {}

export class LiveMeShareData extends record("LiveMeShareData", () => ({
  message: String,
  subject: String,
  link: String,
})) {}

export class LiveMeSpotlightPerson extends record("LiveMeSpotlightPerson", () => ({
  avatarUrl: String,
  name: String,
  videoId: String,
  userId: String,
  title: String,
  gender: Number,
})) {}

export class LiveMeDataTrackFollow extends record("LiveMeDataTrackFollow", () => ({
  isFollow: Boolean,
  gender: Number,
  age: Number,
})) {}

export class LiveMeDataTrackSendGift extends record("LiveMeDataTrackSendGift", () => ({
  giftId: String,
  giftPrice: String,
})) {}

export class LiveMeDataTrackWatchLive extends record("LiveMeDataTrackWatchLive", () => ({
  videoId: String,
  nickname: String,
  gender: Number,
  age: Number,
})) {}
