import { StyleSheet } from "react-native";
import DefaultStyle from "../../ui/theme";

const { color, spacing } = DefaultStyle;

/** Space for the button that floats over the end of the lists. */
const BOTTOM = 100;

/** What the lists of a boost have in common. */
export const boostList = StyleSheet.create({
  list: { flex: 1, backgroundColor: color.white },
  content: { paddingTop: spacing.x1, paddingBottom: BOTTOM },
});
