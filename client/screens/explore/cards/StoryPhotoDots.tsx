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
  readonly photoIndex: number;
  /** The height of a photo, and so the way that `place` makes from one photo to the next. */
  readonly height: number;
  /** How high the column may get: many dots stand closer together. */
  readonly room: number;
  readonly place: MovingValue;
  readonly typing: MovingValue;
}

/** A dot for each photo, and a hollow one for the message. */
export const StoryPhotoDots = memo(function StoryPhotoDots(props: Props) {
  const { amount, photoIndex, height, room, place, typing } = props;
  const cell = Math.min(CELL, room / (amount + 1));
  const marginBottom = cell - DOT;
  const indexes = Array.from({ length: amount }, (_, index) => index);
  return (
    <View style={styles.column}>
      {indexes.map((index) => (
        <View key={index} style={[styles.dot, { marginBottom }]} />
      ))}
      <MovingView follows={typing} look={TYPING} style={styles.ring} />
      <MovingView follows={typing} look={NOT_TYPING} style={styles.over}>
        {indexes.slice(Math.max(0, photoIndex - 1), photoIndex + 2).map((index) => (
          <MovingView
            key={index}
            follows={place}
            look={lookOf(index, height)}
            style={[styles.current, { top: index * cell }]}
          />
        ))}
      </MovingView>
    </View>
  );
});

const round = { width: DOT, height: DOT, borderRadius: DOT / 2 };
const shadow = { boxShadow: `0px 0px 4px ${color.black}` };

const styles = StyleSheet.create({
  column: { padding: (CELL - DOT) / 2 },
  dot: { ...round, ...shadow, opacity: 0.5, backgroundColor: color.white },
  ring: { ...round, ...shadow, borderWidth: 1.3, borderColor: color.white },
  over: { position: "absolute", top: (CELL - DOT) / 2, left: (CELL - DOT) / 2 },
  current: { ...round, position: "absolute", backgroundColor: color.white },
});
