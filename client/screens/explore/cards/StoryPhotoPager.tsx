import { memo } from "react";
import { StyleSheet, View } from "react-native";
import type { Story } from "../../../model/stories";
import type { Look } from "../../../platform/Look";
import { MovingView } from "../../../platform/MovingView";
import type { MovingValue } from "../../../platform/movement";
import { TouchableWithoutFeedback } from "../../../ui/kit/TouchableWithoutFeedback";
import { placeholderOf } from "../../../ui/kit/UserAvatar";
import { genderOf } from "../personOf";
import type { Size } from "./fitPhoto";
import { StoryPhoto } from "./StoryPhoto";

interface Props {
  readonly story: Story;
  readonly page: Size;
  /** Where the strip of photos stands: the first one at 0, the next one a page's height further up. */
  readonly place: MovingValue;
  readonly strip: Look;
  readonly photoIndex: number;
  /** The member looks at the photos, and may soon want the next one. */
  readonly hasMember: boolean;
  /** A photo has come, or can't be had. */
  readonly onSettle: () => void;
  readonly onPressPhoto: () => void;
  readonly onLongPressPhoto: () => void;
  readonly onPressOutPhoto: () => void;
}

/** The photos of a story, one above the other. Only those are fetched that the next swipe can reach. */
export const StoryPhotoPager = memo(function StoryPhotoPager(props: Props) {
  const { story, page, place, strip, photoIndex, hasMember } = props;
  const photos = story.photos ?? [];
  const reach = hasMember ? 1 : 0;
  const first = Math.max(0, photoIndex - reach);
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
        <MovingView follows={place} look={strip}>
          {photos.slice(first, photoIndex + reach + 1).map((photo, place) => (
            <View key={photo.photoId} style={[styles.page, { top: (first + place) * page.height }]}>
              <StoryPhoto
                photo={photo}
                fallback={placeholderOf(genderOf(story))}
                page={page}
                onSettle={props.onSettle}
              />
            </View>
          ))}
        </MovingView>
      </View>
    </TouchableWithoutFeedback>
  );
});

const styles = StyleSheet.create({
  page: { position: "absolute", left: 0, right: 0 },
});
