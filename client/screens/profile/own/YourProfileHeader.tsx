/*
 * The header has three parts in a row: a way back if one is needed, the name with the place under
 * it, and the icons for friends and settings. It keeps no state and draws what it is given, so it
 * shows a loading text until the user is there. The sides are sized so that a short name stands in
 * the middle and a long one gets as much room as possible.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import type { Navigation } from "../../../core/Navigation";
import { Path } from "../../../core/Path";
import { listed } from "../../../core/texts/isolate";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import type { Settings } from "../../../model/memberSettings";
import type { User } from "../../../model/members";
import { IconsResources } from "../../../ui/images/IconsResources";
import type { Picture } from "../../../ui/images/Picture";
import { CountryFlag, TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { placeText } from "../../common/placeText";

const { color, font, mixin } = DefaultStyle;
const { images } = IconsResources;

/**
 * The height without the system's padding at the top. That is added to both minHeight and
 * paddingTop, so with a padding of 44 the header is 100 high and 56 remain for its content.
 */
const HEIGHT = 56;

interface Props {
  /**
   * Until the user is there, the title says that it is loading and the place shows three dots.
   */
  readonly user: User | null;
  /**
   * While null, the back button is shown, so the member isn't left without a way out, and the
   * friends icon is missing.
   */
  readonly settings: Settings | null;
  readonly navigation: Navigation;
}

interface IconProps {
  /**
   * A translation key, not the text itself; Icon looks it up for screen readers.
   */
  readonly label: string;
  readonly icon: Picture;
  readonly onPress: () => void;
}

/**
 * The area to press is 44 wide and high around an icon of 24, which leaves 10 on each side.
 */
const Icon = ({ label, icon, onPress }: IconProps) => (
  <TouchableOpacity
    accessibilityLabel={Translation.get(label)}
    onPress={onPress}
    style={styles.touch}
  >
    <Image source={icon} style={styles.icon} />
  </TouchableOpacity>
);

/** The member's name and place, with the ways to friends and settings. */
export function YourProfileHeader({ user, settings, navigation }: Props) {
  // May be undefined even when the user is known, so the flag is drawn only after a check.
  const location = user?.location;
  // With live streaming, the home tabs show live video in place of this page, which then lies above
  // them and needs a way back.
  const hasBackButton = !settings || settings.hasLiveStreaming === true;
  // The left side is drawn even when it is empty, because its width balances the icons on the
  // right.
  return (
    <View style={styles.header}>
      <View style={[styles.side, !hasBackButton && styles.free]}>
        {hasBackButton && (
          <Icon label="settings.back" icon={images.back()} onPress={navigation.goBack} />
        )}
      </View>
      <View style={styles.middle}>
        <View style={styles.name}>
          {location?.showCountryFlag && <CountryFlag code={location.countryiso} />}
          <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
            {user ? listed(user.firstName, user.age) : Translation.get("socialprofile.loading")}
          </Text>
          {user?.verified?.isverified && (
            <Image
              source={images.verified()}
              accessibilityLabel={Translation.get("socialprofile.verified")}
              style={styles.verified}
            />
          )}
        </View>
        <Text numberOfLines={1} style={styles.place}>
          {user ? placeText(location) : "..."}
        </Text>
      </View>
      <View style={[styles.side, styles.end]}>
        {settings?.hasInvite && (
          <Icon
            label="socialprofile.screen_friends_title"
            icon={images.friends()}
            onPress={() => navigation.navigate(Path.PATH_FRIENDS)}
          />
        )}
        <Icon
          label="settings.title_main"
          icon={images.settings()}
          onPress={() => navigation.navigate(Path.PATH_SETTINGS)}
        />
      </View>
    </View>
  );
}

/**
 * In a window 360 wide with a back button, the sides take 88 each and leave 184 for the name.
 * Without the button the left side may shrink to 16, which leaves 256. A short name doesn't need
 * that: the left side grows a hundred times as eagerly as the middle, so it reaches its limit of
 * 88 first, and the name is centred again.
 */
const styles = StyleSheet.create({
  header: {
    minHeight: HEIGHT + Utils.getHeaderPadding(),
    paddingTop: Utils.getHeaderPadding(),
    flexDirection: "row",
    alignItems: "center",
    backgroundColor: color.white,
  },
  /** Both as wide as two icons, so that the name stands in the middle. */
  side: { width: 88, flexDirection: "row" },
  /** A long name takes this place before it is cut. */
  free: { flexGrow: 100, width: 16, maxWidth: 88 },
  end: { justifyContent: "flex-end" },
  touch: { width: 44, height: 44, alignItems: "center", justifyContent: "center" },
  icon: { width: 24, height: 24, tintColor: mixin.color(color.black, 0.87) },
  middle: { flexGrow: 1, flexShrink: 1, alignItems: "center" },
  name: { flexDirection: "row", alignItems: "center", gap: 5, maxWidth: "100%" },
  title: { ...font.subheadingMedium, flexShrink: 1, color: color.body },
  verified: { width: 24, height: 24, tintColor: color.online },
  place: { color: mixin.color(color.black, 0.54), fontSize: 12 },
});
