import type { MemberDecision } from "../../core/AppEvents";
import { EventHandler } from "../../core/EventHandler";
import { ActivityCache } from "../cache/ActivityCache";
import { dropThreads } from "../cache/dropThreads";
import { goneThreads } from "../cache/goneThreads";
import { PersonCache } from "../cache/PersonCache";
import { RuleCache } from "../cache/RuleCache";

/** Whether a like is a match, the answer of the server tells. */
type Decision = Exclude<MemberDecision["action"], "MATCH">;

const VOTES: readonly Decision[] = ["LIKE", "SUPERLIKE", "DISLIKE"];

/** The profile, the lists and the conversation would still show how things stood before. */
async function dropStale(userId: number, action: Decision): Promise<void> {
  const { whoYouLike, matches, likes, views } = ActivityCache;
  const dropped = Promise.all([
    PersonCache.of(userId).delete(),
    // Whoever likes the member waits for an answer in the last one.
    ...[whoYouLike, matches, likes].map((list) => list.delete()),
    // One like less for today.
    action === "LIKE" && RuleCache.own.delete(),
    ...(VOTES.includes(action) ? [] : [views.delete(), dropThreads([userId])]),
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
  relation?: readonly string[] | null,
): Promise<void> {
  const dropped = dropStale(userId, action);
  const isMatch = action === "LIKE" && relation?.includes("match");
  try {
    EventHandler.emit("MEMBER_DECISION", { userId, action: isMatch ? "MATCH" : action });
  } catch {
    // The event bus has logged it. What the server has taken must not look like a failure.
  }
  await dropped;
}
