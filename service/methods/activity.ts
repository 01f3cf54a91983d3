/*
 * Answers the client's calls about activity lists, likes and matches. A list name that the client
 * sends is checked against the known ones before the world is asked, and what comes back is turned
 * into client records. Yes and no share one path: the entry is looked up, an action runs on it,
 * and only a successful result marks it as answered. State lives in the world, so nothing is kept
 * here between calls.
 */
import { activityRecord } from "../answers/activity";
import { personRecord } from "../answers/people";
import { ok } from "../answers/results";
import { type Methods, method } from "../api/method";
import { refuse } from "../api/refusal";
import type * as Records from "../records";
import type { ActivityEntry } from "../world/Activity";
import type { Account, ActivityList } from "../world/members";
import type { World } from "../world/World";

/**
 * Typed as plain strings so that `includes` accepts whatever the client sent, while `satisfies`
 * still makes the compiler reject a name that is no `ActivityList`. The compiler doesn't notice a
 * list that is left out here.
 */
const lists: readonly string[] = [
  "ACTIVITY_LIKES",
  "ACTIVITY_VIEWS",
  "ACTIVITY_MORE",
] satisfies ActivityList[];

const isList = (type: string): type is ActivityList => lists.includes(type);
const listOf = (type: string): ActivityList => (isList(type) ? type : refuse(400, "No such list"));

const page = { start: "number", limit: "number" } as const;

const getList = (list: ActivityList) =>
  method({ ...page, timestamp: "number" }, ({ world, me, params }) =>
    activityRecord(world, me, list, params),
  );

const done = (feedback = ""): Records.ActivityActionResponse => ({ success: true, feedback });

/**
 * A like that isn't accepted gives `success: false`, which keeps the entry in its list for another
 * try. The match is looked up only after the like has gone in, since that like may be what
 * completes it.
 */
function likeBack(world: World, me: Account, { from }: ActivityEntry) {
  if (!world.relations.like(me, from)) {
    return { success: false, feedback: "You have no likes left today. New ones arrive tomorrow." };
  }
  return world.relations.isMatch(me, from)
    ? done(`You and ${from.firstName} like each other!`)
    : done(`You like ${from.firstName}.`);
}

/**
 * Likes and views are liked back, and a request for private photos opens them to the sender. Other
 * kinds have nothing to carry out, but still succeed with empty feedback and so count as answered.
 */
function sayYes(world: World, me: Account, entry: ActivityEntry) {
  if (entry.kind === "like" || entry.kind === "view") {
    return likeBack(world, me, entry);
  }
  if (entry.kind !== "askprivate") {
    return done();
  }
  world.gestures.showPrivatePhotos(me, entry.from);
  return done(`${entry.from.firstName} can see your private photos now.`);
}

/**
 * Only a like is turned into a dislike. A no to a view or a photo request just marks the entry as
 * answered.
 */
function sayNo(world: World, me: Account, { kind, from }: ActivityEntry) {
  if (kind === "like") {
    world.relations.dislike(me, from);
  }
  return done();
}

/** Answers an entry, which then leaves its list; one that couldn't be answered stays. */
const answer = (act: (world: World, me: Account, entry: ActivityEntry) => { success?: boolean }) =>
  method({ type: "text", activityId: "text" }, ({ world, me, params }) => {
    const entry = world.activity.find(me, listOf(params.type), params.activityId);
    if (!entry) {
      return { success: false, feedback: "" };
    }
    const result = act(world, me, entry);
    if (result.success) {
      world.activity.markAnswered(me, entry);
    }
    return result;
  });

export const activityMethods: Methods = {
  "Activitycenter.getlikes": getList("ACTIVITY_LIKES"),
  "Activitycenter.getviews": getList("ACTIVITY_VIEWS"),
  "Activitycenter.getmore": getList("ACTIVITY_MORE"),

  "Activitycenter.hasNewActivity": method(
    { type: "text", limit: "number", timestamp: "number" },
    ({ world, me, params: { type, limit, timestamp } }): Records.ActivityUpdate => {
      const list = listOf(type);
      if (!world.activity.hasNews(me, list, timestamp)) {
        return { hasUpdate: false };
      }
      // The client's timestamp only decides whether there is news. The data is then asked for from
      // start 0 with timestamp 0.
      return {
        hasUpdate: true,
        data: activityRecord(world, me, list, { start: 0, limit, timestamp: 0 }),
      };
    },
  ),

  "Activitycenter.setAsRead": method(
    { type: "text", activityId: "text" },
    ({ world, me, params }) => {
      const entry = world.activity.find(me, listOf(params.type), params.activityId);
      if (entry) {
        world.activity.markRead(me, entry);
      }
      return ok;
    },
  ),

  "Activitycenter.setLastSeen": method({ type: "text" }, ({ world, me, params }) => {
    world.activity.markSeen(me, listOf(params.type));
    return ok;
  }),

  "Activitycenter.handleYesAction": answer(sayYes),

  "Activitycenter.handleNoAction": answer(sayNo),

  "Matches.ilike": method(page, ({ world, me, params: { start, limit } }) =>
    world.relations
      .liked(me)
      .slice(start, start + limit)
      .map((other) => personRecord(world, me, other)),
  ),

  "Matches.mymatches": method(
    page,
    ({ world, me, params: { start, limit } }): Records.MatchesCollection => {
      const matches = world.relations.matches(me);
      // Filtering comes before slicing, so `start` and `limit` count within each group: start 0
      // and limit 30 can give 30 active and 30 expiring matches. An expiry of 0 means active.
      const page = (isExpiring: boolean) =>
        matches
          .filter((other) => world.relations.expiryOf(me, other) > 0 === isExpiring)
          .slice(start, start + limit)
          .map((other) => personRecord(world, me, other));
      return { active: page(false), expiring: page(true) };
    },
  ),
};
