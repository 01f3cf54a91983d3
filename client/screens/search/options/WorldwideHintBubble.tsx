/*
 * Shows a translated text in a panel, with an arrow below it near the end of the line. The arrow
 * is no picture but an empty view, shaped by its borders alone.
 */
import { StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import DefaultStyle from "../../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;
const ARROW_WIDTH = 10;
const ARROW_HEIGHT = 5;

/** Points down at the end of the distance slider, where "worldwide" is. */
export const WorldwideHintBubble = () => (
  <View style={styles.bubble}>
    <View style={styles.panel}>
      <Text style={styles.text}>{Translation.get("search.worldwide_set")}</Text>
    </View>
    <View style={styles.arrow} />
  </View>
);

/**
 * Without content the arrow is only its borders. The coloured top one is 5 high, and transparent
 * ones of 10 / 2 = 5 at each side cut it slantwise, which leaves a triangle that points down.
 */
const styles = StyleSheet.create({
  bubble: { backgroundColor: color.white },
  panel: { padding: spacing.x2_5, backgroundColor: color.searchCardOverlay },
  text: { ...font.body, color: color.white },
  arrow: {
    ...mixin.rtlProp("marginRight", "marginLeft", spacing.x2),
    alignSelf: "flex-end",
    borderTopWidth: ARROW_HEIGHT,
    borderTopColor: color.searchCardOverlay,
    borderLeftWidth: ARROW_WIDTH / 2,
    borderLeftColor: color.transparent,
    borderRightWidth: ARROW_WIDTH / 2,
    borderRightColor: color.transparent,
  },
});
