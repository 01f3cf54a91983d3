/*
 * Draws a paged list of photos or videos as one horizontal strip of square cells and hands a
 * pressed asset to the parent. The list's state decides what appears: the loading panel until
 * `isLoaded`, a notice when there are no rows, and otherwise the strip. The strip reports which
 * cells are in sight, and the addresses of those cells come back down as `isViewable`. A video's
 * player is therefore mounted only while its cell is in the reported set.
 */
import { memo, useState } from "react";
import { FlatList, StyleSheet, Text, View, type ViewToken } from "react-native";
import type { PagedList } from "../../../core/PagedList";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import { useStateOf } from "../../../core/usePresenter";
import type { CameraRollAsset } from "../../../platform/cameraRoll";
import { LoopedVideo } from "../../../platform/LoopedVideo";
import { RemotePicture, TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { PanelLoading } from "./PanelLoading";
import { PANEL_HEIGHT, panelStyles } from "./panelStyles";

const { color, font } = DefaultStyle;

interface ItemProps {
  readonly asset: CameraRollAsset;
  readonly place: number;
  /** Only videos in sight play: a phone can't play many at once. */
  readonly isViewable: boolean;
  readonly onPressSelectAsset: (asset: CameraRollAsset) => void;
}

/**
 * Memoised because each scroll report draws the strip anew: a cell whose props are the same is
 * skipped, which needs a stable `onPressSelectAsset` from the parent.
 */
const CameraRollItem = memo(function CameraRollItem(props: ItemProps) {
  const { asset, place, isViewable, onPressSelectAsset } = props;
  const { uri, kind, seconds } = asset;
  // Null seconds become "", which leaves the length out of both the label and the corner of the
  // picture.
  const time = seconds === null ? "" : Utils.formatMMSS(seconds);
  const name = `${Translation.get("conversation.camera_roll")} ${place + 1}`;
  return (
    <TouchableOpacity
      accessibilityLabel={time ? `${name}, ${time}` : name}
      onPress={() => onPressSelectAsset(asset)}
      style={styles.item}
    >
      {kind === "photo" ? (
        <RemotePicture picture={uri} style={styles.picture} />
      ) : (
        // The player takes no taps: they go to the button around it.
        <View pointerEvents="none" style={styles.picture}>
          {isViewable && <LoopedVideo address={uri} isPlaying isMuted style={styles.video} />}
          {time !== "" && <Text style={styles.time}>{time}</Text>}
        </View>
      )}
    </TouchableOpacity>
  );
});

interface Props {
  readonly list: PagedList<CameraRollAsset>;
  readonly onPressSelectAsset: (asset: CameraRollAsset) => void;
}

/** The photos or videos in one row, the newest first. */
export function CameraRollAssetList({ list, onPressSelectAsset }: Props) {
  const { rows, isLoaded, hasFailed } = useStateOf(list);
  const [viewable, setViewable] = useState<ReadonlySet<string>>(new Set());
  // Made once and kept in state, because FlatList throws if this handler changes while it is
  // mounted. It closes over nothing but `setViewable`, which React keeps stable, so the first
  // closure never goes stale.
  const [onViewableItemsChanged] = useState(
    () =>
      ({ viewableItems }: { readonly viewableItems: readonly ViewToken<CameraRollAsset>[] }) =>
        setViewable(new Set(viewableItems.map(({ item }) => item.uri))),
  );
  if (!isLoaded) {
    return <PanelLoading hasFailed={hasFailed} onRetry={list.load} />;
  }
  // Has to follow the check above: before loading ends, an empty list doesn't yet mean that there
  // is nothing to show.
  if (rows.length === 0) {
    return (
      <View style={panelStyles.middle}>
        <Text style={styles.empty}>{Translation.get("conversation.no_available_assets")}</Text>
      </View>
    );
  }
  // `extraData` makes the list redraw its cells when `viewable` changes though `rows` doesn't.
  // `getItemLayout` relies on each cell being PANEL_HEIGHT wide, so cell 3 starts at 3 *
  // PANEL_HEIGHT; change `styles.item` and it together.
  return (
    <FlatList
      horizontal
      data={rows}
      extraData={viewable}
      keyExtractor={({ uri }) => uri}
      renderItem={({ item, index }) => (
        <CameraRollItem
          asset={item}
          place={index}
          isViewable={viewable.has(item.uri)}
          onPressSelectAsset={onPressSelectAsset}
        />
      )}
      initialNumToRender={2}
      getItemLayout={(_rows, index) => ({
        length: PANEL_HEIGHT,
        offset: PANEL_HEIGHT * index,
        index,
      })}
      onViewableItemsChanged={onViewableItemsChanged}
      onEndReached={list.more}
      style={styles.strip}
    />
  );
}

/**
 * The cell's size includes its padding: 2 on both sides and 2 below, hence a picture 4 narrower
 * and 2 lower than the cell.
 */
const styles = StyleSheet.create({
  strip: { backgroundColor: color.white },
  empty: { ...font.body, color: color.body },
  item: { width: PANEL_HEIGHT, height: PANEL_HEIGHT, paddingHorizontal: 2, paddingBottom: 2 },
  picture: { width: PANEL_HEIGHT - 4, height: PANEL_HEIGHT - 2 },
  video: { width: "100%", height: "100%" },
  time: {
    position: "absolute",
    top: 8,
    right: 8,
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 10,
    backgroundColor: "rgba(0, 0, 0, 0.54)",
    color: color.white,
    fontSize: 12,
  },
});
