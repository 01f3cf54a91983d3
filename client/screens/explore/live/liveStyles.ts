import { StyleSheet } from "react-native";
import { Utils } from "../../../core/Utils";
import DefaultStyle from "../../../ui/theme";

const { color, font, spacing } = DefaultStyle;

const white = { color: color.white, textAlign: "center" } as const;

/** The styles that all pages of a member's own stream share: white on a dark ground. */
export const liveStyles = StyleSheet.create({
  page: { flex: 1, padding: spacing.x2, paddingTop: Utils.getHeaderPadding() + spacing.x2 },
  middle: { flex: 1, alignItems: "center", justifyContent: "center", gap: spacing.x2 },
  title: { ...font.titleMedium, ...white },
  description: { ...font.body, ...white },
  caption: { ...font.caption, ...white },
  faded: { opacity: 0.8 },
});
