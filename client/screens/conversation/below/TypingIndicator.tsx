/*
 * Draws a row with up to two parts: animated dots with the name of the person who is typing, and a
 * notice with moving bars for an upload. The dots share one value from useSwing, and each turns
 * its own stretch of that value into an opacity. Each part exists only while its flag is set, so
 * its animation starts and ends with it.
 */
import { memo } from "react";
import { StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import type { Person } from "../../../model/members";
import type { Look } from "../../../platform/Look";
import { MovingView } from "../../../platform/MovingView";
import DefaultStyle from "../../../ui/theme";
import { UploadingLoader } from "./UploadingLoader";
import { useSwing } from "./useSwing";

const { color, font, spacing } = DefaultStyle;

/**
 * The value rises to 3, where all dots are fully lit, and falls back faster than it rose. Halfway
 * up, at 1.5 after 400 ms, the first dot has an opacity of 0.5 and the second of (1.5 - 1) / 2 =
 * 0.25, while the third starts only at 2. With reduced motion useSwing doesn't go back from 3, so
 * the dots stay lit.
 */
const SWING = { to: 3, thereMs: 800, backMs: 200 };

/** The dots light up one after the other. */
const dots: readonly Look[] = [0, 1, 2].map((from) => ({ at: [from, 3], opacity: [0, 1] }));

interface Props {
  readonly isTyping: boolean;
  /** The member's own photo or video is on its way. */
  readonly isUploading: boolean;
  readonly person: Person;
}

/**
 * Apart from the indicator so that the hook runs only while the dots are shown.
 */
function TypingDots() {
  const progress = useSwing(SWING);
  return (
    <View style={styles.disc}>
      {dots.map((look) => (
        <MovingView key={look.at[0]} follows={progress} look={look} style={styles.dot} />
      ))}
    </View>
  );
}

/** Tells that the other member is typing, or that the member's own photo or video is on its way. */
export const TypingIndicator = memo(function TypingIndicator(props: Props) {
  // Both flags may be set, and the two parts then share the width equally. With neither, the row
  // is still drawn and takes up its padding.
  const { isTyping, isUploading, person } = props;
  const { get } = Translation;
  return (
    <View style={styles.row}>
      {isTyping && (
        <View style={styles.half}>
          <TypingDots />
          <Text style={styles.text}>
            {get("messages.user_typing", { firstName: person.firstName, user: person })}
          </Text>
        </View>
      )}
      {isUploading && (
        <View style={[styles.half, styles.uploading]}>
          <Text style={styles.text}>{get("messages.progress_uploading_media")}</Text>
          <UploadingLoader />
        </View>
      )}
    </View>
  );
});

/**
 * A dot is 2 wide with 1.5 on either side, so the centres are 5 apart and the three dots take up
 * 15 in the disc.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", paddingVertical: 8, paddingHorizontal: 16 },
  half: { flex: 1, flexDirection: "row", alignItems: "center", gap: 12 },
  uploading: { justifyContent: "flex-end", gap: 10 },
  disc: {
    width: spacing.x3,
    height: spacing.x3,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    borderRadius: spacing.x1_5,
    backgroundColor: color.veryLightGrey,
  },
  dot: {
    width: 2,
    height: 2,
    marginHorizontal: 1.5,
    borderRadius: 1,
    backgroundColor: color.black,
  },
  text: { ...font.body, flexShrink: 1, minWidth: 0, color: color.grey },
});
