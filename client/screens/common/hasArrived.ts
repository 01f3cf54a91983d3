import { ConversationController } from "../../controllers";
import type { ConversationMessage } from "../../model/conversations";
import { optionsOf } from "../../model/noticeOptions";

/** The dates of messages are whole seconds. */
const SECOND_MS = 1000;

/** How a thing is recognised in the conversation with another member. */
export interface Arrival {
  /** The other member. */
  readonly userId: number;
  /** When it first went out, in milliseconds, by the server's clock. */
  readonly since: number;
  readonly isMeant: (
    options: ReturnType<typeof optionsOf>,
    message: ConversationMessage,
  ) => boolean;
}

/** Those of the messages that may be it. */
export const arrivalsIn = (
  messages: readonly ConversationMessage[] | null | undefined,
  { userId, since, isMeant }: Arrival,
): readonly ConversationMessage[] =>
  (messages ?? []).filter(
    (message) =>
      message.fromId !== userId &&
      Number(message.date) * SECOND_MS > since - SECOND_MS &&
      isMeant(optionsOf(message), message),
  );

/**
 * Whether something of the member's own has arrived in a conversation. Asked after a failed call, of
 * which only the answer may have been lost. Fails when the conversation can't be read.
 */
export async function hasArrived(arrival: Arrival): Promise<boolean> {
  const { userId } = arrival;
  const conversation = await ConversationController.getConversation(userId, undefined, true);
  return arrivalsIn(conversation?.messages, arrival).length > 0;
}
