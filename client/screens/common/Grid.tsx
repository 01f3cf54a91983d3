/*
 * Lays photos out in three columns of square tiles and reports the one that is pressed. Row
 * heights follow from the window's width, so the list can compute positions without measuring.
 */
import { memo, useCallback } from "react";
import { FlatList } from "react-native";
import type { Photo } from "../../model/photos";
import { useWindowSize } from "../../platform/useWindowSize";
import { GridItem } from "./GridItem";

const COLUMNS = 3;

interface Props {
  readonly photos: readonly Photo[];
  /** Must stay the same function: a new one draws every photo again. */
  readonly onPressItem: (photo: Photo) => void;
}

/** A grid of photos to choose one from. */
export const Grid = memo(function Grid({ photos, onPressItem }: Props) {
  // In a window 360 wide a side is 120, and row 2 begins at 240.
  const side = useWindowSize().width / COLUMNS;
  // Stays the same function until onPressItem changes.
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
