import { memo, useCallback } from "react";
import { FlatList, useWindowDimensions } from "react-native";
import { Utils } from "../../core/Utils";
import type { Photo } from "../../model/photos";
import { GridItem } from "./GridItem";

const COLUMNS = 3;

interface Props {
  readonly photos: readonly Photo[];
  /** Must stay the same function: a new one draws every photo again. */
  readonly onPressItem: (photo: Photo) => void;
}

/** A grid of photos to choose one from. */
export const Grid = memo(function Grid({ photos, onPressItem }: Props) {
  // Draws again when the phone is turned, so that the photos stay square.
  useWindowDimensions();
  const side = Utils.deviceWidth() / COLUMNS;
  const renderItem = useCallback(
    ({ item, index }: { readonly item: Photo; readonly index: number }) => (
      <GridItem photo={item} place={index + 1} onPress={() => onPressItem(item)} />
    ),
    [onPressItem],
  );
  return (
    <FlatList
      data={photos}
      numColumns={COLUMNS}
      columnWrapperStyle={{ height: side }}
      keyExtractor={({ photoId }) => String(photoId)}
      renderItem={renderItem}
      getItemLayout={(_photos, row) => ({ length: side, offset: side * row, index: row })}
    />
  );
});
