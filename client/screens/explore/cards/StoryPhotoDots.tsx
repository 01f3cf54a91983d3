import { memo } from "react";
import { StyleSheet, View } from "react-native";
import type { Look } from "../../../platform/Look";
import { MovingView } from "../../../platform/MovingView";
import type { MovingValue } from "../../../platform/movement";
import DefaultStyle from "../../../ui/theme";

const { color } = DefaultStyle;

const DOT = 8;
const CELL = 16;

const TYPING: Look = { at: [0, 1], opacity: [0.5, 1], scale: [1, 1.5] };
const NOT_TYPING: Look = { at: [0, 1], opacity: [1, 0] };

/** Bright and larger while its photo is shown, and on the way there. */
const lookOf = (index: number, height: number): Look => ({
  at: [-(index + 1) * height, -index * height, -(index - 1) * height],
  opacity: [0, 1, 0],
  scale: [1, 1.5, 1],
});

interface Props {
  readonly amount: number;
  /** Of a photo, which is how far `place` goes from one to the next. */
  readonly height: number;
  readonly place: MovingValue;
  readonly typing: MovingValue;
}

/** A dot for each photo, and a hollow one for the message. */
export const StoryPhotoDots = memo(function StoryPhotoDots(props: Props) {
  const { amount, height, place, typing } = props;
  const indexes = Array.from({ length: amount }, (_, index) => index);
  return (
    <>
      {indexes.map((index) => (
        <View key={index} style={styles.cell}>
          <View style={styles.dot} />
        </View>
      ))}
      <View style={styles.cell}>
        <MovingView follows={typing} look={TYPING} style={styles.ring} />
      </View>
      <MovingView follows={typing} look={NOT_TYPING} style={StyleSheet.absoluteFill}>
        {indexes.map((index) => (
          <View key={index} style={styles.cell}>
            <MovingView follows={place} look={lookOf(index, height)} style={styles.current} />
          </View>
        ))}
      </MovingView>
    </>
  );
});

const round = { width: DOT, height: DOT, borderRadius: DOT / 2 };
const shadow = { boxShadow: `0px 0px 4px ${color.black}` };

const styles = StyleSheet.create({
  /** So many photos that they don't fit draw closer together. */
  cell: {
    width: CELL,
    height: CELL,
    flexShrink: 1,
    alignItems: "center",
    justifyContent: "center",
  },
  dot: { ...round, ...shadow, opacity: 0.5, backgroundColor: color.white },
  current: { ...round, backgroundColor: color.white },
  ring: { ...round, ...shadow, borderWidth: 1.3, borderColor: color.white },
});
