/*
 * Tries out list rows and a card that can be swiped aside, by finger or through a ref. There are
 * two kinds of handlers: `archive` takes the name out of the state, so its row is gone for good,
 * while those made by `tell` only log and wait, so their item stays in place. All of them write to
 * one log, which is shown in the title of the first example.
 */
import { useRef, useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { Utils } from "../../../core/Utils";
import { SwipeableListCard } from "../../../ui/kit/SwipeableListCard";
import { SwipeableListItem } from "../../../ui/kit/SwipeableListItem";
import type { SwipeableHandle } from "../../../ui/kit/SwipeableRow";
import { NeutralButton } from "../../../ui/kit/styledButtons";
import { TouchableOpacity } from "../../../ui/kit/TouchableOpacity";
import DefaultStyle from "../../../ui/theme";
import { Example } from "../Example";

const { color, font, mixin, spacing } = DefaultStyle;

const HEIGHT = 82;
const WORK_MS = 1000;

/** Stands in for a server that answers, but leaves the row in its list. */
const failLater = () => Utils.sleep(WORK_MS);

/**
 * Serves as the content of the rows and of the card. Only the threads pass onPress; the others are
 * there to be swiped.
 */
function Row({ name, onPress }: { readonly name: string; readonly onPress?: () => void }) {
  return (
    <TouchableOpacity accessibilityLabel={name} onPress={onPress} style={styles.row}>
      <Text style={styles.name}>{name}</Text>
    </TouchableOpacity>
  );
}

/**
 * The box fills the space it is given, and `style` decides at which end the text stands: atStart
 * for iconLeft, atEnd for iconRight.
 */
const icon = (text: string, style: object) => (
  <View style={[styles.icon, style]}>
    <Text style={styles.iconText}>{text}</Text>
  </View>
);

export default function SwipingSection() {
  const [threads, setThreads] = useState(["Marieke", "Sem", "Lotte"]);
  const [log, setLog] = useState("nothing yet");
  // Gives the two buttons a way to start the swipes of Anouk's row. It is null until that row is
  // mounted, hence the `?.` at each use.
  const anouk = useRef<SwipeableHandle>(null);
  // Filters the list as it is at the time of the update, so two rows archived shortly after one
  // another both go. The name is the key as well as the item, so no name may occur twice.
  const archive = async (name: string) => {
    setLog(`${name} archived`);
    setThreads((all) => all.filter((other) => other !== name));
  };
  // Takes the words first and returns the handler: tell("no to") called with "Anouk" logs "no to
  // Anouk" and returns a promise that takes WORK_MS. The name comes from `item`, which is why the
  // card logs "yes to the card".
  const tell = (what: string) => (name: string) => {
    setLog(`${what} ${name}`);
    return failLater();
  };
  // An icon belongs to the swipe in the opposite direction: Anouk's iconLeft says "Yes", and so
  // does onSwipeRightEnd. Bram can't be swiped to the right, so his row has neither iconLeft nor
  // onSwipeRightEnd.
  return (
    <>
      <Example name={`Swipes either way: ${log}`}>
        {threads.map((name) => (
          <SwipeableListItem
            key={name}
            item={name}
            height={HEIGHT}
            onSwipeLeftEnd={archive}
            onSwipeRightEnd={archive}
            swipeLeftLabel={`Archive ${name}`}
            iconLeft={icon("Archive", styles.atStart)}
            iconRight={icon("Archive", styles.atEnd)}
            backgroundStyle={styles.ground}
          >
            <Row name={name} onPress={() => setLog(`${name} opened`)} />
          </SwipeableListItem>
        ))}
      </Example>
      <Example name="Comes back when the work has failed; buttons swipe too">
        <SwipeableListItem
          ref={anouk}
          item="Anouk"
          height={HEIGHT}
          responsiveness={20}
          onSwipeLeftEnd={tell("no to")}
          onSwipeRightEnd={tell("yes to")}
          iconLeft={icon("Yes", styles.atStart)}
          iconRight={icon("No", styles.atEnd)}
          backgroundStyle={styles.ground}
        >
          <Row name="Anouk" />
        </SwipeableListItem>
        <View style={styles.buttons}>
          <NeutralButton text="No" onPress={() => anouk.current?.swipeLeft()} />
          <NeutralButton text="Yes" onPress={() => anouk.current?.swipeRight()} />
        </View>
      </Example>
      <Example name="To the left only">
        <SwipeableListItem
          item="Bram"
          height={HEIGHT}
          swipeRightEnabled={false}
          onSwipeLeftEnd={tell("unblocked")}
          swipeLeftLabel="Unblock Bram"
          iconRight={icon("Unblock", styles.atEnd)}
          backgroundStyle={styles.ground}
        >
          <Row name="Bram" />
        </SwipeableListItem>
      </Example>
      <Example name="Card">
        <SwipeableListCard
          item="card"
          height={HEIGHT}
          onSwipeLeftEnd={tell("no to the")}
          onSwipeRightEnd={tell("yes to the")}
        >
          <Row name="A card that tilts" />
        </SwipeableListCard>
      </Example>
    </>
  );
}

/**
 * The row has the same HEIGHT that the swipeable items get as a prop; the two have to change
 * together.
 */
const styles = StyleSheet.create({
  row: {
    height: HEIGHT,
    justifyContent: "center",
    paddingHorizontal: spacing.x2,
    borderBottomWidth: 1,
    borderColor: mixin.color(color.black, 0.12),
    backgroundColor: color.white,
  },
  name: { ...font.subheading, color: color.body },
  ground: { backgroundColor: color.coralRed },
  icon: { flex: 1, justifyContent: "center", paddingHorizontal: spacing.x2 },
  atStart: { alignItems: "flex-start" },
  atEnd: { alignItems: "flex-end" },
  iconText: { ...font.captionMedium, color: color.white },
  buttons: { flexDirection: "row", gap: spacing.x1, marginTop: spacing.x1 },
});
