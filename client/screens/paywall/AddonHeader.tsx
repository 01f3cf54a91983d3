/*
 * Draws the title bar of an offer, with room above the title for the header padding.
 */
import { StyleSheet, View } from "react-native";
import { Utils } from "../../core/Utils";
import { FittingText } from "../../platform/FittingText";
import DefaultStyle from "../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

/**
 * The height without the inset. With an inset of 20 the bar is at least 76 high, and a taller
 * title can stretch it.
 */
const HEIGHT = 56;
/**
 * Read once as the module loads; the styles don't follow a later change.
 */
const TOP_INSET = Utils.getHeaderPadding();

/** The title of an offer that follows a purchase. */
export const AddonHeader = ({ title }: { readonly title: string }) => (
  <View style={styles.bar}>
    <FittingText accessibilityRole="header" style={styles.title}>
      {title}
    </FittingText>
  </View>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: "row",
    alignItems: "center",
    minHeight: TOP_INSET + HEIGHT,
    paddingTop: TOP_INSET,
    paddingHorizontal: spacing.x2,
    backgroundColor: color.backgroundColorDark,
    borderBottomWidth: 1,
    borderBottomColor: mixin.color(color.black, 0.12),
  },
  title: { ...font.title, flex: 1, color: color.brand, textAlign: "center" },
});
