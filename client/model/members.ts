import { enumeration } from "./BaseEnum";
import { record } from "./BaseModel";
import { XSellFrame } from "./crossSells";
import { listOf, type ValueOf } from "./fieldTypes";
import { Photo, PhotoCollection } from "./photos";
import { Filter, Gender, Location, MatchQuestions, ProfileDetails, Verified } from "./profiles";
import { Rule } from "./rules";

export const AccountState = enumeration("AccountState", [
  "ACTIVE",
  "FROZEN",
  "SOFTBLOCKED",
  "SOFTREGISTERED",
]);
export type AccountState = ValueOf<typeof AccountState>;

export class UserDetail extends record("UserDetail", () => ({
  canBeInterestedIn: Boolean,
  canContact: Boolean,
  relation: listOf(String),
  conversationExists: Boolean,
  unreadMessageCount: Number,
  hasAskedMoreInformation: Boolean,
  isToUserPopular: Boolean,
  canInteract: Boolean,
  canVisit: Boolean,
  canChat: Boolean,
  canLike: Boolean,
  areFriends: Boolean,
  isToUserInSpotlight: Boolean,
  isGenderMatchFromUser: Boolean,
  isGenderMatchToUser: Boolean,
  hasFromUserReachedConversationLimit: Boolean,
  hasAskedVerification: Boolean,
  responsiveness: Number,
  avgresponsetime: String,
  isLocationMatch: Boolean,
  isAgeMatch: Boolean,
  isGenderMatch: Boolean,
  matchQuestions: MatchQuestions,
})) {}

/** The signed-in member. */
export class User extends record("User", () => ({
  userid: Number,
  birthdate: String,
  age: Number,
  firstName: String,
  /** "MALE" or "FEMALE". */
  gender: String,
  relationshipStatus: String,
  isOnline: Boolean,
  isHelpdesk: Boolean,
  firstinsearch: Boolean,
  isnew: Boolean,
  isPremium: Boolean,
  avatar: Photo,
  location: Location,
  photos: PhotoCollection,
  details: UserDetail,
  filter: Filter,
  verified: Verified,
  profileDetails: ProfileDetails,
  rules: listOf(Rule),
  questionsAnsweredCount: Number,
  /** Percent. */
  highestMatchPossible: Number,
  videoBioAnswerCount: Number,
  orientation: String,
  boostEndDate: String,
})) {}

export class PersonDetail extends record("PersonDetail", () => ({
  canBeInterestedIn: Boolean,
  canContact: Boolean,
  hasBeenReported: Boolean,
  /**
   * Tokens: "match", "ivoteyes", "ivoteno", "isuperlike" and "blocked" for what the signed-in
   * member did, "othervoteyes" and "othersuperlike" for what this one did.
   */
  relation: listOf(String),
  conversationExists: Boolean,
  hasRealConversation: Boolean,
  fromUserBlockedToUser: Boolean,
  toUserBlockedFromUser: Boolean,
  unreadMessageCount: Number,
  hasAskedMoreInformation: Boolean,
  isToUserPopular: Boolean,
  canInteract: Boolean,
  canVisit: Boolean,
  canChat: Boolean,
  canLike: Boolean,
  areFriends: Boolean,
  isToUserInSpotlight: Boolean,
  isGenderMatchFromUser: Boolean,
  isGenderMatchToUser: Boolean,
  hasFromUserReachedConversationLimit: Boolean,
  hasAskedVerification: Boolean,
  responsiveness: Number,
  avgresponsetime: String,
  isLocationMatch: Boolean,
  isAgeMatch: Boolean,
  isGenderMatch: Boolean,
  matchQuestions: MatchQuestions,
})) {}

/** Another member, as the signed-in one sees them. */
export class Person extends record("Person", () => ({
  /** Also names the conversation with the member. */
  userid: Number,
  birthdate: String,
  age: Number,
  firstName: String,
  /** "MALE" or "FEMALE". */
  gender: String,
  relationshipStatus: String,
  isOnline: Boolean,
  isHelpdesk: Boolean,
  newUser: Boolean,
  firstinsearch: Boolean,
  hasConversation: Boolean,
  hasRealConversation: Boolean,
  islike: Boolean,
  isSuperLike: Boolean,
  hasSuperLikedMe: Boolean,
  ismatch: Boolean,
  haslikedme: Boolean,
  mobileApp: Boolean,
  isnew: Boolean,
  isboost: Boolean,
  avatar: Photo,
  location: Location,
  /** Percent. */
  matchscore: Number,
  activityTrigger: String,
  /** Unix seconds at which the match runs out; 0 when it stays. */
  expiresdate: Number,
  photos: PhotoCollection,
  details: PersonDetail,
  filter: Filter,
  verified: Verified,
  profileDetails: ProfileDetails,
  /** Not on a cached person, whose rules are cached on their own. */
  rules: listOf(Rule),
  /** 1 to date, 2 to chat, 3 to make friends. */
  hereTo: Number,
  ispremium: Boolean,
  ispremiumvip: Boolean,
  videoBioAnswerCount: Number,
  xSellFrame: XSellFrame,
})) {}

/** A member as a row of a list. */
export class ListPerson extends record("ListPerson", () => ({
  birthdate: String,
  age: Number,
  firstName: String,
  gender: Gender,
  userId: Number,
  spotlightId: Number,
  matchScore: Number,
  expiresDate: Number,
  locationName: String,
  jobName: String,
  activityTrigger: String,
  rules: listOf(Rule),
  relationshipStatus: String,
  avatarUrl: String,
  avatarBlurUrl: String,
  avatarBlurUrlLarge: String,
  numberOfPhotos: Number,
  numberOfVideos: Number,
  isOnline: Boolean,
  isFirstInSearch: Boolean,
  isBoost: Boolean,
  isLike: Boolean,
  isMatch: Boolean,
  isNew: Boolean,
  isRecommended: Boolean,
  isMobileApp: Boolean,
  isAnonymous: Boolean,
  isVerified: Boolean,
  isHelpdesk: Boolean,
  hasAskedReveal: Boolean,
})) {}

export class PersonVoteAttempt extends record("PersonVoteAttempt", () => ({
  success: Boolean,
  /** "YES" or "NO". */
  vote: String,
  /** Tokens as in `PersonDetail`. */
  relation: listOf(String),
  creditsremaining: Number,
  /** Set on the device when the server refuses for want of likes. */
  likeLimitReached: Boolean,
  nextPerson: Person,
})) {}

/** The answer to blocking and to unblocking. */
export class BlockAttempt extends record("BlockAttempt", () => ({
  success: Boolean,
  relation: listOf(String),
  userid: Number,
})) {}

export class ReportAbuseResponse extends record("ReportAbuseResponse", () => ({
  userid: Number,
  success: Boolean,
  relation: listOf(String),
})) {}

export class OpenProfileResponse extends record("OpenProfileResponse", () => ({
  hasLiked: Boolean,
  hasDisliked: Boolean,
  hasMatched: Boolean,
  hasHidden: Boolean,
  hasUnhidden: Boolean,
  hasBlocked: Boolean,
  hasUnblocked: Boolean,
})) {}

/** From where the profile of a member was opened. */
export const VisitSource = enumeration("VisitSource", [
  "VS_SPOTLIGHT",
  "VS_DISCOVER",
  "VS_EXPLORE",
  "VS_MATCHES",
  "VS_WHOLIKESYOU",
  "VS_SEARCH_V_ALL",
  "VS_SEARCH_V_NEW",
  "VS_SEARCH_V_ONLINE",
  "VS_SEARCH_V_HOTTEST",
  "VS_CONVERSATION",
  "VS_VISITORS",
  "VS_ACTIVITYCENTER_MORE",
  "VS_INVITE",
  "VS_WHOYOULIKE",
  "VS_QA",
]);
export type VisitSource = ValueOf<typeof VisitSource>;

/** Whether moderation keeps the member from chatting. */
export class Timeout extends record("Timeout", () => ({
  /** "warning", "block" or "permanent". */
  type: String,
  hoursblocked: Number,
  show: Boolean,
  timeleft: Number,
  /** Unix seconds. */
  endTime: Number,
  helpdeskurl: String,
})) {}
