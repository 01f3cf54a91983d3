/*
 * Tries out dragging and animation with three small examples. Each owns a moving value, which
 * DragView or run changes and which a Look translates into transforms and opacity, while React
 * state only records what happened for the heading. The card swings back from either side, the
 * handle is limited to one direction, and the bar can be stopped and resumed.
 */
import { useState } from "react";
import { StyleSheet, Text, TextInput, View } from "react-native";
import { DragView } from "../../../platform/DragView";
import { type Look, sliding } from "../../../platform/Look";
import { MovingView } from "../../../platform/MovingView";
import { halt, run } from "../../../platform/movement";
import { useMovingValue } from "../../../platform/useMovingValue";
import { NeutralButton } from "../../../ui/kit/styledButtons";
import DefaultStyle from "../../../ui/theme";
import { Example } from "../Example";

const { color, font, spacing } = DefaultStyle;

/**
 * Far enough out to serve as the end of the range on either side; the card's look is defined from
 * -600 to 600.
 */
const FAR = 600;
const RETURN_MS = 250;
const BAR_MS = 10_000;

/**
 * Stops and outputs pair up by position. The translation equals the offset, so the card keeps to
 * the finger, while the tilt reaches 20 degrees at 600 and -20 at -600.
 */
const TILTED: Look = { at: [-FAR, 0, FAR], translateX: [-FAR, 0, FAR], rotate: [-20, 0, 20] };
/**
 * Driven by the card's offset too: invisible and half size at 0, fully shown at 100.
 */
const MARK: Look = { at: [0, 100], opacity: [0, 1], scale: [0.5, 1] };
const SLIDING = sliding("y", -60, 60);
const FILLING: Look = { at: [0, 1], scaleX: [0, 1] };

/**
 * Holds a button and a text field inside the draggable area, to check that pressing and marking
 * text still work there.
 */
function Card() {
  const offset = useMovingValue(0);
  const [end, setEnd] = useState("at rest");
  const [presses, setPresses] = useState(0);
  // The callback runs after the return, so it extends the state current at that moment instead of
  // the one captured at render: "right, fast" becomes "right, fast, back".
  const goBack = () =>
    run(offset, { to: 0, ms: RETURN_MS }, () => setEnd((state) => `${state}, back`));
  return (
    <Example name={`Card: ${end}; pressed ${presses} times`}>
      <DragView
        axis="x"
        offset={offset}
        start={5}
        look={TILTED}
        onRelease={(at, speed) => {
          // The sign of the position gives the side, with 0 counted as right. Speed is signed as
          // well, hence the absolute value before comparing it with 0.5.
          setEnd(`${at < 0 ? "left" : "right"}${Math.abs(speed) > 0.5 ? ", fast" : ""}`);
          goBack();
        }}
        onCancel={() => {
          // A cancelled drag has no release, so the card must be sent back from here as well or it
          // would stay where it was left.
          setEnd("cancelled");
          goBack();
        }}
        style={styles.card}
      >
        <MovingView follows={offset} look={MARK} style={styles.mark} />
        <NeutralButton text="Press or drag" onPress={() => setPresses(presses + 1)} />
        <TextInput
          aria-label="Words on the card"
          defaultValue="Mark these words"
          style={styles.field}
        />
      </DragView>
    </Example>
  );
}

/**
 * With mayGoForth off, the handle is kept from moving towards positive offsets, which on this axis
 * means down. Release and cancel share one way back.
 */
function Handle() {
  const offset = useMovingValue(0);
  const comeToRest = () => run(offset, { to: 0, ms: RETURN_MS });
  return (
    <Example name="Up only">
      <DragView
        axis="y"
        offset={offset}
        start={5}
        mayGoForth={false}
        look={SLIDING}
        onRelease={comeToRest}
        onCancel={comeToRest}
        style={styles.handle}
      />
    </Example>
  );
}

function Bar() {
  const progress = useMovingValue(0);
  const [state, setState] = useState("empty");
  // Halting first yields the current position, from which the remaining time follows: at 0.25 it
  // is 0.75 * 10000 = 7500 ms. Together with the linear easing this keeps the speed the same after
  // a stop. From a full bar the time is 0.
  const fill = () => {
    setState("running");
    halt(progress, (at) =>
      run(progress, { to: 1, ms: (1 - at) * BAR_MS, easing: (share) => share }, () =>
        setState("full"),
      ),
    );
  };
  return (
    <Example name={`Bar: ${state}`}>
      <MovingView follows={progress} look={FILLING} style={styles.bar} />
      <View style={styles.row}>
        <NeutralButton text="Run" onPress={fill} />
        <NeutralButton
          text="Stop"
          onPress={() => halt(progress, (at) => setState(`${Math.round(100 * at)} percent`))}
        />
      </View>
    </Example>
  );
}

export default function DraggingSection() {
  return (
    <>
      <Card />
      <Handle />
      <Bar />
      <Text style={styles.text}>Swipe up and down over the card to scroll the page.</Text>
    </>
  );
}

/**
 * The bar is scaled from its left edge; with the default origin in the centre it would grow to
 * both sides. The mark is positioned absolutely so that it takes no space in the card.
 */
const styles = StyleSheet.create({
  card: {
    gap: spacing.x2,
    padding: spacing.x2,
    borderRadius: spacing.x1,
    backgroundColor: color.mercury,
  },
  mark: {
    position: "absolute",
    top: spacing.x1,
    right: spacing.x1,
    width: spacing.x3,
    height: spacing.x3,
    borderRadius: spacing.x2,
    backgroundColor: color.brand,
  },
  field: { ...font.body, padding: spacing.x1, backgroundColor: color.white },
  handle: { width: 60, height: 60, borderRadius: 30, backgroundColor: color.brand },
  bar: {
    height: 4,
    marginBottom: spacing.x1,
    backgroundColor: color.brand,
    transformOrigin: "left",
  },
  row: { flexDirection: "row", gap: spacing.x1 },
  text: { ...font.body, color: color.body },
});
