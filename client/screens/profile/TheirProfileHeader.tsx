/*
 * Draws the top of another member's profile: the way back, the name with age, flag and verified
 * mark, the place below it, and the button for the menu. It keeps no state and passes both presses
 * on to its owner. While there is no user, a loading text and dots fill the two lines, so the
 * header keeps its shape and both buttons work.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import { listed } from "../../core/texts/isolate";
import { Translation } from "../../core/texts/Translation";
import { Utils } from "../../core/Utils";
import type { Person } from "../../model/members";
import type { Location } from "../../model/profiles";
import { IconsResources } from "../../ui/images/IconsResources";
import { MessagesResources } from "../../ui/images/MessagesResources";
import { ButtonBack, CountryFlag, TouchableOpacity } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

/**
 * Without the padding for the system's bar at the top. A padding of 24 makes the header at least
 * 80 high and leaves 56 for its content.
 */
const HEIGHT = 56;

interface Props {
  /** Null while nothing is known of the member. */
  readonly user: Person | null;
  readonly onBackPress: () => void;
  readonly onControlsPress: () => void;
}

/**
 * The country is named only where its flag may be shown, too; otherwise the name of the place
 * stands alone.
 */
const placeOf = ({ name, country, showCountryFlag }: Location) =>
  listed(name, showCountryFlag ? country : null);

/** The name and place of another member, with the ways back and to the menu. */
export function TheirProfileHeader(props: Props) {
  const { user, onBackPress, onControlsPress } = props;
  // Undefined without a user, and perhaps missing with one: then the flag is left out and the
  // second line stays empty, while the dots are only for a user who isn't there yet.
  const location = user?.location;
  return (
    <View style={styles.header}>
      <View>
        <ButtonBack onPressBack={onBackPress} />
      </View>
      <View style={styles.middle}>
        <View style={styles.row}>
          {location?.showCountryFlag && (
            <CountryFlag code={location.countryiso} style={styles.flag} />
          )}
          <Text accessibilityRole="header" numberOfLines={1} style={styles.name}>
            {user ? listed(user.firstName, user.age) : Translation.get("socialprofile.loading")}
          </Text>
          {user?.verified?.isverified && (
            <Image
              source={IconsResources.images.verified()}
              accessibilityLabel={Translation.get("socialprofile.verified")}
              style={styles.verified}
            />
          )}
        </View>
        <Text numberOfLines={1} style={styles.place}>
          {user ? location && placeOf(location) : "..."}
        </Text>
      </View>
      <TouchableOpacity
        accessibilityLabel={Translation.get("liveme.more")}
        onPress={onControlsPress}
        style={styles.menu}
      >
        <Image source={MessagesResources.images.moreAndroid()} style={styles.icon} />
      </TouchableOpacity>
    </View>
  );
}

/**
 * The header has a least height, so larger text can make it grow. The middle takes the width that
 * the two buttons leave, and a long name shrinks to one line before it can push out the verified
 * mark.
 */
const styles = StyleSheet.create({
  header: {
    minHeight: HEIGHT + Utils.getHeaderPadding(),
    paddingTop: Utils.getHeaderPadding(),
    flexDirection: "row",
  },
  middle: { flex: 1, justifyContent: "center" },
  row: { flexDirection: "row", alignItems: "center", gap: spacing.x1 },
  flag: { width: 24, height: 16 },
  name: { ...font.subheadingMedium, flexShrink: 1, color: color.body },
  icon: { width: 24, height: 24, tintColor: color.body },
  verified: { width: 24, height: 24, tintColor: color.azure },
  place: { ...font.caption, color: mixin.color(color.black, 0.54) },
  menu: { justifyContent: "center", paddingHorizontal: spacing.x2 },
});
