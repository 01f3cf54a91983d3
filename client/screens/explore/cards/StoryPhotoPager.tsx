import { memo, useMemo } from "react";
import { StyleSheet, Text, View } from "react-native";
import type { Story } from "../../../model/stories";
import { type Look, sliding } from "../../../platform/Look";
import { MovingView } from "../../../platform/MovingView";
import type { MovingValue } from "../../../platform/movement";
import { onPhoto } from "../../../ui/kit/onPhoto";
import { TouchableWithoutFeedback } from "../../../ui/kit/TouchableWithoutFeedback";
import { placeholderOf } from "../../../ui/kit/UserAvatar";
import DefaultStyle from "../../../ui/theme";
import { genderOf } from "../personOf";
import type { Size } from "./fitPhoto";
import { StoryPhoto } from "./StoryPhoto";
import { shade } from "./storyStyles";

const { font, spacing } = DefaultStyle;

const SHOWN: Look = { at: [0, 1], opacity: [1, 0] };

interface Props {
  readonly story: Story;
  readonly page: Size;
  /** Where the strip of photos stands: the first one at 0, the next one a page's height further up. */
  readonly place: MovingValue;
  /** At 1 only the photo is seen, without what is written on it. */
  readonly veil: MovingValue;
  readonly photoIndex: number;
  /** The member looks at the photos, and may soon want the next one. */
  readonly hasMember: boolean;
  readonly onFirstSettled: () => void;
  readonly onPressPhoto: () => void;
  readonly onLongPressPhoto: () => void;
  readonly onPressOutPhoto: () => void;
}

/** The photos of a story, one above the other. Only those are fetched that the next swipe can reach. */
export const StoryPhotoPager = memo(function StoryPhotoPager(props: Props) {
  const { story, page, place, veil, photoIndex, hasMember } = props;
  const photos = story.photos ?? [];
  const { height } = page;
  const look = useMemo(
    () => sliding("y", -Math.max(0, photos.length - 1) * height, 0),
    [photos.length, height],
  );
  const reach = hasMember ? 1 : 0;
  const first = Math.max(0, photoIndex - reach);
  const near = photos
    .slice(first, photoIndex + reach + 1)
    .map((photo, index) => ({ photo, top: (first + index) * height }));
  const description = photos[photoIndex]?.photoDescription;
  return (
    <TouchableWithoutFeedback
      // The message field does the same for keyboards.
      focusable={false}
      accessibilityRole="image"
      accessibilityLabel={description || story.name || ""}
      onPress={props.onPressPhoto}
      onLongPress={props.onLongPressPhoto}
      onPressOut={props.onPressOutPhoto}
    >
      <View style={StyleSheet.absoluteFill}>
        <MovingView follows={place} look={look}>
          {near.map(({ photo, top }) => (
            <View key={photo.photoId} style={[styles.page, { top }]}>
              <StoryPhoto
                photo={photo}
                fallback={placeholderOf(genderOf(story))}
                page={page}
                onSettle={top === 0 ? props.onFirstSettled : undefined}
              />
            </View>
          ))}
        </MovingView>
        <MovingView follows={veil} look={SHOWN} style={StyleSheet.absoluteFill}>
          <View style={shade("bottom")} />
          {/* Above the shade, which they need on a light photo. */}
          <MovingView follows={place} look={look}>
            {near.map(({ photo, top }) => (
              <View key={photo.photoId} style={[styles.page, { top, height }]}>
                <Text style={styles.description}>{photo.photoDescription}</Text>
              </View>
            ))}
          </MovingView>
        </MovingView>
      </View>
    </TouchableWithoutFeedback>
  );
});

const styles = StyleSheet.create({
  page: { position: "absolute", left: 0, right: 0 },
  description: {
    ...font.body,
    ...onPhoto,
    position: "absolute",
    left: spacing.x1,
    right: spacing.x1,
    bottom: 60,
  },
});
