/*
 * Renders one row of the boost's activity list: the user's avatar, a translated sentence about
 * them, and below it a small tinted icon with a line of text. It keeps no state; the caller picks
 * the text key, icon and tint, and gets the user's id back on a press. The user's values pass
 * through `escapeValues` before they are put into the sentence, because that text carries markup
 * of its own, whose `b` parts are set in bold.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import { escapeValues } from "../../core/texts/markup";
import { Translation } from "../../core/texts/Translation";
import type { Person } from "../../model/members";
import type { Picture } from "../../ui/images/Picture";
import { TouchableHighlight, UserAvatar } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

const ICON_SIZE = 14;
const PRESSED_OPACITY = 0.95;
const PRESSED_COLOR = mixin.color(color.black, 0.05);

interface Props {
  readonly user: Person;
  /** The key of a text about `user`. */
  readonly translationString: string;
  readonly subIcon: Picture;
  readonly subText: string;
  readonly tintColorIcon: string;
  /**
   * Takes null as well, because the row hands on `user.userid` unchecked; the receiver decides
   * what to do without an id.
   */
  readonly onPress: (userId: number | null) => void;
}

/** What somebody did, and how long ago. */
export function BoostActivityListItem(props: Props) {
  const { user, translationString, subIcon, subText, tintColorIcon, onPress } = props;
  return (
    <TouchableHighlight
      underlayColor={PRESSED_COLOR}
      activeOpacity={PRESSED_OPACITY}
      onPress={() => onPress(user.userid)}
    >
      <View style={styles.row}>
        <UserAvatar user={user} />
        <View style={styles.texts}>
          <Translation
            get={translationString}
            assigns={{ user: escapeValues(user) }}
            style={{ default: styles.text, b: font.bodyBold }}
          />
          <View style={styles.time}>
            <Image source={subIcon} tintColor={tintColorIcon} style={styles.icon} />
            <Text style={styles.timeText}>{subText}</Text>
          </View>
        </View>
      </View>
    </TouchableHighlight>
  );
}

/**
 * The texts take the width that the avatar leaves, so a long sentence wraps inside the row instead
 * of running past its edge.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    padding: spacing.x2,
    borderBottomWidth: 0.5,
    borderBottomColor: mixin.color(color.black, 0.12),
  },
  texts: { flex: 1, marginLeft: spacing.x2 },
  text: { ...font.body, color: mixin.color(color.black, 0.87) },
  time: { flexDirection: "row", alignItems: "center", marginTop: spacing.x0_5 },
  icon: { width: ICON_SIZE, height: ICON_SIZE, marginRight: 3 },
  timeText: { ...font.caption, color: mixin.color(color.black, 0.38) },
});
