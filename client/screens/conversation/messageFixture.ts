import { ConversationMessage } from "../../model/conversations";

export const ME = 1;
export const OTHER = 2;

/** For tests: a message of the other member, or with `fromId: ME` one of the member's own. */
export const message = (id: number, fields: Partial<ConversationMessage> = {}) =>
  Object.assign(new ConversationMessage(), {
    messageId: String(id),
    date: String(id),
    message: `text ${id}`,
    fromId: OTHER,
    threadId: OTHER,
    type: "MESSAGE",
    notificationType: 0,
    isPremium: false,
    isPending: false,
    ...fields,
  });

export const mine = (id: number, fields: Partial<ConversationMessage> = {}) =>
  message(id, { fromId: ME, ...fields });
