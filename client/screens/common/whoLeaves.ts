import type { MemberDecision } from "../../core/AppEvents";
import { EventHandler } from "../../core/EventHandler";

type Decisions = readonly MemberDecision["action"][];

const OUT_OF_SIGHT: Decisions = ["BLOCK", "HIDE"];
const NO: Decisions = [...OUT_OF_SIGHT, "DISLIKE"];

/** What takes somebody off a list of people. */
const ENDS = {
  yourLikes: NO,
  matches: NO,
  /** They wait for an answer, whatever it is. */
  likes: [...NO, "LIKE", "SUPERLIKE", "MATCH"],
  /** A vote doesn't undo the visit. */
  visitors: OUT_OF_SIGHT,
  otherActivity: OUT_OF_SIGHT,
  search: OUT_OF_SIGHT,
  spotlight: OUT_OF_SIGHT,
} satisfies { readonly [list: string]: Decisions };

/** Tells who leaves a list by what the member decides about them, on whatever page. Returns what ends it. */
export function whoLeaves(list: keyof typeof ENDS, leave: (userId: number) => void): () => void {
  const ends: Decisions = ENDS[list];
  return EventHandler.addListener("MEMBER_DECISION", (decision) => {
    if (decision && ends.includes(decision.action)) {
      leave(decision.userId);
    }
  });
}
