/*
 * Lays out an avatar, a name with an optional second line, and whatever the caller puts at the
 * end, such as a checkbox. It handles no presses itself; a caller that wants them wraps the row.
 */
import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";
import type { Person } from "../../model/members";
import { UserAvatar } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";

const { color, font, spacing } = DefaultStyle;

interface Props {
  readonly person: Person;
  readonly name: string;
  /**
   * Null or an empty text leaves out the second line, and the name alone is centred beside the
   * avatar.
   */
  readonly detail: string | null;
  /** Stands at the end of the row. */
  readonly children?: ReactNode;
}

/** The row of somebody whom the member knows. */
export function InviteListRow({ person, name, detail, children }: Props) {
  return (
    <View style={styles.row}>
      <UserAvatar user={person} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        {Boolean(detail) && (
          <Text numberOfLines={1} style={styles.detail}>
            {detail}
          </Text>
        )}
      </View>
      {children}
    </View>
  );
}

/**
 * The texts take the free width, which pushes the children to the end and cuts long names to one
 * line.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 72,
    flexDirection: "row",
    alignItems: "center",
    paddingHorizontal: spacing.x2,
  },
  texts: { flex: 1, marginHorizontal: spacing.x2 },
  name: { ...font.subheading, color: color.body },
  detail: { ...font.caption, color: color.grey },
});
