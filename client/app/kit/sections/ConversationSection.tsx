import { StyleSheet, Text, View } from "react-native";
import { ConversationMessage } from "../../../model/conversations";
import { Person } from "../../../model/members";
import { Product } from "../../../model/products";
import { PriorityMessageTrigger } from "../../../screens/conversation/below/PriorityMessageTrigger";
import { ReadStateTrigger } from "../../../screens/conversation/below/ReadStateTrigger";
import { TypingIndicator } from "../../../screens/conversation/below/TypingIndicator";
import { ConversationBalloon } from "../../../screens/conversation/items/ConversationBalloon";
import { HelpdeskHeader } from "../../../screens/conversation/items/HelpdeskHeader";
import { ThreadItem } from "../../../screens/conversation/items/ThreadItem";
import { ThreadRows } from "../../../screens/conversation/ThreadRows";
import DefaultStyle from "../../../ui/theme";
import { drawnPhoto } from "../drawnPhoto";
import { Example } from "../Example";

const nothing = () => {};

const OTHER_ID = 7;
const MINUTE_S = 60;
const START = 1_700_000_000;

const marieke = Object.assign(new Person(), {
  userid: OTHER_ID,
  firstName: "Marieke",
  gender: "FEMALE",
  avatar: drawnPhoto("#8c4fe6"),
});
const amira = Object.assign(new Person(), {
  ...marieke,
  firstName: "أميرة عبد الرحمن الهاشمي",
});

type Fields = Partial<ConversationMessage>;

/** What both say in turn, a minute apart. */
const talk = (...said: readonly Fields[]) =>
  said.map((fields, at) =>
    Object.assign(new ConversationMessage(), {
      messageId: String(at + 1),
      threadId: OTHER_ID,
      fromId: OTHER_ID,
      type: "MESSAGE",
      date: String(START + at * MINUTE_S),
      isPremium: false,
      isPending: false,
      ...fields,
    }),
  );

const own = { fromId: 1 };
/** Each look once on either side. */
const bothSides = (...looks: readonly Fields[]) =>
  talk(...looks.flatMap((fields) => [fields, { ...fields, ...own }]));

const words = bothSides(
  { message: "Hi" },
  { message: "Donaudampfschifffahrtsgesellschaftskapitänsmützenabzeichen, Donaudampfschiff" },
  { message: "aaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaa" },
  { message: "😀👩‍👩‍👧‍👦🇳🇱❤️" },
  { message: "مرحبا! كيف حالك اليوم؟ هل تحبين القهوة أم الشاي في الصباح الباكر؟" },
  { message: "My site: example.org/a/very/long/address?with=values&and=more, <b>not bold</b> :-)" },
  { message: "One line\n\nand another one after a gap" },
);
const runs = talk(
  { message: "First of a run" },
  { message: "In its middle" },
  { message: "Last of it" },
  { ...own, message: "Read", isRead: true },
  { ...own, message: "Read, too", isRead: true },
  { ...own, message: "Highlighted", isPremium: true },
  { message: "Highlighted", isPremium: true },
  { ...own, message: "Held back by the server", isPending: true },
  { ...own, message: "Highlighted and held back", isPending: true, isPremium: true },
  { ...own, message: "On its way", isSending: true, isSent: false },
  { ...own, message: "Could not be sent", isSent: false },
);
const notices = talk(
  ...[1, 5, 21, 43].map((notificationType) => ({
    type: "NOTIFICATION" as const,
    notificationType,
    message: "Marieke wants to see your private photos, all of them and as soon as possible",
  })),
);
const [neutralMessage] = new ThreadRows().of(talk({ message: "Both have said hello" }));
const neutral = neutralMessage ? [neutralMessage] : [];
const tickets = talk(
  {
    type: "TICKET",
    message:
      "Welcome![br]Read [url=/faq]our answers[/url] or [contact_helpdesk]write to us[/contact_helpdesk].",
  },
  { ...own, type: "TICKET", message: "Thanks [br] a lot, example.org" },
);

const products = [Object.assign(new Product(), { name: "premium_message", credits: 20 })];

interface ThreadProps {
  readonly messages: readonly ConversationMessage[];
  readonly person?: Person;
}

function Thread({ messages, person = marieke }: ThreadProps) {
  const rows = [...new ThreadRows().of(messages)].reverse();
  return (
    <View style={styles.thread}>
      {rows.map((threadItem) => (
        <ThreadItem
          key={threadItem.messageId}
          threadItem={threadItem}
          person={person}
          onPressAvatar={nothing}
          onSendAgain={nothing}
        />
      ))}
    </View>
  );
}

const typing = { isTyping: true, isUploading: true };

export default function ConversationSection() {
  return (
    <>
      <Example name="What members write, from both sides">
        <Thread messages={words} />
      </Example>
      <Example name="Runs, and how far a message has come">
        <Thread messages={runs} />
      </Example>
      <Example name="On nobody's side">
        {neutral.map((threadItem) => (
          <ConversationBalloon
            key={threadItem.messageId}
            side="Neutral"
            threadItem={threadItem}
            person={marieke}
          >
            <Text>{threadItem.message}</Text>
          </ConversationBalloon>
        ))}
      </Example>
      <Example name="Notices of the service">
        <Thread messages={notices} person={amira} />
      </Example>
      <Example name="The help desk">
        <HelpdeskHeader />
        <Thread messages={tickets} />
      </Example>
      <Example name="Below the newest message">
        <PriorityMessageTrigger person={amira} products={products} onHighlight={nothing} />
        <ReadStateTrigger person={marieke} available={false} isRead={false} onPress={nothing} />
        <ReadStateTrigger person={amira} available isRead={false} onPress={nothing} />
        <ReadStateTrigger person={marieke} available isRead onPress={nothing} />
        <TypingIndicator person={marieke} isTyping isUploading={false} />
        <TypingIndicator person={amira} {...typing} />
      </Example>
    </>
  );
}

const styles = StyleSheet.create({
  thread: { backgroundColor: DefaultStyle.color.white },
});
