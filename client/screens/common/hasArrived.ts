import { ConversationController } from "../../controllers";
import type { ConversationMessage } from "../../model/conversations";
import { optionsOf } from "../../model/noticeOptions";

/** The dates of messages are whole seconds. */
const SECOND_MS = 1000;

/**
 * Whether a message of the member's own that `isMeant` recognises has arrived in a conversation.
 * Asked after a failed call, of which only the answer may have been lost. `since` is in
 * milliseconds, by the server's clock. Fails when the conversation can't be read.
 */
export async function hasArrived(
  threadId: number,
  since: number,
  isMeant: (options: ReturnType<typeof optionsOf>, message: ConversationMessage) => boolean,
): Promise<boolean> {
  const conversation = await ConversationController.getConversation(threadId, undefined, true);
  return (conversation?.messages ?? []).some(
    (message) =>
      message.fromId !== threadId &&
      Number(message.date) * SECOND_MS > since - SECOND_MS &&
      isMeant(optionsOf(message), message),
  );
}
