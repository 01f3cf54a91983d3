import { record } from "./BaseModel";
import { listOf, untyped } from "./fieldTypes";
import { ListPerson } from "./members";
import { Promo } from "./promos";
import { Rule, RuleDefinition } from "./rules";

/** What stands at the right of an entry. */
export class ActivityActionContent extends record("ActivityActionContent", () => ({
  /** "NONE", "THUMB", "BUTTON", "ICON" or "THUMB_OVERLAY". */
  type: String,
  /** Depends on `type`: the address of a picture, a label or the name of an icon. */
  value: String,
  overlayValue: String,
  /** As `action` of `ActivityItem`. */
  action: String,
})) {}

export class ActivityMetadata extends record("ActivityMetadata", () => ({
  photoID: Number,
  questionId: Number,
  isLikeFlow: Boolean,
})) {}

export class ActivityItem extends record("ActivityItem", () => ({
  avatarUrl: String,
  userId: Number,
  read: Boolean,
  isSuperLike: Boolean,
  displayTime: Boolean,
  /** What a press does, such as "GOTO_THEIRPROFILE", "GOTO_CONVERSATION" or "HANDLEYES". */
  action: String,
  /** Contains markup. */
  title: String,
  /** Contains markup. */
  body: String,
  activityId: String,
  countryIso: String,
  isOnline: Boolean,
  /** Unix seconds. */
  dateadd: Number,
  actionContent: ActivityActionContent,
  metadata: ActivityMetadata,
  /** "LOADING" and "ERROR" are rows that the list adds itself. */
  type: String,
  allowYesAction: Boolean,
  allowNoAction: Boolean,
})) {}

export class ActivityCategory extends record("ActivityCategory", () => ({
  /** "none" has no header. */
  category: String,
  /** The header, as the server words it. */
  translation: String,
  data: listOf(ActivityItem),
})) {}

/** One page of the views, the likes or the other activity. */
export class Activity extends record("Activity", () => ({
  /** To be sent along when asking for further pages or for news. */
  timestamp: Number,
  start: Number,
  limit: Number,
  resultCount: Number,
  data: listOf(ActivityCategory),
})) {}

export class ActivityUpdate extends record("ActivityUpdate", () => ({
  hasUpdate: Boolean,
  /** The new first page. */
  data: Activity,
})) {}

export class ActivityActionResponse extends record("ActivityActionResponse", () => ({
  success: Boolean,
  /** Shown to the member when not empty. */
  feedback: String,
})) {}

export class ActivityCenterVisitorsPlaywallInfoModel extends record(
  "ActivityCenterVisitorsPlaywallInfoModel",
  () => ({
    visitorTotalCount: Number,
    unlockCount: Number,
    rule: Rule,
    ruleDefinition: RuleDefinition,
  }),
) {}

export class LikewallInfo extends record("LikewallInfo", () => ({
  rule: Rule,
  ruleDefinition: RuleDefinition,
})) {}

export class VisitorsPlaywallInfo extends record("VisitorsPlaywallInfo", () => ({
  visitorTotalCount: Number,
  unlockCount: Number,
  rule: untyped(),
  ruleMapping: untyped(),
})) {}

export class NotificationCenterItem extends record("NotificationCenterItem", () => ({
  uid: String,
  notificationId: String,
  fromId: String,
  toId: String,
  type: String,
  state: String,
  dateAdd: String,
  timestampAdd: String,
  timestamp: String,
  metadata: String,
  source: String,
  isInFilter: Boolean,
  fromUserBlurredFirstName: String,
  isFromUserMale: Boolean,
  avatarPhotoId: String,
  hasAvatar: Boolean,
  canSeeLikes: Boolean,
  canSeeVisitors: Boolean,
  hasLikedPhoto: Boolean,
  likedPhotoUrl: String,
  isRead: Boolean,
  visitorCount: Number,
  questionId: String,
  expiringDays: Number,
  promotionId: Number,
  matchExpiringTimestamp: String,
  isExpiredMatch: Boolean,
  isExpiringMatch: Boolean,
  toUserApi: ListPerson,
  fromUserApi: ListPerson,
  toUser: ListPerson,
  fromUser: ListPerson,
  visitor: ListPerson,
})) {}

export class NotificationCenterItems extends record("NotificationCenterItems", () => ({
  promos: listOf(Promo),
  notifications: listOf(NotificationCenterItem),
})) {}
