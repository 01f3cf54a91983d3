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

/** Whether a like is a match, the answer of the server tells. */
type Decision = Exclude<MemberDecision["action"], "MATCH">;

const { withRelation } = PersonRelationHelper;

interface Effect {
  /** What is about the same goes out one after the other. */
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

/** What the member has decided about others, by their user id: to be laid over what they are to each other. */
export const decisions = (): Changes<number, Relation> => ofSession().relations;

/** A copy of another member as it is by now; `asked`: what `decisions().now` was when it was asked for. */
export function asDecided(person: Person, asked: number): Person {
  const relation = person.details?.relation ?? [];
  return withRelation(person, decisions().over(person.userid ?? 0, relation, asked));
}

/** The profile, the lists and the conversation would still show how things stood before. */
async function dropStale(userId: number, action: Decision): Promise<void> {
  const { whoYouLike, matches, likes, views, more } = ActivityCache;
  const dropped = Promise.all([
    PersonCache.of(userId).delete(),
    // Whoever likes the member waits for an answer in the last one.
    ...[whoYouLike, matches, likes].map((list) => list.delete()),
    // One like less for today.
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
 * For what the member has decided about another, wherever they did, once the server has taken it: nothing
 * that is stored tells otherwise any more, and every page hears of it. `relation` is what the server
 * answers that the two are to each other now.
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
 * For a like of somebody who likes the member, where the answer doesn't tell what the two are now. Copies that
 * know nothing of the other like would show only the member's own.
 */
export const noteMatch = (userId: number): void => decisions().note(userId, afterMatch);

/**
 * For a press: what it decides shows at once on every page, and no longer when the server hasn't taken it.
 * Votes on somebody wait for each other, but nobody who blocks them waits for a like at the paywall. `send`
 * makes the call, which notes the decision.
 */
export async function decide<Answer>(
  userId: number,
  action: Decision,
  send: () => Promise<Answer>,
): Promise<Answer> {
  const { session, turns, relations } = ofSession();
  const { about, change } = EFFECTS[action];
  // A super-like shows once it is paid.
  const end = action === "SUPERLIKE" ? null : relations.show(userId, change);
  try {
    return await turns.take(`${about} ${userId}`, async () => {
      // Or it would go out from the account of whoever has signed in since.
      session.check();
      return send();
    });
  } finally {
    end?.();
  }
}
