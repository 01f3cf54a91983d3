/*
 * Adds up the numbers for the app's badges from the inbox and the three activity lists.
 */
import type * as Records from "../records";
import type { Account } from "../world/members";
import type { World } from "../world/World";

/** Badges and totals, counted anew each time so that they always fit the lists. */
export function countersRecord(world: World, me: Account): Records.Counters {
  // This counts conversations, not messages: three unread messages from one member add 1.
  const inboxBadge = world.threads
    .inbox(me)
    .filter((other) => world.threads.unread(me, other) > 0).length;
  const likesTab = world.activity.countNew(me, "ACTIVITY_LIKES");
  const viewsTab = world.activity.countNew(me, "ACTIVITY_VIEWS");
  const moreTab = world.activity.countNew(me, "ACTIVITY_MORE");
  // With 2 unread conversations and 1, 3 and 0 new entries in the lists, this badge is 4 and the
  // app's badge 6.
  const notificationCenterBadge = likesTab + viewsTab + moreTab;
  return {
    appBadgeCounter: inboxBadge + notificationCenterBadge,
    discoverBadge: 0,
    inboxBadge,
    notificationCenterBadge,
    profileBadge: 0,
    likesTab,
    viewsTab,
    moreTab,
    likesMeTotal: world.activity.list(me, "ACTIVITY_LIKES").length,
    visitorTotal: world.activity.list(me, "ACTIVITY_VIEWS").length,
  };
}
