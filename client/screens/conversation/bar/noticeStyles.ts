/*
 * Gives the notices one look: a centred title in strong black, a centred text in a paler one, and
 * buttons set in by 64 at the sides, with the gap between them instead of margins.
 */
import { StyleSheet } from "react-native";
import DefaultStyle from "../../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

/** For the notices at the foot, in place of the field. */
export const noticeStyles = StyleSheet.create({
  notice: { paddingTop: spacing.x2, paddingBottom: spacing.x3 },
  title: {
    ...font.subheadingMedium,
    marginHorizontal: spacing.x2,
    marginBottom: spacing.x1,
    color: mixin.color(color.black, 0.87),
    textAlign: "center",
  },
  text: {
    ...font.body,
    marginHorizontal: spacing.x2,
    color: mixin.color(color.black, 0.54),
    textAlign: "center",
  },
  buttons: { marginTop: spacing.x2, marginHorizontal: 64, gap: spacing.x2 },
});
