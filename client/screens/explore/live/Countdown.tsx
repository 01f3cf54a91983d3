/*
 * Shows a number that falls each second inside a shrinking disc, then a word for the last second,
 * and reports when that is over. The state `left` drives it all: each change draws anew and sets
 * the timer for the next step.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import DefaultStyle from "../../../ui/theme";
import { ProgressPie } from "../../common/ProgressPie";

const { color, font, mixin } = DefaultStyle;

const STEP_MS = 1000;
const SIZE = 160;

interface Props {
  readonly seconds: number;
  /** Called once. */
  readonly onElapsed: () => void;
}

/** Counts the seconds down, and ends with a word. */
export function Countdown({ seconds, onElapsed }: Props) {
  // One less than `seconds`, since the word takes the last step: 4 gives 3, 2, 1 and the word, so
  // `onElapsed` comes after 4 seconds, not 3.
  const [left, setLeft] = useState(seconds - 1);
  // Calls the latest `onElapsed` without being a dependency, so a new callback from the parent
  // doesn't restart the running second.
  const elapse = useEffectEvent(onElapsed);
  useEffect(() => {
    const timer = setTimeout(() => (left > 0 ? setLeft(left - 1) : elapse()), STEP_MS);
    // Unmounting halfway cancels the step, so `onElapsed` isn't called for a countdown that is
    // gone.
    return () => clearTimeout(timer);
  }, [left]);
  return (
    <View role="timer" aria-live="assertive" style={styles.disc}>
      <View aria-hidden style={styles.mirrored}>
        <ProgressPie
          progress={left / seconds}
          size={SIZE}
          color={color.white}
          unfilledColor={mixin.color(color.black, 0.38)}
        />
      </View>
      <Text style={styles.text}>{left || Translation.get("explore.live_countdown_go")}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  disc: { width: SIZE, height: SIZE, alignItems: "center", justifyContent: "center" },
  /** Mirrored, because a countdown runs the other way round than progress. */
  mirrored: { ...StyleSheet.absoluteFill, transform: [{ scaleX: -1 }] },
  text: { ...font.titleBold, fontSize: 40, lineHeight: 48, color: color.brand },
});
