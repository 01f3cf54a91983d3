import type { MemberDecision } from "../../core/AppEvents";
import { EventHandler } from "../../core/EventHandler";

type Decisions = readonly MemberDecision["action"][];

const OUT_OF_SIGHT: Decisions = ["BLOCK", "HIDE"];
const NO: Decisions = [...OUT_OF_SIGHT, "DISLIKE"];

/** The decisions about somebody that remove them from a list of people. */
const REMOVED_BY = {
  yourLikes: NO,
  matches: NO,
  /** These people wait for the member's answer: any answer removes them. */
  likes: [...NO, "LIKE", "SUPERLIKE", "MATCH"],
  /** Somebody has visited the member, whether that member likes them or not. */
  visitors: OUT_OF_SIGHT,
  otherActivity: OUT_OF_SIGHT,
  spotlight: OUT_OF_SIGHT,
} satisfies { readonly [list: string]: Decisions };

/**
 * Calls `remove` whenever the member decides something about somebody, on any page, that removes
 * them from the list. Returns what ends that.
 */
export function onRemovedFrom(
  list: keyof typeof REMOVED_BY,
  remove: (userId: number) => void,
): () => void {
  const decisions: Decisions = REMOVED_BY[list];
  return EventHandler.addListener("MEMBER_DECISION", (decision) => {
    if (decision && decisions.includes(decision.action)) {
      remove(decision.userId);
    }
  });
}
