/*
 * Draws sample conversations, and the controls around them, from data made up when the module
 * loads. Partial fields pass through talk, which completes them to messages; bothSides first
 * doubles them for the two senders, and noticesOf wraps notification types and options before
 * that. Thread then has ThreadRows turn the messages into rows and draws one item for each.
 * Because the lists are computed at load time, the helpers and the values they use must stand
 * above them. Handlers do nothing or succeed at once, and only the introduction of the clips keeps
 * state.
 */
import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { ConversationDelayedMessage, ConversationMessage } from "../../../model/conversations";
import { Gift, Sticker, StickerPack } from "../../../model/giftsAndStickers";
import { Person, User } from "../../../model/members";
import { Product } from "../../../model/products";
import { ConversationBarMessageLimit } from "../../../screens/conversation/bar/ConversationBarMessageLimit";
import { ConversationBarPending } from "../../../screens/conversation/bar/ConversationBarPending";
import { SendTypeIcons } from "../../../screens/conversation/bar/SendTypeIcons";
import { PriorityMessageTrigger } from "../../../screens/conversation/below/PriorityMessageTrigger";
import { ReadStateTrigger } from "../../../screens/conversation/below/ReadStateTrigger";
import { TypingIndicator } from "../../../screens/conversation/below/TypingIndicator";
import { OnboardingClips } from "../../../screens/conversation/clips/OnboardingClips";
import { TooltipClips } from "../../../screens/conversation/clips/TooltipClips";
import { ConversationBalloon } from "../../../screens/conversation/items/ConversationBalloon";
import { HelpdeskHeader } from "../../../screens/conversation/items/HelpdeskHeader";
import { ThreadItem } from "../../../screens/conversation/items/ThreadItem";
import { ThreadRows } from "../../../screens/conversation/ThreadRows";
import { NeutralButton } from "../../../ui/kit/styledButtons";
import DefaultStyle from "../../../ui/theme";
import { drawnPhoto } from "../drawnPhoto";
import { Example } from "../Example";

/**
 * Fills required handlers whose effect doesn't matter here.
 */
const nothing = () => {};

/**
 * Serves as the userid of the other member, as the thread's id and as the default sender. The
 * three have to agree for a message to count as coming from the person shown.
 */
const OTHER_ID = 7;
const MINUTE_S = 60;
/**
 * In seconds, like MINUTE_S. A fixed start keeps the dates of the messages the same on each run.
 */
const START = 1_700_000_000;

/**
 * Object.assign onto a new instance, rather than a plain object, keeps the methods and defaults of
 * the model class available to the components.
 */
const marieke = Object.assign(new Person(), {
  userid: OTHER_ID,
  firstName: "Marieke",
  gender: "FEMALE",
  avatar: drawnPhoto("#8c4fe6"),
});
const emma = Object.assign(new User(), { firstName: "Emma", avatar: drawnPhoto("#2a7fd4") });
/**
 * The spread copies the fields of marieke, userid included, so messages from OTHER_ID fit this
 * person as well. Only the name differs: a long one written from right to left, to try out the
 * sentences it is put into.
 */
const amira = Object.assign(new Person(), {
  ...marieke,
  firstName: "أميرة عبد الرحمن الهاشمي",
});

/**
 * Samples state just the fields they are about. In talk these are spread last and so win over the
 * defaults. The item at index 3, for example, gets messageId "4" and a date of START + 180, unless
 * its fields say otherwise.
 */
type Fields = Partial<ConversationMessage>;

/** A conversation with these messages, a minute apart. */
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

/**
 * Any sender other than OTHER_ID would do to mark the user's own side. It has to be spread after
 * the defaults of talk, or before fields that don't set fromId, to take effect.
 */
const own = { fromId: 1 };
/** Each message once from either member. */
const bothSides = (...looks: readonly Fields[]) =>
  talk(...looks.flatMap((fields) => [fields, { ...fields, ...own }]));

/**
 * Texts that strain the layout: a word too long for a line, a run without any break, joined emoji,
 * right-to-left script, an address next to literal tags, and an empty line in the middle.
 */
const words = bothSides(
  { message: "Hi" },
  { message: "Donaudampfschifffahrtsgesellschaftskapitänsmützenabzeichen, Donaudampfschiff" },
  { message: "aaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaa" },
  { message: "😀👩‍👩‍👧‍👦🇳🇱❤️" },
  { message: "مرحبا! كيف حالك اليوم؟ هل تحبين القهوة أم الشاي في الصباح الباكر؟" },
  { message: "My site: example.org/a/very/long/address?with=values&and=more, <b>not bold</b> :-)" },
  { message: "One line\n\nand another one after a gap" },
);
/**
 * Uses talk and not bothSides, because the order matters: the first three must follow each other
 * from one sender to form a run, and a doubled list would alternate the senders.
 */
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
/**
 * The same long text under four notification types, so differences between the items come from the
 * type alone. The const assertion keeps type a literal, which the message type asks for.
 */
const notices = talk(
  ...[1, 5, 21, 43].map((notificationType) => ({
    type: "NOTIFICATION" as const,
    notificationType,
    message: "Marieke wants to see your private photos, all of them and as soon as possible",
  })),
);

/**
 * The ids of this gift, of the sticker and of its pack are what the options in giftsAndReplies
 * refer to, there as the string "1". Changing one here without the other breaks the lookup.
 */
const gifts = [Object.assign(new Gift(), { giftid: 1, imageURL: drawnPhoto("#3c9").thumbnailUrl })];
const sticker = Object.assign(new Sticker(), { stickerId: 1, image: drawnPhoto("#f80").smallUrl });
const stickerPacks = [
  Object.assign(new StickerPack(), { stickerPackId: 1, name: "Suns", stickers: [sticker] }),
];

const photoUrlMedium = drawnPhoto("#47c").smallUrl;
/**
 * Each kind is a tuple of type, options and optional message fields. The fields come last, so they
 * can replace the default message, while a message inside the options stays separate from it. Six
 * kinds, as in reactions, give twelve messages with the ids "1" to "12". Both messages of a pair
 * share one options object.
 */
const noticesOf = (...kinds: readonly [type: number, options: object, fields?: Fields][]) =>
  bothSides(
    ...kinds.map(([notificationType, options, fields]) => ({
      type: "NOTIFICATION" as const,
      notificationType,
      message: "Likes your photo",
      options: { ...options },
      ...fields,
    })),
  );
/**
 * Type 39 and type 4 each appear with a photo and with isDeleted in its place. The third entry
 * puts isPending among the message fields, since it belongs to the message and not to the options.
 */
const reactions = noticesOf(
  [39, { photoUrlMedium }],
  [39, { isDeleted: true }],
  [39, { photoUrlMedium }, { isPending: true }],
  [65, { photoUrlMedium }],
  [4, { photoUrlMedium, message: "Where is that? The light is beautiful." }],
  [4, { isDeleted: true, message: "Nice" }],
);
/**
 * Holds HTML entities and a typed smiley on purpose, to show how a prepared answer is displayed
 * when its text arrives escaped.
 */
const answer = "Thanks for your &quot;hello&quot; :) Tell me about your day.";
const giftsAndReplies = noticesOf(
  [2, {}, { message: "You can see my private photos now." }],
  [51, { message: answer }],
  [17, { gift: { id: "1" }, message: "For you" }],
  [58, { sticker: { id: "1", packId: "1" } }],
  [58, { sticker: { id: "1", packId: "1" } }, { isPending: true }],
);
/**
 * Common to both samples below, which add only the accepted answers and a remark. With myAnswer at
 * 2, the list [2] contains it and the list [1] does not.
 */
const question = {
  question: "Would you rather live by the sea or in the mountains?",
  answer1: "By the sea",
  answer2: "In the mountains, as high up as they let me",
  answer: 1,
  explanation: "I grew up there",
  myAnswer: 2,
};
const questions = noticesOf(
  [55, { question: { ...question, accepted: [2] }, message: "I thought so!" }],
  [55, { question: { ...question, accepted: [1] }, message: "What a pity." }],
);
/**
 * The given attachment is spread after the defaults, so reachedPlayLimit can be switched on for
 * one sample while the thumbnail stays. Fields for the message itself, such as isPending, go in
 * the second argument and become the third element of the tuple.
 */
const media = (attachment: object, fields?: Fields): [number, object, Fields?] => [
  60,
  { attachment: { thumbUrl: photoUrlMedium, reachedPlayLimit: false, ...attachment } },
  fields,
];
/**
 * Builds on media and adds the type next to the attachment, not inside it. It returns a pair
 * without message fields, so these samples keep the default state of a message.
 */
const video = (attachment: object): [number, object] => {
  const [number, options] = media(attachment);
  return [number, { ...options, type: "video" }];
};
const sharedMedia = noticesOf(
  media({}),
  media({ message: "The table by the window, as we left it in the morning" }),
  media({ message: "Held back" }, { isPending: true }),
  media({ expiring: true, message: "Only for you" }),
  media({ expiring: true, reachedPlayLimit: true }),
  video({ message: "My way home" }),
  video({ expiring: true }),
  video({ expiring: true, reachedPlayLimit: true }),
);
/**
 * ConversationBalloon takes a row and not a raw message, so one message is sent through ThreadRows
 * and the first row taken. The result may be undefined as far as the types know; the list of none
 * or one turns that case into drawing nothing.
 */
const [neutralMessage] = new ThreadRows().of(talk({ message: "Both have said hello" }));
const neutral = neutralMessage ? [neutralMessage] : [];
/**
 * Help desk texts with markup in square brackets: a line break, a link and a contact tag in the
 * first, a break and a bare address in the member's own reply.
 */
const tickets = talk(
  {
    type: "TICKET",
    message:
      "Welcome![br]Read [url=/faq]our answers[/url] or [contact_helpdesk]write to us[/contact_helpdesk].",
  },
  { ...own, type: "TICKET", message: "Thanks [br] a lot, example.org" },
);

/**
 * The time is a string of seconds, worked out once at load: now plus 90 * 60 = 5400 seconds.
 * Date.now() counts milliseconds, hence the division. Unlike START it has to follow the clock, or
 * the waiting time would already be over.
 */
const held = Object.assign(new ConversationDelayedMessage(), {
  time: String(Math.floor(Date.now() / 1000) + 90 * MINUTE_S),
  unlockWithLike: true,
});
/**
 * Async because its users expect a promise; it resolves at once, without a value.
 */
const succeed = async () => {};

const products = [Object.assign(new Product(), { name: "premium_message", credits: 20 })];

/**
 * Leaving out person means marieke; the notices pass amira to try the long name.
 */
interface ThreadProps {
  readonly messages: readonly ConversationMessage[];
  readonly person?: Person;
}

/**
 * ThreadRows gets the messages oldest first, and its rows are drawn in the reverse of the order it
 * returns them. They are copied before reversing, as reverse works in place and would change the
 * returned array. The messageId is a sufficient key because talk numbers the messages within each
 * list.
 */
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
          onPressMedia={nothing}
          onPressSticker={nothing}
          {...{ user: emma, gifts, stickerPacks }}
        />
      ))}
    </View>
  );
}

/**
 * Keeps the visibility in a component of its own, so that opening and closing the clips doesn't
 * render all the sample threads again. The button sets the flag and onSeenOnboarding clears it,
 * after which the introduction can be started once more.
 */
function ClipsIntroduction() {
  const [isIntroducing, setIntroducing] = useState(false);
  return (
    <View style={styles.page}>
      <NeutralButton text="Introduce clips" onPress={() => setIntroducing(true)} />
      <OnboardingClips visible={isIntroducing} onSeenOnboarding={() => setIntroducing(false)} />
    </View>
  );
}

/**
 * Both flags at once, to show which wording the indicator prefers when a member types and uploads
 * together.
 */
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
      <Example name="Reactions to photos">
        <Thread messages={reactions} />
      </Example>
      <Example name="Gifts, stickers and prepared words">
        <Thread messages={giftsAndReplies} />
      </Example>
      <Example name="Questions">
        <Thread messages={questions} />
      </Example>
      <Example name="Photos and videos">
        <Thread messages={sharedMedia} />
      </Example>
      <Example name="The help desk">
        <HelpdeskHeader />
        <Thread messages={tickets} />
      </Example>
      <Example name="Below the newest message">
        <PriorityMessageTrigger person={amira} products={products} onHighlight={async () => {}} />
        <ReadStateTrigger person={marieke} available={false} isRead={false} onPress={nothing} />
        <ReadStateTrigger person={amira} available isRead={false} onPress={nothing} />
        <ReadStateTrigger person={marieke} available isRead onPress={nothing} />
        <TypingIndicator person={marieke} isTyping isUploading={false} />
        <TypingIndicator person={amira} {...typing} />
      </Example>
      <Example name="When the member can't write freely">
        <ConversationBarPending
          person={amira}
          delayedData={held}
          like={async () => true}
          onUnlocked={succeed}
          onExpired={nothing}
        />
        <ConversationBarMessageLimit person={marieke} onBoughtPremium={succeed} />
      </Example>
      <Example name="What can be sent, with and without photos">
        <SendTypeIcons selected="message" hasMediaSharing onPress={nothing} />
        <SendTypeIcons selected="gifts" hasMediaSharing={false} onPress={nothing} />
      </Example>
      <Example name="Clips: an introduction, and a hint at their icon">
        <ClipsIntroduction />
        <View style={styles.page}>
          <TooltipClips onPress={nothing} />
        </View>
      </Example>
    </>
  );
}

/**
 * The negative margin widens the page by spacing.x2 on either side, and the fixed height gives the
 * clips room within a scrolling list.
 */
const styles = StyleSheet.create({
  thread: { backgroundColor: DefaultStyle.color.white },
  page: { height: 400, marginHorizontal: -DefaultStyle.spacing.x2 },
});
