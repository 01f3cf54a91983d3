import { EventHandler } from "../../core/EventHandler";
import { unsentIn } from "./UnsentCache";
import { UnsentTexts } from "./UnsentTexts";

const timesGone = new Map<number, number>();

/**
 * Conversations that the member has deleted, or turned their back on. Whatever the app still holds of one
 * from before that must not show again: it remembers the count from when it began.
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
