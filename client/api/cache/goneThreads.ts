import { EventHandler } from "../../core/EventHandler";
import { unsentIn } from "./UnsentCache";
import { UnsentTexts } from "./UnsentTexts";

const timesGone = new Map<number, number>();

/**
 * Counts how often the member has deleted or turned down a conversation. Whatever keeps a copy of
 * one also keeps its count: if that has grown, the copy must not show again.
 */
export const goneThreads = {
  note(threadids: readonly number[]): void {
    for (const threadid of threadids) {
      timesGone.set(threadid, goneThreads.count(threadid) + 1);
      new UnsentTexts().deleteAll(unsentIn(threadid));
      const response = { action: "DELETE_CONVERSATION" } as const;
      EventHandler.emit("CONVERSATION_CHANGE", { threadId: threadid, response });
    }
  },
  count: (threadid: number): number => timesGone.get(threadid) ?? 0,
};
