/*
 * Emits one MEMBER_DECISION for user 5 per table row, with a listener on each of the six lists,
 * and compares which lists reported a removal.
 */
import type { MemberDecision } from "../../core/AppEvents";
import { EventHandler } from "../../core/EventHandler";
import { onRemovedFrom } from "./onRemovedFrom";

const LISTS = ["yourLikes", "matches", "likes", "visitors", "otherActivity", "spotlight"] as const;

test.each<[action: MemberDecision["action"], lists: readonly string[]]>([
  ["BLOCK", LISTS],
  ["HIDE", LISTS],
  ["DISLIKE", ["yourLikes", "matches", "likes"]],
  ["LIKE", ["likes"]],
  ["MATCH", ["likes"]],
  ["SUPERLIKE", ["likes"]],
  ["UNBLOCK", []],
])("%s takes somebody off %j", (action, expected) => {
  const left: string[] = [];
  const ends = LISTS.map((list) => onRemovedFrom(list, (userId) => left.push(`${userId} ${list}`)));
  EventHandler.emit("MEMBER_DECISION", { userId: 5, action });
  for (const end of ends) {
    end();
  }
  // The order counts too: listeners are added in the order of LISTS, so each row names its lists
  // in that order.
  expect(left).toEqual(expected.map((list) => `5 ${list}`));
});
