/*
 * Draws a heading as a padded box with a thin line under it. The text has the header role for
 * screen readers; on Android it goes through ViewHelper.strtoupper first, and elsewhere it is
 * shown as given.
 */
import { StyleSheet, Text, View } from "react-native";
import { ViewHelper } from "../../../core/texts/ViewHelper";
import { Utils } from "../../../core/Utils";
import DefaultStyle from "../../../ui/theme";

const { color, font, spacing } = DefaultStyle;

/** A heading for the rows below it. */
export const SubLabel = ({ translation }: { readonly translation: string }) => (
  <View style={styles.row}>
    <Text accessibilityRole="header" style={styles.text}>
      {Utils.isAndroid() ? ViewHelper.strtoupper(translation) : translation}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  row: {
    justifyContent: "center",
    minHeight: spacing.x6,
    paddingHorizontal: spacing.x2,
    borderBottomWidth: 1,
    borderBottomColor: color.borderGrey,
  },
  text: { ...font.caption, color: color.brand },
});
