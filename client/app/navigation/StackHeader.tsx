/*
 * Draws a row with the caller's button on the left and the title in the space that remains, below
 * the inset at the top of the display.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Utils } from "../../core/Utils";
import { FittingText } from "../../platform/FittingText";
import DefaultStyle from "../../ui/theme";

const { color, font, mixin } = DefaultStyle;

const HEIGHT = 56;
/**
 * Read once when the module loads. It counts in both `minHeight` and `paddingTop`: with an inset
 * of 24, the bar is at least 80 high and its content starts at 24. Larger text can still make it
 * grow.
 */
const TOP_INSET = Utils.getHeaderPadding();

interface Props {
  readonly title: string;
  /** The button on the left that closes the page. */
  readonly children: ReactNode;
}

/** The bar over screens that don't draw one themselves. */
export function StackHeader({ title, children }: Props) {
  return (
    <View style={styles.bar}>
      {children}
      <FittingText accessibilityRole="header" style={styles.title}>
        {title}
      </FittingText>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: "row",
    minHeight: TOP_INSET + HEIGHT,
    paddingTop: TOP_INSET,
    backgroundColor: color.backgroundColorDark,
    borderBottomWidth: 1,
    borderBottomColor: mixin.color(color.black, 0.12),
  },
  title: {
    ...font.titleMedium,
    flex: 1,
    alignSelf: "center",
    marginRight: 16,
    color: mixin.color(color.black, 0.87),
  },
});
