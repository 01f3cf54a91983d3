import { FlatList, StyleSheet } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import type { Photo } from "../../../model/photos";
import { useWindowSize } from "../../../platform/useWindowSize";
import { RemotePicture, TouchableOpacity } from "../../../ui/kit";
import { focusRingInside } from "../../../ui/kit/focusRing";
import DefaultStyle from "../../../ui/theme";

const { color, mixin } = DefaultStyle;

const NUM_COLUMNS = 3;
const MARGIN = 2;
/** How much is drawn, in heights of the list: what is in sight, and as much above and below. */
const LOADED_HEIGHTS = 3;

interface Props {
  readonly photos: readonly Photo[];
  readonly onSelectPhoto: (photo: Photo) => void;
}

/** Photos to choose from, however many there are. */
export function PhotoGridView({ photos, onSelectPhoto }: Props) {
  const side = useWindowSize().width / NUM_COLUMNS;
  const size = { width: side - 2 * MARGIN, height: side - 2 * MARGIN };
  const title = Translation.get("explore.screen_photopicker_tab_photo");
  return (
    <FlatList
      data={photos}
      numColumns={NUM_COLUMNS}
      windowSize={LOADED_HEIGHTS}
      keyExtractor={({ photoId }, index) => photoId ?? String(index)}
      getItemLayout={(_photos, row) => ({ length: side, offset: side * row, index: row })}
      renderItem={({ item, index }) => (
        <TouchableOpacity
          accessibilityLabel={[`${title} ${index + 1}`, item.photoDescription]
            .filter(Boolean)
            .join(", ")}
          onPress={() => onSelectPhoto(item)}
          style={styles.cell}
        >
          <RemotePicture picture={item} style={[styles.photo, size]} />
        </TouchableOpacity>
      )}
      style={styles.list}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  cell: { ...focusRingInside, padding: MARGIN },
  photo: { backgroundColor: mixin.color(color.mirage, 0.5) },
});
