/*
 * Draws a pressable banner for a boost from the seconds left in a Countdown and a number of
 * people. Those seconds choose between three looks: time and present tense, present tense alone,
 * or a line saying that the boost has ended with the count in the past tense. The parent owns the
 * countdown and decides what a press does.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import type { Countdown } from "../../../core/Countdown";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import { useStateOf } from "../../../core/usePresenter";
import { SocialProfileResources } from "../../../ui/images/SocialProfileResources";
import { TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { palette } from "../../../ui/theme/palette";

const { color, font, spacing } = DefaultStyle;
const { images } = SocialProfileResources;

interface Props {
  readonly countdown: Countdown;
  readonly seeingYouCount: number;
  readonly onPress: () => void;
}

/** Tells how long a boost still runs, and how many people it has shown the member to. */
export function BoostCountdownBanner({ countdown, seeingYouCount: count, onPress }: Props) {
  // A number above 0 is time left, 0 is the end, and null means that the time isn't known.
  const { secondsLeft } = useStateOf(countdown);
  // A boost whose end is unclear counts as running: told that it is over, the member would buy
  // another one.
  const isRunning = secondsLeft !== 0;
  // Both states show this line, so it is built once and only its key differs.
  const people = (
    <Translation
      get={isRunning ? "boost.x_people_seeing_you" : "boost.x_people_saw_you"}
      assigns={{ count }}
      numberOfLines={2}
      style={{ default: styles.text, b: styles.count }}
    />
  );
  // With 90 seconds left the time reads "01:30". Null also counts as running, so it needs its own
  // check before it is formatted. At 0 the time goes and the line about the end appears above the
  // count.
  return (
    <TouchableOpacity onPress={onPress} style={styles.banner}>
      <View style={styles.disc}>
        <Image source={images.boost()} tintColor={color.white} style={styles.icon} />
      </View>
      {isRunning && secondsLeft !== null && (
        <Text style={styles.time}>{Utils.formatMMSS(secondsLeft)}</Text>
      )}
      <View style={[styles.texts, isRunning && styles.textsAtEnd]}>
        {!isRunning && (
          <Text style={styles.text}>{Translation.get("boost.your_boost_has_ended")}</Text>
        )}
        {people}
      </View>
      <Image source={images.forwardArrow()} tintColor={color.white} style={styles.icon} />
    </TouchableOpacity>
  );
}

/**
 * `textsAtEnd` means the far edge of the row, not the end of the boost: it applies while the boost
 * runs and pushes the count away from the time.
 */
const styles = StyleSheet.create({
  banner: {
    minHeight: 56,
    flexDirection: "row",
    alignItems: "center",
    gap: spacing.x1,
    paddingHorizontal: spacing.x2,
    backgroundColor: color.boostColorDark,
  },
  disc: {
    width: 32,
    height: 32,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 16,
    backgroundColor: color.boostColorV2,
  },
  icon: { width: 24, height: 24 },
  time: { ...font.titleMedium, color: color.white },
  texts: { flex: 1 },
  textsAtEnd: { alignItems: "flex-end" },
  text: { ...font.body, color: color.white },
  count: { ...font.bodyMedium, color: palette.amber },
});
