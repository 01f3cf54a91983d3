/*
 * Shows a stack of story cards that can be swiped without end, and below it two discover cards.
 * The stack runs on two counters: onSwiped raises `top`, which activates the next card, and
 * onConfirmEnded raises `first`, which takes the card that has left out of the tree. Stories,
 * photos and handlers are made up here, and the handlers only write to a log, which each example
 * shows in its title.
 */
import { memo, startTransition, useState } from "react";
import { StyleSheet, View } from "react-native";
import { Utils } from "../../../core/Utils";
import { Photo } from "../../../model/photos";
import { Location } from "../../../model/profiles";
import { Story, VirirEriva } from "../../../model/stories";
import { SuperLikeData } from "../../../model/superLikes";
import type { MovingValue } from "../../../platform/movement";
import { useMovingValue } from "../../../platform/useMovingValue";
import { DiscoverStoryCard } from "../../../screens/explore/cards/DiscoverStoryCard";
import { PhotoStoryCard } from "../../../screens/explore/cards/PhotoStoryCard";
import { StorySwipeCard } from "../../../screens/explore/StorySwipeCard";
import { drawnFace } from "../drawnFace";
import { Example } from "../Example";

/**
 * Three are enough for one card that is leaving, the one that is active and one that waits beneath
 * them.
 */
const CARDS_TO_RENDER = 3;
/** The height of header and tab bar together. */
const AROUND_CARDS = 107;
/**
 * Only the discover cards have a fixed height; the stack takes what the device leaves it.
 */
const DISCOVER_HEIGHT = 480;

/** A landscape in the given shape and light. Drawn here: the kit page has no server to ask. */
function drawnPhoto(id: string, fullWidth: number, fullHeight: number, hue: number): Photo {
  // With preserveAspectRatio="none" the square view box is stretched to the given size, so one
  // drawing fills each shape. The second colour of the sky lies 40 degrees further round the
  // colour circle than the first.
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="${fullWidth}" height="${fullHeight}" viewBox="0 0 100 100" preserveAspectRatio="none"><defs><linearGradient id="s" x2="0" y2="1"><stop stop-color="hsl(${hue},60%,45%)"/><stop offset="1" stop-color="hsl(${hue + 40},80%,80%)"/></linearGradient></defs><path fill="url(#s)" d="M0 0h100v100H0z"/><circle cx="70" cy="45" r="9" fill="#fff8"/><path fill="hsl(${hue},30%,30%)" d="M0 70 30 50l25 22 20-12 25 20v20H0z"/><path fill="hsl(${hue},35%,20%)" d="M0 85q30-12 60 0t40-2v17H0z"/></svg>`;
  // The drawing contains "#" and "%". Without the encoding, the first "#" would end the data and
  // start a fragment, and the picture would be cut off.
  const fullUrl = `data:image/svg+xml,${encodeURIComponent(picture)}`;
  return Object.assign(new Photo(), { photoId: id, fullUrl, fullWidth, fullHeight });
}

/**
 * The three helpers give the shapes 9:16, 16:9 and 4:5, so that cards can be seen with photos that
 * are taller, wider or nearly as they are.
 */
const tall = (id: string, hue: number) => drawnPhoto(id, 1080, 1920, hue);
const wide = (id: string, hue: number) => drawnPhoto(id, 1600, 900, hue);
const ordinary = (id: string, hue: number) => drawnPhoto(id, 1080, 1350, hue);

const place = (name: string, country: string, countryiso: string) =>
  Object.assign(new Location(), { name, country, countryiso, showCountryFlag: true });

/**
 * Each member brings a different case for the layout: photos of mixed shapes with one description,
 * a very long name with a subtitle, a name written from right to left with 24 photos, and one with
 * little more than a name. The last two have no location.
 */
const people: Partial<Story>[] = [
  {
    name: "Marieke, 29",
    location: place("Utrecht", "Netherlands", "nl"),
    photos: [
      tall("1", 200),
      Object.assign(ordinary("2", 20), { photoDescription: "On top of the world, at last" }),
      wide("3", 120),
    ],
  },
  {
    name: "Maximiliane-Friederike von Hohenstein, 34",
    subTitle: "Looks for somebody to go up the hills with",
    premium: true,
    location: place("Garmisch-Partenkirchen", "Germany", "de"),
    photos: [ordinary("1", 260)],
  },
  {
    name: "عبد الرحمن, 31",
    premiumVip: true,
    virirEriva: new VirirEriva(),
    photos: Array.from({ length: 24 }, (_, index) => tall(String(index), 15 * index)),
  },
  { name: "Sem, 25", photos: [wide("1", 320), tall("2", 60)] },
];

/**
 * The index becomes the identifier, "0" to "3", which Discover uses as its key. As `person` is
 * spread last, an entry can replace the shared avatar.
 */
const stories = people.map((person, index) =>
  Object.assign(new Story(), {
    identifier: String(index),
    avatarUrl: drawnFace("#8c4fe6"),
    ...person,
  }),
);
const superLikeData = Object.assign(new SuperLikeData(), { hasFree: true });

const containerOf = (height: number) => ({ width: Utils.deviceWidth(), height });

/** Made once and kept, so that no card is drawn anew for them. */
function eventsOf(tell: (log: string) => void, dealNext: () => void, takeAway: () => void) {
  // Takes the words first and returns the handler: tellOf("sees") called with Sem's story logs
  // "sees Sem, 25".
  const tellOf = (what: string) => (story: Story) => tell(`${what} ${story.name}`);
  // Like tellOf, but async and with the answer true, so no vote is refused on this page.
  const vote = (what: string) => async (story: Story) => {
    tell(`${what} ${story.name}`);
    return true;
  };
  return {
    frame: {
      onTouch: () => {},
      onStartDragging: () => {},
      // A card that comes back is only logged. Were `top` raised for it too, the card beneath
      // would become active while this one still lies there.
      onSwiped: (_id: number, isReset: boolean, direction: string) => {
        tell(isReset ? "back" : direction);
        if (!isReset) {
          dealNext();
        }
      },
      onConfirmEnded: takeAway,
      onResetEnded: () => tell("at rest"),
    },
    card: {
      onActivated: tellOf("sees"),
      onHoldStart: tellOf("holds"),
      onHoldEnd: tellOf("no longer holds"),
      onPressPerson: tellOf("opens"),
      onPressLike: vote("likes"),
      onPressSuperLike: vote("super likes"),
      // The message "fail" is answered with false and any other with true, so both answers can be
      // tried by typing.
      onPressSendMessage: async (_type: string, { name }: Story, text: string) => {
        tell(`"${text}" to ${name}`);
        return text !== "fail";
      },
      onPressMorePhotos: () => {},
      // The index counts from zero, so index 0 is logged as "photo 1".
      onPhotoIndexChanged: (_identifier: string | null, index: number, typing: boolean) =>
        tell(`photo ${index + 1}${typing ? ", typing" : ""}`),
      onDraftChanged: () => {},
    },
  };
}

interface StackedProps {
  readonly id: number;
  readonly isOnTop: boolean;
  readonly events: ReturnType<typeof eventsOf>;
  readonly containerSize: ReturnType<typeof containerOf>;
  readonly animatedKeyboard: MovingValue;
}

/**
 * memo skips a card only while each of its props is the same as before. A new line in the log
 * draws Stack again, so Stack has to hand down the same `events` and `containerSize` each time.
 */
const StackedCard = memo(function StackedCard({ id, isOnTop, events, ...props }: StackedProps) {
  // Ids keep growing while there are four stories, so the remainder picks one: id 5 shows story 1,
  // the one story whose hasSuperLike is false. The wrapper fills the stack, and "box-none" keeps
  // it from taking touches that are meant for a card beneath it.
  return (
    <View pointerEvents="box-none" style={StyleSheet.absoluteFill}>
      <StorySwipeCard {...events.frame} id={id} isOnTop={isOnTop} mayDrag>
        <PhotoStoryCard
          {...events.card}
          {...props}
          active={isOnTop}
          story={stories[id % stories.length] as Story}
          hasSuperLike={id % stories.length !== 1}
          superLikeData={superLikeData}
        />
      </StorySwipeCard>
    </View>
  );
});

/** A stack that never ends. */
function Stack() {
  /**
   * `first` is the first card that is drawn, `top` the one on top. Cards that leave lie above it.
   */
  const [first, setFirst] = useState(0);
  const [top, setTop] = useState(0);
  const [log, setLog] = useState("at rest");
  // As in explore, React may take its time here: a card
  // that was let go moves on while the next one is drawn.
  const [events] = useState(() =>
    eventsOf(
      (news) => startTransition(() => setLog(news)),
      () => startTransition(() => setTop((now) => now + 1)),
      () => startTransition(() => setFirst((now) => now + 1)),
    ),
  );
  // Kept in state because containerOf returns a new object at each call, which would make memo
  // draw all cards again.
  const [containerSize] = useState(() => containerOf(Utils.deviceHeight() - AROUND_CARDS));
  const animatedKeyboard = useMovingValue(0);
  // Later siblings are drawn above earlier ones, hence the reversal: with `first` at 4 the ids are
  // 6, 5, 4, and 4 lies on top. Once 4 is swiped, `top` is 5, so 4 and 5 both count as on top
  // while 4 leaves. Then `first` becomes 5 and the ids are 7, 6, 5. The id is also the key, so a
  // card keeps its state as it moves up.
  const ids = Array.from({ length: CARDS_TO_RENDER }, (_, place) => first + place).reverse();
  return (
    <Example name={`Stack: ${log}`}>
      <View style={[styles.stack, containerSize]}>
        {ids.map((id) => (
          <StackedCard
            key={id}
            id={id}
            isOnTop={id <= top}
            events={events}
            containerSize={containerSize}
            animatedKeyboard={animatedKeyboard}
          />
        ))}
      </View>
    </Example>
  );
}

/**
 * Takes stories 1 and 2, the very long name and the one written from right to left, as these
 * strain the layout most.
 */
function Discover() {
  const [log, setLog] = useState("nothing yet");
  const containerSize = containerOf(DISCOVER_HEIGHT);
  return (
    <Example name={`Discover: ${log}`}>
      {stories.slice(1, 3).map((story) => (
        <View key={story.identifier} style={[styles.stack, containerSize]}>
          <DiscoverStoryCard
            story={story}
            containerSize={containerSize}
            onPressPerson={({ name }) => setLog(`opens ${name}`)}
            onPressPhoto={({ name }) => setLog(`opens the photos of ${name}`)}
          />
        </View>
      ))}
    </Example>
  );
}

export default function StoryCardsSection() {
  return (
    <>
      <Stack />
      <Discover />
    </>
  );
}

/**
 * The hidden overflow cuts a card off at the edge of the stack when it is dragged beyond it.
 */
const styles = StyleSheet.create({
  stack: { marginHorizontal: -16, overflow: "hidden" },
});
