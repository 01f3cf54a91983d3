/*
 * Decides what is drawn under the newest message of a thread. The answer of triggerBelow picks at
 * most one of the two triggers, while the typing indicator depends on the presenter's state alone
 * and can stand beside either. Presses go back to the presenter, which highlights the message or
 * sells the read state.
 */
import { useCallback } from "react";
import type { Conversation, ConversationMessage } from "../../../model/conversations";
import type { Person } from "../../../model/members";
import type { ConversationPresenter } from "../ConversationPresenter";
import { triggerBelow } from "../ThreadRows";
import { PriorityMessageTrigger } from "./PriorityMessageTrigger";
import { ReadStateTrigger } from "./ReadStateTrigger";
import { TypingIndicator } from "./TypingIndicator";

interface Props {
  readonly presenter: ConversationPresenter;
  readonly conversation: Conversation;
  readonly person: Person;
  /** Newest first. */
  readonly rows: readonly ConversationMessage[];
}

/**
 * What stands below the last message: an offer to highlight it, whether it was read, and whether
 * the other member is typing.
 */
export function BelowNewest({ presenter, conversation, person, rows }: Props) {
  // Without settings no price is passed on, and the read state counts as unavailable.
  const { settings, showIsTyping } = presenter.state;
  const trigger = triggerBelow(rows, person.isHelpdesk === true);
  const [newest] = rows;
  // Keeps its identity while the presenter and the newest message stay the same, so it gives the
  // memoised trigger no cause to draw again. Without rows, newest is undefined and a press does
  // nothing.
  const highlight = useCallback(
    async () => newest && presenter.highlightMessage(newest),
    [presenter, newest],
  );

  return (
    <>
      {trigger === "priority" && (
        <PriorityMessageTrigger
          person={person}
          onHighlight={highlight}
          products={settings?.products ?? null}
        />
      )}
      {trigger === "read" && (
        <ReadStateTrigger
          onPress={presenter.buyReadState}
          available={settings?.isdiamond === true}
          isRead={conversation.otherUnread === 0}
          person={person}
        />
      )}
      {showIsTyping && <TypingIndicator isTyping isUploading={false} person={person} />}
    </>
  );
}
