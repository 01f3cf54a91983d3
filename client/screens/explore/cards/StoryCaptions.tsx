import { memo } from "react";
import { StyleSheet, Text, View } from "react-native";
import type { Photo } from "../../../model/photos";
import type { Look } from "../../../platform/Look";
import { MovingView } from "../../../platform/MovingView";
import type { MovingValue } from "../../../platform/movement";
import { onPhoto } from "../../../ui/kit/onPhoto";
import DefaultStyle from "../../../ui/theme";
import { shade } from "./shade";

const { font, spacing } = DefaultStyle;

const SHOWN: Look = { at: [0, 1], opacity: [1, 0] };

interface Props {
  readonly photos: readonly Photo[];
  readonly photoIndex: number;
  readonly height: number;
  /** The position of the strip of photos, and how it looks there. */
  readonly place: MovingValue;
  readonly strip: Look;
  /** 1 hides everything but the photo. */
  readonly veil: MovingValue;
}

/** The captions of the photos, and a shade that keeps them readable on a light photo. */
export const StoryCaptions = memo(function StoryCaptions(props: Props) {
  const { photos, photoIndex, height, place, strip, veil } = props;
  const first = Math.max(0, photoIndex - 1);
  return (
    // Screen readers read the caption as the name of the photo.
    <MovingView
      aria-hidden
      pointerEvents="none"
      follows={veil}
      look={SHOWN}
      style={StyleSheet.absoluteFill}
    >
      <View style={shade("bottom")} />
      <MovingView follows={place} look={strip}>
        {photos.slice(first, photoIndex + 2).map(({ photoId, photoDescription }, index) => (
          <View key={photoId} style={[styles.page, { top: (first + index) * height, height }]}>
            <Text style={styles.caption}>{photoDescription}</Text>
          </View>
        ))}
      </MovingView>
    </MovingView>
  );
});

const styles = StyleSheet.create({
  page: { position: "absolute", left: 0, right: 0 },
  caption: {
    ...font.body,
    ...onPhoto,
    position: "absolute",
    left: spacing.x1,
    right: spacing.x1,
    bottom: 60,
  },
});
