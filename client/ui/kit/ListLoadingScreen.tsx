/*
 * Shows a list of identical placeholder rows until the real rows arrive. The list carries one
 * label and is marked as busy for screen readers, since `LoadingRow` hides itself from them. It
 * can be pulled down to refresh, which does nothing unless `onRefresh` is given.
 */
import { useState } from "react";
import { FlatList, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Translation } from "../../core/texts/Translation";
import DefaultStyle from "../theme";
import { LoadingRow } from "./LoadingRow";

const { color, mixin, spacing } = DefaultStyle;

interface Props {
  /** React's key for the list: another one builds it anew. */
  readonly listKey: string;
  /** Later changes are ignored. */
  readonly numOfItems?: number;
  readonly listItemHeight?: number;
  readonly showCardStyle?: boolean;
  readonly avatarStyle?: StyleProp<ViewStyle>;
  readonly listPaddingTop?: number;
  readonly refreshing?: boolean;
  readonly onRefresh?: () => void;
}

/** Stands in for a list before its first rows arrive. */
export function ListLoadingScreen(props: Props) {
  const { listKey, numOfItems = 8, listItemHeight = 88, showCardStyle, avatarStyle } = props;
  // `FlatList` insists on a boolean `refreshing` once it has an `onRefresh`, so both have
  // defaults.
  const { listPaddingTop = spacing.x2, refreshing = false, onRefresh = () => {} } = props;
  // Built once, on mounting: 3 items give `loading_0` to `loading_2`. A new `listKey` rebuilds the
  // list but keeps these rows.
  const [rows] = useState(() =>
    Array.from({ length: numOfItems }, (_, index) => `loading_${index}`),
  );
  // One element serves for all rows, as they look alike. A card keeps this height, and its wrapper
  // adds `spacing.x1`, which becomes the gap below it.
  const row = (
    <LoadingRow
      height={listItemHeight}
      avatarStyle={avatarStyle}
      style={showCardStyle && styles.card}
    />
  );
  return (
    <FlatList
      key={listKey}
      role="status"
      aria-busy
      accessibilityLabel={Translation.get("messages.title_loading")}
      data={rows}
      keyExtractor={(key) => key}
      renderItem={() =>
        showCardStyle ? <View style={{ height: listItemHeight + spacing.x1 }}>{row}</View> : row
      }
      refreshing={refreshing}
      onRefresh={onRefresh}
      style={styles.list}
      contentContainerStyle={{ paddingTop: listPaddingTop }}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: color.white },
  card: {
    marginHorizontal: spacing.x1,
    borderWidth: 2,
    borderBottomWidth: 2,
    borderColor: color.white,
    borderBottomColor: color.white,
    borderRadius: 2,
    boxShadow: `0px 0px 2px ${mixin.color(color.black, 0.2)}`,
  },
});
