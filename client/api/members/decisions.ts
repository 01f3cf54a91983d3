import type { MemberDecision } from "../../core/AppEvents";
import { Changes } from "../../core/Changes";
import { EventHandler } from "../../core/EventHandler";
import { Turns } from "../../core/Turns";
import type { Person } from "../../model/members";
import { PersonRelationHelper } from "../../model/PersonRelationHelper";
import {
  afterAnswer,
  afterBlock,
  afterDecline,
  afterHide,
  afterLike,
  afterMatch,
  afterSuperLike,
  afterUnblock,
  afterUnhide,
  type Relation,
  type RelationChange,
} from "../../model/relationChanges";
import { ActivityCache } from "../cache/ActivityCache";
import { dropThreads } from "../cache/dropThreads";
import { goneThreads } from "../cache/goneThreads";
import { PersonCache } from "../cache/PersonCache";
import { RuleCache } from "../cache/RuleCache";
import { perSession } from "../perSession";

/** A match isn't the member's decision: the server's answer tells whether a like is one. */
type Decision = Exclude<MemberDecision["action"], "MATCH">;

const { withRelation } = PersonRelationHelper;

interface Effect {
  /** Decisions about the same matter are sent one after the other. */
  readonly about: "vote" | "block" | "hide";
  readonly change: RelationChange;
}

const EFFECTS: { readonly [Action in Decision]: Effect } = {
  LIKE: { about: "vote", change: afterLike },
  SUPERLIKE: { about: "vote", change: afterSuperLike },
  DISLIKE: { about: "vote", change: afterDecline },
  BLOCK: { about: "block", change: afterBlock },
  UNBLOCK: { about: "block", change: afterUnblock },
  HIDE: { about: "hide", change: afterHide },
  UNHIDE: { about: "hide", change: afterUnhide },
};

const ofSession = perSession((session) => ({
  session,
  turns: new Turns(),
  relations: new Changes<number, Relation>(),
}));

/** The member's decisions about others, by user id. `over` lays them over a relation. */
export const decisions = (): Changes<number, Relation> => ofSession().relations;

/**
 * A copy of another member with all decisions since. `asked` is what `decisions().now` was when the
 * copy was asked for.
 */
export function asDecided(person: Person, asked: number): Person {
  const relation = person.details?.relation ?? [];
  return withRelation(person, decisions().over(person.userid ?? 0, relation, asked));
}

/** Drops the stored profile, lists and conversation: they would show how it was before. */
async function dropStale(userId: number, action: Decision): Promise<void> {
  const { whoYouLike, matches, likes, views, more } = ActivityCache;
  const dropped = Promise.all([
    PersonCache.of(userId).delete(),
    // In the last of them, those who like the member wait for an answer.
    ...[whoYouLike, matches, likes].map((list) => list.delete()),
    // The rules know how many likes are left for today.
    action === "LIKE" && RuleCache.own.delete(),
    ...(EFFECTS[action].about === "vote"
      ? []
      : [views.delete(), more.delete(), dropThreads([userId])]),
  ]);
  if (action === "BLOCK" || action === "HIDE") {
    goneThreads.note([userId]);
  }
  await dropped;
}

/**
 * To be called once the server has taken a decision, on whichever page it was made. Drops what is
 * stored from before, and tells every page. `relation` is the server's answer about what the two
 * are to each other now.
 */
export async function noteDecision(
  userId: number,
  action: Decision,
  relation?: Relation | null,
): Promise<void> {
  const dropped = dropStale(userId, action);
  decisions().note(userId, relation ? afterAnswer(relation) : EFFECTS[action].change);
  const isMatch = action === "LIKE" && relation?.includes("match");
  try {
    EventHandler.emit("MEMBER_DECISION", { userId, action: isMatch ? "MATCH" : action });
  } catch {
    // The event bus has logged it. What the server has taken must not look like a failure.
  }
  await dropped;
}

/**
 * For a like of somebody who likes the member, when the answer doesn't tell that it is a match.
 * Copies that don't know of the other's like would show only the member's own.
 */
export const noteMatch = (userId: number): void => decisions().note(userId, afterMatch);

/**
 * Carries out a decision at a press. It shows at once on every page, until the server refuses it.
 * Votes on the same member wait for each other. But a block doesn't wait for a like that may be at
 * the paywall. `send` makes the call, which notes the decision with `noteDecision`.
 */
export async function decide<Answer>(
  userId: number,
  action: Decision,
  send: () => Promise<Answer>,
): Promise<Answer> {
  const { session, turns, relations } = ofSession();
  const { about, change } = EFFECTS[action];
  // A super-like shows only once it is paid.
  const end = action === "SUPERLIKE" ? null : relations.show(userId, change);
  try {
    return await turns.take(`${about} ${userId}`, async () => {
      // After a sign-out it would go out from the next member's account.
      session.check();
      return send();
    });
  } finally {
    end?.();
  }
}
