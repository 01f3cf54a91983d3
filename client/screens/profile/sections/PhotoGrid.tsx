import { memo, useCallback, useState } from "react";
import { FlatList, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { isSame } from "../../../core/isSame";
import { Translation } from "../../../core/texts/Translation";
import type { Photo, PhotoCollection } from "../../../model/photos";
import { useWindowSize } from "../../../platform/useWindowSize";
import { ArrowButton } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { PhotoGridTile, photoSide } from "./PhotoGridTile";
import { COLUMNS, type PhotoTile, photoTiles, type UploadStatus } from "./photoTiles";

const { spacing } = DefaultStyle;

const NO_UPLOADS: UploadStatus = { totalStarted: 0, totalDone: 0, finished: true };

interface Props {
  readonly photos: PhotoCollection;
  /** The first tile adds photos, or tells of those on their way. */
  readonly showAddPhoto?: boolean;
  readonly photoUploadStatus?: UploadStatus;
  /** Shows private photos also without access, because they are the member's own. */
  readonly showPrivatePhotos?: boolean;
  /** All photos, in a list that scrolls by itself. Otherwise three rows and the way to the rest. */
  readonly fullList?: boolean;
  readonly onSelectPhoto?: (photo: Photo) => void;
  readonly onAddPhoto?: () => void;
  /** The tile was pressed that stands for private photos which the member may not see. */
  readonly onAskPrivate?: () => void;
  readonly onSeeMore?: () => void;
  readonly style?: StyleProp<ViewStyle>;
}

const keyOf = (tile: PhotoTile, place: number) =>
  tile.kind === "photo" ? `photo ${tile.photo.photoId}` : `${tile.kind} ${place}`;

/** The photos of a member, three to a row, across the whole width of the app. */
export const PhotoGrid = memo(function PhotoGrid(props: Props) {
  const { photos, showAddPhoto = false, photoUploadStatus = NO_UPLOADS } = props;
  const { showPrivatePhotos = false, fullList = false, style } = props;
  const { onSelectPhoto, onAddPhoto, onAskPrivate, onSeeMore } = props;

  const uploads = showAddPhoto ? photoUploadStatus : null;
  const wishes = { photos, uploads, showPrivatePhotos };
  // Decided once: the button to the rest must neither come nor go while the member looks at the
  // photos.
  const [showsAll] = useState(() => fullList || !photoTiles({ ...wishes, fullList }).isCut);
  const { tiles } = photoTiles({ ...wishes, fullList: showsAll });

  const { width } = useWindowSize();
  const side = photoSide(width);
  const onPressPhoto = useCallback(
    (tile: PhotoTile) => tile.kind === "photo" && onSelectPhoto?.(tile.photo),
    [onSelectPhoto],
  );
  const presses: { readonly [Kind in PhotoTile["kind"]]?: (tile: PhotoTile) => void } = {
    photo: onPressPhoto,
    private: onAskPrivate,
    add: onAddPhoto,
  };
  const draw = (tile: PhotoTile, index: number) => (
    <PhotoGridTile
      key={keyOf(tile, index)}
      tile={tile}
      side={side}
      // The tile that adds photos doesn't count: a photo has the same number here as when it is
      // large.
      place={uploads ? index : index + 1}
      onPress={presses[tile.kind]}
    />
  );

  if (fullList) {
    const height = width / COLUMNS;
    return (
      <FlatList
        data={tiles}
        numColumns={COLUMNS}
        keyExtractor={keyOf}
        renderItem={({ item, index }) => draw(item, index)}
        getItemLayout={(_tiles, row) => ({ length: height, offset: height * row, index: row })}
        style={style}
      />
    );
  }
  if (tiles.length === 0) {
    return null;
  }
  const { photoCountPrivate, photoCountProfile, photoCountPublic } = photos;
  const amount = (photoCountPrivate ?? 0) + (photoCountProfile ?? 0) + (photoCountPublic ?? 0);
  return (
    <View style={style}>
      <View style={styles.tiles}>{tiles.map(draw)}</View>
      {!showsAll && (
        <View style={styles.more}>
          <ArrowButton
            text={Translation.get("socialprofile.photo_seemore_count", { amount })}
            onPress={onSeeMore}
          />
        </View>
      )}
    </View>
  );
}, isSame);

const styles = StyleSheet.create({
  tiles: { flexDirection: "row", flexWrap: "wrap" },
  more: { marginTop: spacing.x2, marginHorizontal: spacing.x2 },
});
