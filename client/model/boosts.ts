import { record } from "./BaseModel";
import { listOf } from "./fieldTypes";
import { Person, User } from "./members";
import { GenericBuyAttempt, ProductUpsell } from "./products";

export class BoostBuyAttempt extends record("BoostBuyAttempt", () => ({
  upsell: ProductUpsell,
  /** A `BoostBuyState`. */
  state: Number,
  success: Boolean,
  showedPaywall: Boolean,
  /** Set on the device when the member took the daily offer. */
  dailyBoostBuyAttempt: GenericBuyAttempt,
})) {}

/** Somebody who saw the member during a boost. */
export class BoostUser extends record("BoostUser", () => ({
  /** Address of a picture. */
  avatar: String,
  userId: Number,
})) {}

export class BoostActivityResponse extends record("BoostActivityResponse", () => ({
  fromuserid: String,
  /** "VISITOR", "MESSAGE" or "LIKE". */
  type: String,
  anonymous: Boolean,
  activityid: String,
  read: Boolean,
  /** Unix seconds. */
  dateadd: String,
  user: Person,
  canSeeLikes: Boolean,
  canSeeVisitors: Boolean,
})) {}

/** As `BoostActivityResponse`, but with a list in `user`. */
export class BoostActivity extends record("BoostActivity", () => ({
  fromuserid: String,
  type: String,
  anonymous: Boolean,
  activityid: String,
  read: Boolean,
  dateadd: String,
  user: listOf(User),
  canSeeLikes: Boolean,
  canSeeVisitors: Boolean,
})) {}

export class BoostAssignments extends record("BoostAssignments", () => ({
  isEnabled: Boolean,
  isBoost: Boolean,
  /** Also set on the device when a running boost ends. */
  wasBoost: Boolean,
  credits: Number,
  seenYouCounter: Number,
  /** Unix seconds. */
  endTime: String,
  activities: listOf(BoostActivity),
  users: listOf(BoostUser),
  isPending: Boolean,
})) {}

export class BoostFetchResponse extends record("BoostFetchResponse", () => ({
  isBoost: Boolean,
  seeingMeTotalCounter: Number,
  seeingMeStartCounter: Number,
  /** How many of the members are shown at once, before the rest appear one by one. */
  seeingMeUsersStartCounter: Number,
  /** The members who have appeared since the last call. */
  seeingMeUsers: listOf(BoostUser),
})) {}
