/*
 * Draws one like as an icon that floats up over the stream. On mounting, the component draws its
 * way by lot and runs a single progress value from 0 to 1, from which MovingView takes tilt,
 * drift, height and opacity. At the end it hands its user id back, and StoryStreamLikes takes the
 * bubble out of its list.
 */
import { memo, useEffect, useState } from "react";
import { Image, StyleSheet } from "react-native";
import type { Look } from "../../../platform/Look";
import { MovingView } from "../../../platform/MovingView";
import { run } from "../../../platform/movement";
import { useMovingValue } from "../../../platform/useMovingValue";
import { ExploreResources } from "../../../ui/images/ExploreResources";
import DefaultStyle from "../../../ui/theme";

const { color } = DefaultStyle;

const RISE_MS = 7000;
const SIZE = 40;

/**
 * A whole number from 0 to most, both ends included.
 */
const upTo = (most: number) => Math.round(most * Math.random());

/** Each bubble takes a way of its own: it tilts, drifts a little to the left, rises and fades. */
function findWay(): Look {
  // From -25 to 25. A tilt of 10 turns on to 35 while the bubble moves from drift to 0; a tilt of
  // -10 turns to -35 while it moves from 0 to -drift. Both go left.
  const tilt = upTo(50) - 25;
  const drift = 10 + upTo(5);
  return {
    at: [0, 1],
    opacity: [Math.max(0.8, Math.random()), 0],
    rotate: tilt > 0 ? [tilt, tilt + 25] : [tilt, tilt - 25],
    translateX: tilt > 0 ? [drift, 0] : [0, -drift],
    translateY: [0, -150 - upTo(50)],
  };
}

interface Props {
  readonly userId: number;
  /** The bubble has faded. */
  readonly onEnd: (userId: number) => void;
}

/** One like that rises over a stream. */
export const StoryStreamLike = memo(function StoryStreamLike({ userId, onEnd }: Props) {
  const progress = useMovingValue(0);
  // Drawn by lot once per mount; a new way at each render would make the bubble jump.
  const [way] = useState(findWay);
  // A new onEnd would start the run again, so the parent has to pass the same function each time.
  useEffect(
    () => run(progress, { to: 1, ms: RISE_MS }, () => onEnd(userId)),
    [progress, userId, onEnd],
  );
  return (
    <MovingView follows={progress} look={way} style={styles.bubble}>
      <Image source={ExploreResources.images.likeIcon()} style={styles.icon} />
    </MovingView>
  );
});

const styles = StyleSheet.create({
  bubble: {
    position: "absolute",
    left: 0,
    right: 0,
    bottom: 0,
    height: SIZE,
    alignItems: "center",
    justifyContent: "center",
  },
  icon: { width: SIZE / 2, height: SIZE / 2, tintColor: color.white },
});
