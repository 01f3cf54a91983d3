import type { ConversationMessage } from "../../../model/conversations";
import { isOwn } from "../messageList";
import { HelpdeskTicketItem } from "./HelpdeskTicketItem";
import { NotificationDispatcher } from "./NotificationDispatcher";
import { TextMessageItem } from "./TextMessageItem";
import type { NoticeProps } from "./ThreadItemProps";

interface Props extends Omit<NoticeProps, "writer"> {
  /** For a message that couldn't be sent. */
  readonly onSendAgain: (message: ConversationMessage) => void;
}

/** One row of a thread: a notice, the help desk's answer, or what a member has written. */
export function ThreadItem({ onSendAgain, ...given }: Props) {
  const { threadItem, person, user, onPressAvatar } = given;
  const { notificationType, type } = threadItem;
  const writer = (isOwn(threadItem) ? user : person)?.firstName ?? undefined;
  if (notificationType) {
    return <NotificationDispatcher {...given} writer={writer} />;
  }
  return type === "TICKET" ? (
    <HelpdeskTicketItem {...{ threadItem, person, writer, onPressAvatar }} />
  ) : (
    <TextMessageItem {...{ threadItem, person, writer, onPressAvatar, onSendAgain }} />
  );
}
