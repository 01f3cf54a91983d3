import type { ConversationMessage } from "../../../model/conversations";
import { HelpdeskTicketItem } from "./HelpdeskTicketItem";
import { NotificationDispatcher } from "./NotificationDispatcher";
import { TextMessageItem } from "./TextMessageItem";
import type { NoticeProps } from "./ThreadItemProps";

interface Props extends NoticeProps {
  /** For a message that couldn't be sent. */
  readonly onSendAgain: (message: ConversationMessage) => void;
}

/** One row of a thread: a notice, the help desk's answer, or what a member has written. */
export function ThreadItem({ onSendAgain, ...given }: Props) {
  const { threadItem, person, onPressAvatar } = given;
  const { notificationType, type } = threadItem;
  if (notificationType) {
    return <NotificationDispatcher {...given} />;
  }
  return type === "TICKET" ? (
    <HelpdeskTicketItem {...{ threadItem, person, onPressAvatar }} />
  ) : (
    <TextMessageItem {...{ threadItem, person, onPressAvatar, onSendAgain }} />
  );
}
