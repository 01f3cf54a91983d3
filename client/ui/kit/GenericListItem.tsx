/*
 * Draws a row with a member's avatar on the left and text on the right. It has no state and
 * handles no presses, so whoever uses it has to wrap it to make it react. The second line is made
 * of an optional icon and an optional text, which don't depend on each other.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import type { Person, User } from "../../model/members";
import type { Picture } from "../images/Picture";
import DefaultStyle from "../theme";
import { UserAvatar } from "./UserAvatar";

const { color, font, mixin, spacing } = DefaultStyle;

interface Props {
  readonly user: User | Person;
  readonly text: string;
  /**
   * Null or undefined leaves the text out. An empty string still counts as a text and is drawn.
   */
  readonly subText?: string | null;
  /** Stands before the second line. */
  readonly subIcon?: Picture | null;
  /**
   * Left out, it means true; a row without a line below has to pass false.
   */
  readonly bottomBorder?: boolean;
}

/** A member's picture with one or two lines of text. */
export function GenericListItem(props: Props) {
  const { user, text, subText, subIcon, bottomBorder = true } = props;
  return (
    <View style={[styles.row, bottomBorder && styles.border]}>
      <UserAvatar user={user} />
      <View style={styles.texts}>
        <Text style={styles.text}>{text}</Text>
        <View style={styles.secondLine}>
          {subIcon != null && <Image source={subIcon} style={styles.icon} />}
          {subText != null && <Text style={styles.subText}>{subText}</Text>}
        </View>
      </View>
    </View>
  );
}

/**
 * The second text may shrink, so a long one wraps beside the icon instead of running out of the
 * row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", padding: spacing.x2 },
  border: { borderBottomWidth: 0.5, borderBottomColor: mixin.color(color.black, 0.12) },
  texts: { flex: 1, justifyContent: "center", marginLeft: spacing.x2 },
  text: { ...font.body, color: mixin.color(color.black, 0.87) },
  secondLine: { flexDirection: "row", alignItems: "center" },
  icon: { marginRight: 3 },
  subText: {
    ...font.caption,
    flexShrink: 1,
    marginTop: spacing.x0_5,
    color: mixin.color(color.black, 0.38),
  },
});
