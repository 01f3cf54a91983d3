/*
 * Turns the `body` that was chosen elsewhere into the matching notice, or into the message thread
 * when no notice applies. Data comes from the presenter's state and the conversation, and what the
 * member presses goes back to the presenter's handlers. It doesn't subscribe to the presenter, so
 * a new state shows only when the parent draws it again.
 */
import type { Conversation } from "../../model/conversations";
import type { Person } from "../../model/members";
import type { ConversationPresenter } from "./ConversationPresenter";
import { ConversationThread } from "./ConversationThread";
import type { Body } from "./chooseBody";
import { ContactWallScreen } from "./notices/ContactWallScreen";
import { MatchScreen } from "./notices/MatchScreen";
import { PushToChatScreen } from "./notices/PushToChatScreen";
import { UnlimitedTrigger } from "./notices/UnlimitedTrigger";
import { UnmatchScreen } from "./notices/UnmatchScreen";

interface Props {
  readonly presenter: ConversationPresenter;
  readonly conversation: Conversation;
  readonly otherUser: Person;
  readonly body: Body;
}

/** The messages, or the notice that stands in their place. */
export function ConversationBody({ presenter, conversation, otherUser, body }: Props) {
  const { user, settings } = presenter.state;
  const { contactWall, icebreakerData } = conversation;
  // Spread first into each notice, so that a property given after it wins. The contact wall relies
  // on this to put its own `onPressAvatar` in place of the header's.
  const about = { toUser: otherUser, onPressAvatar: presenter.onPressHeaderUserInfo };
  if (body.kind === "match") {
    return <MatchScreen {...about} />;
  }
  if (body.kind === "unmatch") {
    return <UnmatchScreen {...about} />;
  }
  if (body.kind === "pushToChat") {
    return (
      <PushToChatScreen
        {...about}
        user={user}
        pushToChat={body.pushToChat}
        icebreaker={icebreakerData}
        onPressNotInterested={presenter.onPressPushToChatNotInterested}
      />
    );
  }
  // The texts come with `body`. After a purchase the presenter reloads, since this component can't
  // take the notice away by itself.
  if (body.kind === "premium") {
    return (
      <UnlimitedTrigger
        {...about}
        titleText={body.title}
        descriptionText={body.description}
        onBoughtPremium={presenter.reload}
      />
    );
  }
  // The wall's data lies in the conversation, not in `body`, and may be null there even though
  // this kind was chosen. The thread is shown then.
  if (body.kind === "contactWall" && contactWall) {
    return (
      <ContactWallScreen
        {...about}
        user={user}
        settings={settings}
        wall={contactWall}
        onPressAvatar={presenter.onPressContactWallAvatar}
        onPressReply={presenter.onPressContactWallReply}
        onPressNotInterested={presenter.onPressContactWallNotInterested}
        onPressIgnore={presenter.onPressContactWallIgnore}
      />
    );
  }
  // Also reached by any kind that isn't handled above, so a new kind of notice needs its own
  // branch before this line.
  return <ConversationThread {...{ presenter, conversation, otherUser }} />;
}
