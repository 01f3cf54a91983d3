import { ConversationController } from "../../controllers";
import type { ConversationMessage } from "../../model/conversations";
import { optionsOf } from "../../model/noticeOptions";

/** The server tells its time in whole seconds. */
const SECOND_MS = 1000;

/**
 * Whether something of the member's own has come into a conversation since then, in milliseconds of the
 * server's time: after a failure only the answer may have been lost. Fails when nobody can tell.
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
