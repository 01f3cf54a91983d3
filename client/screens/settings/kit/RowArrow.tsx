/*
 * Draws a right-pointing chevron in one fixed grey, as a square with sides of `spacing.x3`, for
 * the rows of the settings to place at their end.
 */
import { Image, StyleSheet } from "react-native";
import { IconsResources } from "../../../ui/images/IconsResources";
import DefaultStyle from "../../../ui/theme";

const { spacing } = DefaultStyle;
const ARROW_COLOR = "#C7C7CC";

/** Marks a row that leads to another screen. */
export const RowArrow = () => (
  <Image
    source={IconsResources.images.chevronRight()}
    tintColor={ARROW_COLOR}
    style={styles.arrow}
  />
);

const styles = StyleSheet.create({ arrow: { width: spacing.x3, height: spacing.x3 } });
