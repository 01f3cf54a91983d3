/*
 * Shows the cards of the search results, with members, promotions and places built at module load.
 * Member cards live in state: a press on hide or block replaces the pressed card by a marked copy,
 * which then draws in its new condition. Other presses write a short text to told, or return a
 * promise that stays pending for two seconds. Sizes are worked out from the window, so that two
 * square cards or one wide card fill a row.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Utils } from "../../../core/Utils";
import { FirstInSearchCardData } from "../../../model/firstInSearch";
import { PhotoCollection } from "../../../model/photos";
import { Location, Verified } from "../../../model/profiles";
import { Promo } from "../../../model/promos";
import { FoundMember, SearchCard, SearchCardType } from "../../../model/searches";
import { useWindowSize } from "../../../platform/useWindowSize";
import { EndOfResultsCard } from "../../../screens/search/cards/EndOfResultsCard";
import { FilterOnboardingPopover } from "../../../screens/search/cards/FilterOnboardingPopover";
import { FirstInSearchCardView } from "../../../screens/search/cards/FirstInSearchCardView";
import { LoadMoreErrorCard } from "../../../screens/search/cards/LoadMoreErrorCard";
import { heightOfPromo } from "../../../screens/search/cards/promos/promoMeasures";
import { SearchPromoCard } from "../../../screens/search/cards/promos/SearchPromoCard";
import { SearchFilterButton } from "../../../screens/search/cards/SearchFilterButton";
import { SearchReviewCard } from "../../../screens/search/cards/SearchReviewCard";
import {
  SearchUserCard,
  type SearchUserCardEvents,
} from "../../../screens/search/cards/SearchUserCard";
import { UploadPhotoCard } from "../../../screens/search/cards/UploadPhotoCard";
import { drawnFace } from "../drawnFace";
import { Example } from "../Example";

const BUYING_MS = 2_000;
const HOUR_S = 3_600;

const avatar = (color: string) => ({ fullUrl: drawnFace(color), smallUrl: drawnFace(color) });

/**
 * One Location and one PhotoCollection are shared by several members below, so a change to either
 * shows on each card that uses it.
 */
const utrecht = Object.assign(new Location(), { name: "Utrecht" });
const photos = Object.assign(new PhotoCollection(), { photoCountProfile: 3, photoCountPublic: 9 });

/**
 * Wraps a member in a search card. The fields of member go onto the data and can replace the age
 * of 29, while marks such as isHidden go onto the card itself. Leaving marks out is fine, as
 * spreading undefined adds nothing. The userid is the React key in the list, so it has to be
 * unique.
 */
function cardOf(userid: number, member: Partial<FoundMember>, marks?: Partial<SearchCard>) {
  const data = Object.assign(new FoundMember(), { userid, age: 29, ...member });
  return Object.assign(new SearchCard(), { type: SearchCardType.USER, data, ...marks });
}

/**
 * Runs from a member with nearly every badge, through long and Arabic names, to number 4, who has
 * nothing but an id and an age. Number 5 starts out hidden by a mark on the card, whereas number 6
 * carries its block on the member.
 */
const members = [
  cardOf(1, {
    firstName: "Marieke",
    avatar: avatar("#8c4fe6"),
    isOnline: true,
    matchscore: 87,
    location: utrecht,
    photos,
    ismatch: true,
    firstinsearch: true,
    isboost: true,
    ispremiumvip: true,
    isnew: true,
    verified: Object.assign(new Verified(), { isverified: true }),
  }),
  cardOf(2, {
    firstName: "Maximiliane-Friederike",
    avatar: avatar("#ffffff"),
    isOnline: true,
    matchscore: 79,
    islike: true,
    ispremium: true,
    isnew: true,
    verified: Object.assign(new Verified(), { isverified: true }),
    location: Object.assign(new Location(), {
      name: "Llanfairpwllgwyngyllgogerychwyrndrobwll",
      countryiso: "GB",
      showCountryFlag: true,
    }),
    photos,
  }),
  cardOf(3, {
    firstName: "عبد الرحمن",
    gender: "MALE",
    location: Object.assign(new Location(), {
      name: "القاهرة",
      countryiso: "EG",
      showCountryFlag: true,
    }),
    photos,
  }),
  cardOf(4, {}),
  cardOf(5, { firstName: "Sem", gender: "MALE", matchscore: 100 }, { isHidden: true }),
  cardOf(6, { firstName: "Maximiliane-Friederike", fromUserBlockedToUser: true }),
];

const faces = ["#8c4fe6", "#01d0af", "#ff3f63", "#fabe43", "#0983e1"].map(drawnFace);
const users = faces.map((avatar) => ({ avatar }));

/**
 * Pairs of template and data become Promo objects. The template also serves as the React key, so
 * each may occur once. Note messages_read_v1: it gets five users but a count of 3, so the two
 * numbers can be told apart on the card.
 */
const promos = [
  ["new_users", { users }],
  ["new_users_v2", { users: users.slice(0, 3) }],
  ["popular_users", { users }],
  ["stickers", {}],
  ["invisible", {}],
  ["first_in_search", { count: 1234, cost: 150 }],
  ["boost", { cost: 1 }],
  ["pick_me", { cost: 120 }],
  ["messages_read_v1", { users, count: 3 }],
  ["chat_limit_v1", { avatar: faces[0], firstName: "Maximiliane <b>Friederike</b>" }],
].map(([template, templateData]) => Object.assign(new Promo(), { template, templateData }));

/**
 * The end time is fixed when the module loads, an hour ahead, and not when the section is opened.
 * Fields in data are spread last, so a caller can pass a nearer timeEnd. The number doubles as the
 * React key of the card.
 */
const place = (number: number, data: Partial<FirstInSearchCardData>) =>
  Object.assign(new SearchCard(), {
    type: SearchCardType.FIRSTINSEARCH,
    place: number,
    data: Object.assign(new FirstInSearchCardData(), {
      countPeople: 1234,
      credits: 150,
      timeEnd: Utils.getCurrentTimestamp() + HOUR_S,
      ...data,
    }),
  });
const places = [
  place(0, {}),
  place(1, { isFirstInSearch: true }),
  place(2, { isFirstInSearch: true, isDailyFirstInSearchEnabled: true }),
];

export default function SearchCardsSection() {
  const { width } = useWindowSize();
  // Shown in the title of the first example, though the cards of the later examples write to it
  // too: a press on the filter at the bottom changes the text at the top.
  const [told, setTold] = useState("nothing yet");
  const [cards, setCards] = useState(members);
  // Finds the card by identity and puts a marked clone in its place, so React sees a new object
  // for that card and the same objects for the others. Hiding number 1 gives a new array with one
  // new card and five old ones. A card that is no longer in the list matches nothing and changes
  // nothing.
  const mark = (card: SearchCard, marks: Partial<SearchCard>) =>
    setCards((all) =>
      all.map((each) => (each === card ? Object.assign(card.clone(), marks) : each)),
    );
  // Created once by the initializer, so the handlers stay the same from render to render. That is
  // sound because they close over nothing that goes stale: state setters are stable, and mark
  // reads the current cards through the updater's argument, not from the first render.
  const [events] = useState<SearchUserCardEvents>(() => ({
    onCardPress: () => setTold("to the profile"),
    onDoYouMatchPress: () => setTold("to the questions"),
    onHideUserPress: (card) => mark(card, { isHidden: true }),
    onUndoHidePress: (card) => mark(card, { isHidden: false }),
    onBlockUserPress: (card) => mark(card, { isBlocked: true }),
    onUnblockUserPress: (card) => mark(card, { isBlocked: false }),
    onReportUserPress: () => setTold("to the report"),
  }));
  // Two squares with a margin of 4 on every side, plus the grid's padding of 4 left and right, add
  // up to exactly the window. At a width of 360 a side is 168, and 2 × 176 + 8 = 360. A larger
  // margin or padding would push the second card to the next row.
  const side = (width - 24) / 2;
  const openFilter = () => setTold("to the filter");
  // One card per row: at 360 it is 344 wide, and its margins and the grid's padding take the other
  // 16. Promotions get their height from this same width, or 0 if heightOfPromo has none to give.
  const wide = width - 16;
  const square = { width: side, height: side, margin: 4 };
  return (
    <View style={styles.section}>
      <Example name={`Members: ${told}`}>
        <View style={styles.grid}>
          {cards.map((card) => (
            <SearchUserCard
              key={(card.data as FoundMember).userid}
              {...events}
              card={card}
              style={square}
            />
          ))}
        </View>
      </Example>
      <Example name="Promotions: a press takes two seconds">
        <View style={styles.grid}>
          {promos.map((promo) => (
            <SearchPromoCard
              key={promo.template}
              card={new SearchCard()}
              promo={promo}
              onPress={() => Utils.sleep(BUYING_MS)}
              style={{ width: wide, height: heightOfPromo(promo, wide) ?? 0, margin: 4 }}
            />
          ))}
        </View>
      </Example>
      <Example name="First in search: to buy, bought, every day">
        <View style={styles.grid}>
          {places.map((card) => (
            <FirstInSearchCardView
              key={card.place}
              card={card}
              onOver={() => setTold("renewed")}
              style={square}
            />
          ))}
        </View>
      </Example>
      <Example name="Others">
        <View style={styles.grid}>
          <SearchReviewCard
            onRatePress={() => setTold("likes the app")}
            onDismissPress={() => setTold("no thanks")}
            style={square}
          />
          <EndOfResultsCard onChangeFilterPress={openFilter} style={square} />
          <UploadPhotoCard onPress={() => setTold("to the camera")} style={square} />
          <LoadMoreErrorCard onPress={() => Utils.sleep(BUYING_MS)} style={square} />
        </View>
      </Example>
      <Example name="Filter">
        <View style={styles.foot}>
          <SearchFilterButton onPress={openFilter} />
        </View>
        <View style={styles.foot}>
          <FilterOnboardingPopover
            onPressOptionsFilter={openFilter}
            onDismiss={() => setTold("dismissed")}
          />
        </View>
      </Example>
    </View>
  );
}

/**
 * The sums for side and wide count on the section reaching both edges of the window, which is what
 * the negative margin is for.
 */
const styles = StyleSheet.create({
  foot: { height: 240 },
  section: { marginHorizontal: -16 },
  grid: { flexDirection: "row", flexWrap: "wrap", paddingHorizontal: 4 },
});
