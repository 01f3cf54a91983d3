import { StyleSheet } from "react-native";
import DefaultStyle from "../../../ui/theme";

const { color, font, spacing } = DefaultStyle;

export const AVATAR = 160;
const BADGE = 50;

/** Lets a long name break: it would be cut at both ends otherwise. */
const asWideAsThePage = { maxWidth: "100%" } as const;

/** What the notices that take the place of the messages have in common. */
export const NotificationScreenStyles = StyleSheet.create({
  avatar: { width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2 },
  /** Over the lower edge of the avatar. */
  badge: {
    width: BADGE,
    height: BADGE,
    marginTop: -26,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: BADGE / 2,
    backgroundColor: color.white,
  },
  icon: { width: 24, height: 24 },
  title: {
    ...font.titleMedium,
    ...asWideAsThePage,
    marginTop: spacing.x2,
    color: color.black,
    textAlign: "center",
  },
  description: {
    ...font.body,
    ...asWideAsThePage,
    marginTop: spacing.x1,
    color: color.gray,
    textAlign: "center",
  },
  /** Below the texts. */
  action: { marginTop: spacing.x3 },
});
