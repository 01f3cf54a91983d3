/*
 * Draws a story as one photo filling the card, with a row over its foot that names the person. The
 * photo and the row are separate buttons, and each hands the whole story back to the owner, which
 * decides what follows. The card keeps no state of its own: what it shows depends on its props.
 */
import { memo } from "react";
import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import type { Story } from "../../../model/stories";
import { linearGradient } from "../../../platform/gradient";
import { ExploreResources } from "../../../ui/images/ExploreResources";
import { whiteFocusRingInside } from "../../../ui/kit/focusRing";
import { onPhoto } from "../../../ui/kit/onPhoto";
import { RemotePicture } from "../../../ui/kit/RemotePicture";
import { TouchableOpacity } from "../../../ui/kit/TouchableOpacity";
import { TouchableWithoutFeedback } from "../../../ui/kit/TouchableWithoutFeedback";
import { placeholderOf } from "../../../ui/kit/UserAvatar";
import DefaultStyle from "../../../ui/theme";
import { CARD_MARGIN, cardFrame } from "../cardFrame";
import { genderOf } from "../personOf";
import type { Size } from "./fitPhoto";

const { color, font, mixin, spacing } = DefaultStyle;

interface Props {
  readonly story: Story;
  /**
   * `memo` compares props by identity, so an owner that builds a new size object at each drawing
   * makes the card draw again even when the numbers are equal.
   */
  readonly containerSize: Size;
  readonly onPressPerson: (story: Story) => void;
  readonly onPressPhoto: (story: Story) => void;
}

/** The card of the older game: one large photo, and whom it shows. */
export const DiscoverStoryCard = memo(function DiscoverStoryCard(props: Props) {
  const { story, containerSize, onPressPerson, onPressPhoto } = props;
  // The frame is inset by the margin on each side, so the picture is two margins smaller both
  // ways: with a margin of 8, a place of 360 by 600 would leave 344 by 584.
  const size = {
    width: containerSize.width - 2 * CARD_MARGIN,
    height: containerSize.height - 2 * CARD_MARGIN,
  };
  // Later siblings lie on top, so the shade darkens the photo but not the row. It takes no
  // touches, or presses on the lowest part of the photo would be lost.
  return (
    <View style={styles.card}>
      <TouchableWithoutFeedback
        accessibilityLabel={Translation.get("permissions.photo_access_title")}
        onPress={() => onPressPhoto(story)}
      >
        <View style={styles.photo}>
          <RemotePicture
            picture={story.avatarUrl}
            fallback={placeholderOf(genderOf(story))}
            style={size}
          />
        </View>
      </TouchableWithoutFeedback>
      <View pointerEvents="none" style={styles.shade} />
      <TouchableOpacity onPress={() => onPressPerson(story)} style={styles.person}>
        <Image source={ExploreResources.images.discoverAvatar()} style={styles.icon} />
        <View style={styles.texts}>
          <Text style={styles.name}>{story.name}</Text>
          {story.location && <Text style={styles.place}>{story.location.name}</Text>}
        </View>
        {story.virirEriva && (
          <Text style={styles.label}>{Translation.get("explore.virireriva")}</Text>
        )}
      </TouchableOpacity>
    </View>
  );
});

/**
 * `texts` takes the width left over, which pushes the label to the right end of the row.
 */
const styles = StyleSheet.create({
  card: { ...cardFrame, backgroundColor: color.black },
  photo: whiteFocusRingInside,
  shade: {
    position: "absolute",
    left: 0,
    right: 0,
    bottom: 0,
    height: 144,
    ...linearGradient([mixin.color(color.black, 0.5), "transparent"], 0),
  },
  person: {
    ...whiteFocusRingInside,
    position: "absolute",
    left: spacing.x2,
    right: spacing.x2,
    bottom: spacing.x2,
    flexDirection: "row",
    alignItems: "center",
  },
  icon: { width: 32, height: 32, marginRight: spacing.x2 },
  texts: { flex: 1 },
  name: { ...font.subheading, ...onPhoto },
  place: { ...font.caption, ...onPhoto },
  label: {
    ...font.body,
    lineHeight: 32,
    paddingHorizontal: spacing.x1,
    borderRadius: 3,
    color: color.white,
    backgroundColor: "rgb(254,108,0)",
  },
});
