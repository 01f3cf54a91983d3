import { useSyncExternalStore } from "react";
import { Image, StyleSheet, View } from "react-native";
import { Translation } from "../../../core/Translation";
import type { Photo } from "../../../model/photos";
import { SocialProfileResources } from "../../../ui/images/SocialProfileResources";
import { RemotePicture, TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import type { UploadServiceSelectorPresenter } from "./UploadServiceSelectorPresenter";

const { color, mixin } = DefaultStyle;

interface Props {
  readonly photo: Photo;
  readonly selector: UploadServiceSelectorPresenter;
}

/** A photo that can be selected. It follows the selection itself: a press draws no other one anew. */
export function ImportPhotoGridItem({ photo, selector }: Props) {
  const isSelected = useSyncExternalStore(selector.watch, () => selector.isSelected(photo));
  const place = selector.album.state.rows.indexOf(photo) + 1;
  const name = `${Translation.get("explore.screen_photopicker_tab_photo")} ${place}`;
  return (
    <TouchableOpacity
      accessibilityRole="checkbox"
      aria-checked={isSelected}
      accessibilityLabel={[name, photo.photoDescription].filter(Boolean).join(", ")}
      onPress={() => selector.onToggleSelection(photo)}
      style={styles.tile}
    >
      <RemotePicture picture={photo.smallUrl} isPrivate style={styles.picture} />
      <View style={[styles.mark, isSelected && styles.selected]}>
        {isSelected && (
          <Image
            source={SocialProfileResources.images.check()}
            tintColor={color.white}
            style={styles.check}
          />
        )}
      </View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  tile: { width: `${100 / 3}%`, padding: 1 },
  picture: { flex: 1 },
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
    // On a light photo the ring alone could not be seen.
    boxShadow: `0px 0px 3px ${mixin.color(color.black, 0.4)}`,
  },
  selected: { backgroundColor: color.azure },
  check: { width: 14, height: 10.7 },
});
