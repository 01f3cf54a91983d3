import { enumeration } from "./BaseEnum";
import { record } from "./BaseModel";
import { OrnuXSell, XSell } from "./crossSells";
import { listOf, type ValueOf } from "./fieldTypes";
import { LiveStream } from "./liveStreams";
import { Person } from "./members";
import { Photo } from "./photos";
import { Location } from "./profiles";
import { Rule } from "./rules";

// What the explore screen shows and asks for.

/** The offer of a smart match. */
export class VirirEriva extends record("VirirEriva", () => ({
  expired: Boolean,
  expiryDate: String,
  votedYes: Boolean,
  votedNo: Boolean,
  requestedUserExpired: Boolean,
  requestedUser: Person,
})) {}

/** One card: a member, or what `liveStream`, `virirEriva`, `xSell` or `ornuXsell` makes of it. */
export class Story extends record("Story", () => ({
  /** Goes back to the server with every answer to the card. */
  identifier: String,
  userId: Number,
  name: String,
  subTitle: String,
  avatarUrl: String,
  imageUrl: String,
  imageId: Number,
  imageWidth: Number,
  imageHeight: Number,
  descriptionText: String,
  portrait: Boolean,
  virirEriva: VirirEriva,
  isMale: Boolean,
  premium: Boolean,
  premiumVip: Boolean,
  photos: listOf(Photo),
  location: Location,
  liveStream: LiveStream,
  /** Tokens as in `PersonDetail`. */
  relation: listOf(String),
  rules: listOf(Rule),
  ornuXsell: OrnuXSell,
  xSell: XSell,
})) {}

export class ExplorePersonVoteAttempt extends record("ExplorePersonVoteAttempt", () => ({
  success: Boolean,
  /** Set on the device when the server refuses for want of likes. */
  likeLimitReached: Boolean,
})) {}

/** How many votes unlock a feature. */
export class ExploreUnlockTriggers extends record("ExploreUnlockTriggers", () => ({
  /** Unless it is true, the other fields mean nothing. */
  applyLogic: Boolean,
  isLocked: Boolean,
  locked: String,
  justUnlocked: String,
  lockActive: Boolean,
  votesDone: Number,
  votesNeeded: Number,
  votesNecessaryToUnlock: Number,
})) {}

export class ExploreOpenProfileResponse extends record("ExploreOpenProfileResponse", () => ({
  hasLiked: Boolean,
  hasMatched: Boolean,
  hasDisliked: Boolean,
})) {}

/** A hashtag, without its mark. */
export class InstagramTag extends record("InstagramTag", () => ({
  id: String,
  tag: String,
  /** Number of posts that carry it. */
  popularity: Number,
})) {}

export const CameraType = enumeration("CameraType", ["CAMERATYPE_BACK", "CAMERATYPE_FRONT"]);
export type CameraType = ValueOf<typeof CameraType>;

export class CameraTypeResponse extends record("CameraTypeResponse", () => ({
  defaultType: CameraType,
})) {}

export class CameraOutput extends record("CameraOutput", () => ({
  path: String,
})) {}

export class Game extends record("Game", () => ({
  gameId: Number,
})) {}
