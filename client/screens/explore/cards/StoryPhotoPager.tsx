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
  /**
   * The position of the strip of photos: 0 for the first one, and a page's height less for each
   * further one.
   */
  readonly place: MovingValue;
  readonly strip: Look;
  readonly photoIndex: number;
  /**
   * Loads the photos before and after the one that is shown, too: the member may soon want them.
   */
  readonly hasNeighbours: boolean;
  /** A photo has come, or can't be had. */
  readonly onSettle: () => void;
  readonly onPressPhoto: () => void;
  readonly onLongPressPhoto: () => void;
  readonly onPressOutPhoto: () => void;
}

/** The photos of a story, one above the other. */
export const StoryPhotoPager = memo(function StoryPhotoPager(props: Props) {
  const { story, page, place, strip, photoIndex, hasNeighbours } = props;
  const photos = story.photos ?? [];
  const reach = hasNeighbours ? 1 : 0;
  const first = Math.max(0, photoIndex - reach);
  const description = photos[photoIndex]?.photoDescription;
  return (
    <TouchableWithoutFeedback
      // A keyboard reaches the message field itself.
      focusable={false}
      accessibilityRole="image"
      accessibilityLabel={description || story.name || ""}
      onPress={props.onPressPhoto}
      onLongPress={props.onLongPressPhoto}
      onPressOut={props.onPressOutPhoto}
    >
      <View style={StyleSheet.absoluteFill}>
        <MovingView follows={place} look={strip}>
          {photos.slice(first, photoIndex + reach + 1).map((photo, index) => (
            <View key={photo.photoId} style={[styles.page, { top: (first + index) * page.height }]}>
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
