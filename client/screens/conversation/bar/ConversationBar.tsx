/*
 * Chooses between the held-message notice, the message limit notice and the bar for writing, by
 * the `bar` value that the parent passes in. Both notices get the presenter's `reload` to run
 * after an unlocking, so fresh data can lead to another choice here.
 */
import type { Conversation } from "../../../model/conversations";
import type { Person } from "../../../model/members";
import type { ConversationPresenter } from "../ConversationPresenter";
import type { Bar } from "../chooseBody";
import { ConversationBarMessageLimit } from "./ConversationBarMessageLimit";
import { ConversationBarPending } from "./ConversationBarPending";
import { ConversationBarSend } from "./ConversationBarSend";

interface Props {
  readonly presenter: ConversationPresenter;
  readonly conversation: Conversation;
  readonly otherUser: Person;
  readonly bar: Bar;
}

/** What stands at the foot of the conversation. */
export function ConversationBar({ presenter, conversation, otherUser, bar }: Props) {
  const { delayedMessageData } = conversation;
  const { reload } = presenter;
  // Both are needed: "pending" without delayed data passes the later checks too, and nothing is
  // drawn.
  if (bar === "pending" && delayedMessageData) {
    return (
      <ConversationBarPending
        person={otherUser}
        delayedData={delayedMessageData}
        like={presenter.likeToDeliver}
        onUnlocked={reload}
        onExpired={presenter.onExpired}
      />
    );
  }
  if (bar === "messageLimit") {
    return <ConversationBarMessageLimit person={otherUser} onBoughtPremium={reload} />;
  }
  // Read from the presenter during drawing, without a subscription here, so the parent has to draw
  // this again when that state changes.
  const { barSendType, wantedStickerPack } = presenter.state;
  return (
    bar === "send" && (
      <ConversationBarSend
        presenter={presenter}
        mediaSharingEnabled={conversation.clipsEnabled === true}
        selectedSendType={barSendType}
        wantedStickerPack={wantedStickerPack}
      />
    )
  );
}
