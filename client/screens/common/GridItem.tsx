import { Image, StyleSheet, View } from "react-native";
import type { Photo } from "../../model/photos";
import { SocialProfileResources } from "../../ui/images/SocialProfileResources";
import { RemotePicture, TouchableOpacity } from "../../ui/kit";
import { focusRingInside } from "../../ui/kit/focusRing";
import DefaultStyle from "../../ui/theme";
import { photoName } from "./photoName";

const { color, mixin } = DefaultStyle;

interface Props {
  readonly photo: Photo;
  /** The photo's number in the grid, from 1. */
  readonly place: number;
  /** Left out where photos are pressed, not selected. */
  readonly isSelected?: boolean;
  /** Keeps the picture off the device's disk. */
  readonly isPrivate?: boolean;
  readonly onPress: () => void;
}

/** A photo in a grid of three columns. */
export function GridItem({ photo, place, isSelected, isPrivate, onPress }: Props) {
  const isSelectable = isSelected !== undefined;
  return (
    <TouchableOpacity
      accessibilityRole={isSelectable ? "checkbox" : "button"}
      aria-checked={isSelected}
      accessibilityLabel={photoName(photo, place)}
      onPress={onPress}
      style={styles.tile}
    >
      <RemotePicture picture={photo.smallUrl} isPrivate={isPrivate} style={styles.picture} />
      {isSelectable && (
        <View style={[styles.mark, isSelected && styles.selected]}>
          {isSelected && (
            <Image
              source={SocialProfileResources.images.check()}
              tintColor={color.white}
              style={styles.check}
            />
          )}
        </View>
      )}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  tile: { ...focusRingInside, width: `${100 / 3}%`, padding: 1 },
  /** Lies below the outline that marks the keyboard's focus. */
  picture: { flex: 1, zIndex: -1 },
  mark: {
    position: "absolute",
    right: 6,
    bottom: 6,
    alignItems: "center",
    justifyContent: "center",
    width: 24,
    height: 24,
    borderWidth: 1,
    borderColor: color.white,
    borderRadius: 12,
    // On a light photo the white border alone could not be seen.
    boxShadow: `0px 0px 3px ${mixin.color(color.black, 0.4)}`,
  },
  selected: { backgroundColor: color.azure },
  check: { width: 14, height: 10.7 },
});
