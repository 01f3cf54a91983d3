/*
 * Fills the inbox rows with made-up conversations and promotions that cover their many looks.
 * Small builders put defaults into real model objects and let each entry override what it wants to
 * show. The resulting lists are built once, when the module loads, and the section then maps them
 * to rows whose press, delete and remove handlers do nothing, so the data never changes.
 */
import { StyleSheet, View } from "react-native";
import { XSellFrame } from "../../../model/crossSells";
import { InboxFilter, InboxThread } from "../../../model/inboxes";
import { Person } from "../../../model/members";
import { Location } from "../../../model/profiles";
import { Promo } from "../../../model/promos";
import { InboxListItem } from "../../../screens/inbox/rows/InboxListItem";
import { PromoRow } from "../../../screens/inbox/rows/PromoRow";
import { drawnFace } from "../drawnFace";
import { drawnPhoto } from "../drawnPhoto";
import { Example } from "../Example";

const nothing = () => {};
const MINUTE_S = 60;
const HOUR_S = 60 * MINUTE_S;
const DAY_S = 24 * HOUR_S;

/**
 * Builds a Person with defaults that the given fields override, since they are spread last: an
 * avatar of null replaces the drawn photo. Assigning onto a new Person, not using a plain object,
 * keeps whatever the class itself defines.
 */
const someone = (fields: Partial<Person>) =>
  Object.assign(new Person(), {
    firstName: "Marieke",
    age: 28,
    gender: "FEMALE",
    isOnline: false,
    avatar: drawnPhoto("#8c4fe6"),
    ...fields,
  });

/**
 * Carries both the country and the switch for showing its flag; the conversation of twelve days
 * ago uses it.
 */
const abroad = Object.assign(new Location(), { showCountryFlag: true, countryiso: "BR" });
const ring = Object.assign(new XSellFrame(), {
  enabled: true,
  id: 1,
  name: "Qel",
  assets: { staticImage: drawnFace("#e70f8a55") },
});

/**
 * Takes an age in seconds instead of a date, so the rows keep a spread of ages whenever the app is
 * started. The person and the thread have separate overrides, because the person is nested under
 * otheruser.
 */
function thread(
  agoS: number,
  person: Partial<Person>,
  fields: Partial<InboxThread> = {},
): InboxThread {
  // The date is a string of whole Unix seconds: Date.now() gives milliseconds, hence the division.
  // With the clock at 1700000000 and an age of 5 * MINUTE_S, or 300, it becomes "1699999700". The
  // given fields come last, so a message of null replaces the default text.
  return Object.assign(new InboxThread(), {
    date: String(Math.floor(Date.now() / 1000) - agoS),
    message: "Shall we have a coffee on Saturday?",
    otheruser: someone(person),
    ...fields,
  });
}

/**
 * Text that runs from right to left and is long enough to show how a row cuts or wraps it.
 */
const arabic = "مرحبا! كيف حالك اليوم؟ هل تحبين القهوة أم الشاي في الصباح الباكر؟";

/**
 * Runs from five seconds to forty days ago, to bring out the different ways a date may be written.
 * The entries also mix flags that can meet in one row, such as pending with favourite, and texts
 * that are hard to draw: joined emoji, an HTML entity, a line break, a very long name and no
 * message at all.
 */
const threads: readonly InboxThread[] = [
  thread(5, { isOnline: true }, { unread: true, message: "Hi :-) I'm here" }),
  thread(5 * MINUTE_S, {}),
  thread(
    HOUR_S,
    { firstName: "Wilhelmina-Alexandra Konstantinopoulou", isOnline: true, ismatch: true },
    { unread: true, isFavorite: true, message: "A long message that has no end ".repeat(4) },
  ),
  thread(3 * HOUR_S, { firstName: "أميرة عبد الرحمن الهاشمي" }, { message: arabic }),
  thread(DAY_S, { firstName: "🌻 Zoë 🌻" }, { message: "😀👩‍👩‍👧‍👦🇳🇱❤️ &lt;3\nand a second line" }),
  thread(2 * DAY_S, {}, { isPending: true, premium: true, isFavorite: true }),
  thread(3 * DAY_S, {}, { isPending: true, unread: true }),
  thread(12 * DAY_S, { ismatch: true, location: abroad }, { premium: true, unread: true }),
  thread(20 * DAY_S, { xSellFrame: ring, ismatch: true }, { isFavorite: true }),
  thread(40 * DAY_S, { avatar: null, age: null }, { message: null }),
  thread(40 * DAY_S, { isHelpdesk: true }, { unread: true, message: "We have read your question" }),
  thread(40 * DAY_S, { isHelpdesk: true }),
];

/**
 * The type of the data is looked up on Promo, so it follows the model when that changes. Templates
 * that need no data get an empty object.
 */
const promo = (template: string, templateData: Promo["templateData"] = {}) =>
  Object.assign(new Promo(), { template, templateData });

/**
 * The template is also the React key of the row, so each may occur once in this list.
 */
const promos: readonly Promo[] = [
  promo("browse_invisibly"),
  promo("stickers"),
  promo("likes_you", { blurredAvatar: drawnFace("#fabe43"), likeCount: 3 }),
  promo("message_bomb"),
  promo("promo_campaign", {
    imageUrls: { "1x": drawnFace("#0983e1"), "3x": drawnFace("#0983e1") },
    title: "Half the price, <u>this week</u> alone.",
    cta: "See the offer",
    fontSize: "15",
    fontColor: "#1a4781",
    backgroundColor: "#e6f2fe",
  }),
];

/**
 * The place in the list serves as key because the names repeat, and it is stable enough here: the
 * lists are constant, so no row ever moves or goes.
 */
const drawThreads = (items: readonly InboxThread[], filterType: InboxFilter) => (
  <View style={styles.list}>
    {items.map((item, place) => (
      <InboxListItem
        key={`row${place}`}
        item={item}
        filterType={filterType}
        onPress={nothing}
        onDelete={nothing}
      />
    ))}
  </View>
);

export default function InboxSection() {
  return (
    <>
      <Example name="Conversations">{drawThreads(threads, InboxFilter.ALL)}</Example>
      <Example name="In the archive">
        {drawThreads(threads.slice(0, 1), InboxFilter.ARCHIVED)}
      </Example>
      <Example name="Promotions">
        <View style={styles.list}>
          {promos.map((each) => (
            <PromoRow
              key={each.template}
              promo={each}
              removal="archive"
              onPress={nothing}
              onRemove={nothing}
            />
          ))}
        </View>
      </Example>
    </>
  );
}

/**
 * The negative margin lets the rows reach 16 points past their container on both sides.
 */
const styles = StyleSheet.create({ list: { marginHorizontal: -16 } });
