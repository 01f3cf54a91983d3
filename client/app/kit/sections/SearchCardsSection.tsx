import { useState } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { Utils } from "../../../core/Utils";
import { PhotoCollection } from "../../../model/photos";
import { Location, Verified } from "../../../model/profiles";
import { FoundMember, SearchCard, SearchCardType } from "../../../model/searches";
import {
  SearchUserCard,
  type SearchUserCardEvents,
} from "../../../screens/search/cards/SearchUserCard";
import { drawnFace } from "../drawnFace";
import { Example } from "../Example";

const avatar = (color: string) => ({ fullUrl: drawnFace(color), smallUrl: drawnFace(color) });

const utrecht = Object.assign(new Location(), { name: "Utrecht" });
const photos = Object.assign(new PhotoCollection(), { photoCountProfile: 3, photoCountPublic: 9 });

function cardOf(userid: number, member: Partial<FoundMember>, marks?: Partial<SearchCard>) {
  const data = Object.assign(new FoundMember(), { userid, age: 29, ...member });
  return Object.assign(new SearchCard(), { type: SearchCardType.USER, data, ...marks });
}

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

export default function SearchCardsSection() {
  // The cards follow the window, as the grid does.
  useWindowDimensions();
  const [told, setTold] = useState("nothing yet");
  const [cards, setCards] = useState(members);
  const mark = (card: SearchCard, marks: Partial<SearchCard>) =>
    setCards((all) =>
      all.map((each) => (each === card ? Object.assign(card.clone(), marks) : each)),
    );
  const [events] = useState<SearchUserCardEvents>(() => ({
    onCardPress: () => setTold("to the profile"),
    onDoYouMatchPress: () => setTold("to the questions"),
    onHideUserPress: (card) => mark(card, { isHidden: true }),
    onUndoHidePress: (card) => mark(card, { isHidden: false }),
    onBlockUserPress: (card) => mark(card, { isBlocked: true }),
    onUnblockUserPress: (card) => mark(card, { isBlocked: false }),
    onReportUserPress: () => setTold("to the report"),
  }));
  const side = (Utils.deviceWidth() - 24) / 2;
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
    </View>
  );
}

const styles = StyleSheet.create({
  section: { marginHorizontal: -16 },
  grid: { flexDirection: "row", flexWrap: "wrap", paddingHorizontal: 4 },
});
