/*
 * Draws the top of a story card: a shade over the photo, a pressable row with the avatar, the
 * texts and perhaps a live badge, then a label and whatever `children` holds. Touches that hit
 * neither the row nor another touchable part fall through to what lies behind, since the outer
 * view is "box-none" and the shade takes none. `viewers` steers two things at once, the badge and
 * the row's right margin. Memoized, it draws again only when a prop changes identity, so callers
 * should keep `onPressPerson` and `children` stable.
 */
import { memo, type ReactNode } from "react";
import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import type { Story } from "../../../model/stories";
import { ExploreResources } from "../../../ui/images/ExploreResources";
import { CountryFlag } from "../../../ui/kit/CountryFlag";
import { whiteFocusRingInside } from "../../../ui/kit/focusRing";
import { onPhoto } from "../../../ui/kit/onPhoto";
import { RemotePicture } from "../../../ui/kit/RemotePicture";
import { TouchableOpacity } from "../../../ui/kit/TouchableOpacity";
import { placeholderOf } from "../../../ui/kit/UserAvatar";
import DefaultStyle from "../../../ui/theme";
import { placeText } from "../../common/placeText";
import { CARD_MARGIN } from "../cardFrame";
import { ExploreCardConstants } from "../ExploreCardConstants";
import { LiveBadge } from "../live/LiveBadge";
import { genderOf } from "../personOf";
import { shade } from "./shade";

const { color, font, spacing } = DefaultStyle;
const { premium, premiumvip } = ExploreResources.images;

const AVATAR = 72;
/**
 * Placed 3 points beyond the avatar's right edge: across the 72 points of the avatar, the badge
 * covers 50 to 75.
 */
const BADGE = 25;
const LABEL_RADIUS = 12;
const { CARD_BORDER_RADIUS } = ExploreCardConstants;

interface Props {
  readonly story: Story;
  /** How many watch the live stream; only while it is shown. */
  readonly viewers?: number;
  /**
   * Runs for a press anywhere on the row, texts and live badge included, but not for one on the
   * label or `children`.
   */
  readonly onPressPerson: () => void;
  /** Drawn below the rest. */
  readonly children?: ReactNode;
}

/** Tells whose story it is. */
export const StoryHeader = memo(function StoryHeader(props: Props) {
  const { story, viewers, onPressPerson, children } = props;
  const { name, subTitle, location } = story;
  // Falsy without a location as well, so the flag and the place text can read `location`
  // unchecked.
  const isPlaced = location?.showCountryFlag;
  // `viewers` is compared with undefined because 0 is a valid count: a stream that nobody watches
  // yet still gets its badge and the narrower margin.
  return (
    <View pointerEvents="box-none" style={styles.header}>
      <View pointerEvents="none" style={styles.shade} />
      <TouchableOpacity
        onPress={onPressPerson}
        style={[styles.person, viewers !== undefined && styles.live]}
      >
        <View>
          <RemotePicture
            picture={story.avatarUrl}
            fallback={placeholderOf(genderOf(story))}
            style={styles.avatar}
          />
          {story.premium && <Image source={premium()} style={styles.badge} />}
          {story.premiumVip && <Image source={premiumvip()} style={styles.badge} />}
        </View>
        <View style={styles.texts}>
          <View style={styles.line}>
            {isPlaced && <CountryFlag code={location.countryiso} style={styles.flag} />}
            <Text style={styles.name}>{name}</Text>
          </View>
          {isPlaced && <Text style={styles.detail}>{placeText(location)}</Text>}
          {subTitle ? <Text style={styles.detail}>{subTitle}</Text> : null}
        </View>
        {viewers !== undefined && <LiveBadge views={viewers} />}
      </TouchableOpacity>
      {story.virirEriva && (
        <Text style={styles.label}>{Translation.get("explore.virireriva")}</Text>
      )}
      {children}
    </View>
  );
});

/**
 * Order matters in `shade`: the spread sets `left` and `right` to 0, and the margins after it win.
 * The gradient is 96 high, like the header's least height, and doesn't grow with the header. In
 * the row, `live` comes after `person` to override its right margin.
 */
const styles = StyleSheet.create({
  header: { minHeight: 96 },
  shade: {
    ...shade("top"),
    left: CARD_MARGIN,
    right: CARD_MARGIN,
    borderTopLeftRadius: CARD_BORDER_RADIUS,
    borderTopRightRadius: CARD_BORDER_RADIUS,
  },
  person: {
    ...whiteFocusRingInside,
    flexDirection: "row",
    alignItems: "center",
    marginTop: spacing.x1_5,
    marginLeft: spacing.x2,
    // Room for the dots of the photos.
    marginRight: spacing.x6,
  },
  live: { marginRight: spacing.x2 },
  avatar: {
    width: AVATAR,
    height: AVATAR,
    borderRadius: AVATAR / 2,
    borderWidth: 2,
    borderColor: color.white,
  },
  badge: { position: "absolute", right: -3, bottom: 2, width: BADGE, height: BADGE },
  texts: { flex: 1, marginLeft: spacing.x1_5 },
  line: { flexDirection: "row", marginBottom: 2 },
  flag: { marginTop: 6, marginRight: 5 },
  name: { ...font.titleBold, ...onPhoto, flexShrink: 1 },
  detail: { ...font.caption, ...onPhoto },
  /** Looks like a tab that comes out of the card's edge. */
  label: {
    ...font.captionMedium,
    alignSelf: "flex-start",
    marginTop: spacing.x2,
    marginLeft: CARD_MARGIN,
    paddingVertical: spacing.x0_5,
    paddingHorizontal: spacing.x1,
    borderTopRightRadius: LABEL_RADIUS,
    borderBottomRightRadius: LABEL_RADIUS,
    color: color.white,
    backgroundColor: color.brand,
  },
});
