/*
 * Declares two records of counts without any logic: one for the badges, tabs and lists of the app,
 * the other with each total both as a number and as formatted text.
 */
import { record } from "./BaseModel";

/**
 * Nothing here derives one field from another, not even a total from its parts: code that lowers
 * `inboxUnread` on the device has to set `inboxBadge` and `appBadgeCounter` itself if they are to
 * follow.
 */
export class Counters extends record("Counters", () => ({
  appBadgeCounter: Number,
  discoverBadge: Number,
  likesBadge: Number,
  likesMeTotal: Number,
  likesMeFilteredOut: Number,
  likesMeNew: Number,
  superLikes: Number,
  likesMeTotalWithoutSuperLikes: Number,
  inboxBadge: Number,
  notificationCenterActivityNew: Number,
  notificationCenterRequestNew: Number,
  notificationCenterBadge: Number,
  profileBadge: Number,
  visitorBadge: Number,
  visitorCenterFilteredOutVisitors: Number,
  visitorCenterRecentVisitors: Number,
  visitorTotal: Number,
  notificationCenterMore: Number,
  filteredOutVisitors: Number,
  inboxNew: Number,
  inboxTotal: Number,
  inboxOnline: Number,
  inboxArchived: Number,
  inboxFilteredOut: Number,
  inboxUnanswered: Number,
  inboxUnread: Number,
  likesTab: Number,
  viewsTab: Number,
  moreTab: Number,
})) {}

/** Totals of one profile. */
export class PersistentCounters extends record("PersistentCounters", () => ({
  likesCount: Number,
  visitorCount: Number,
  matchesCount: Number,
  formattedLikesCount: String,
  formattedVisitorCount: String,
  formattedMatchesCount: String,
})) {}
