/*
 * Shows one suggested message with an arrow on each side of a counter. It keeps no index of its
 * own: a swipe and a press on an arrow both call onTurn, and the page changes only when the parent
 * passes the new index back. OneByOne mirrors the pages for languages that run to the left, so the
 * index here always counts in the order of the suggestions.
 */
import { StyleSheet, Text, View } from "react-native";
import type { MessageBombSuggestion } from "../../../model/messageBombs";
import DefaultStyle from "../../../ui/theme";
import { OneByOne } from "./OneByOne";
import { PagerArrow } from "./PagerArrow";

const { color, font, mixin, spacing } = DefaultStyle;

interface Props {
  readonly suggestions: readonly MessageBombSuggestion[];
  readonly index: number;
  readonly onTurn: (index: number) => void;
}

/** The suggested messages, one at a time. */
export function SuggestionPager({ suggestions, index, onTurn }: Props) {
  const numberOf = (page: number) => page + 1;
  // Both arrows share these and differ only in their way. At index 0 of 5 the counter reads "1 /
  // 5", and the back arrow is faint, as its target would be -1.
  const arrow = { index, total: suggestions.length, numberOf, onTurn };
  return (
    <View style={styles.box}>
      <OneByOne
        pages={suggestions.map(({ value, text }) => (
          <View key={value} style={styles.page}>
            <Text style={styles.text}>{text}</Text>
          </View>
        ))}
        index={index}
        onTurn={onTurn}
      />
      <View style={styles.turning}>
        <PagerArrow {...arrow} way="back" />
        <Text accessibilityLiveRegion="polite" style={styles.counter}>
          {`${numberOf(index)} / ${suggestions.length}`}
        </Text>
        <PagerArrow {...arrow} way="forward" />
      </View>
    </View>
  );
}

/**
 * The counter has a fixed width so that the arrows don't move when its text grows, as from "9 /
 * 12" to "10 / 12".
 */
const styles = StyleSheet.create({
  box: {
    marginHorizontal: spacing.x2,
    marginBottom: spacing.x4,
    paddingVertical: spacing.x2,
    gap: spacing.x2,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: mixin.color(color.black, 0.12),
    borderRadius: 8,
    backgroundColor: color.white,
  },
  page: { flex: 1, justifyContent: "center", paddingHorizontal: spacing.x2 },
  text: { ...font.subheading, color: color.black, textAlign: "center" },
  turning: { flexDirection: "row", alignItems: "center", justifyContent: "center" },
  counter: {
    ...font.caption,
    width: 60,
    color: mixin.color(color.black, 0.38),
    textAlign: "center",
  },
});
