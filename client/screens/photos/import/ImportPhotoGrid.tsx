/*
 * Shows the album of the import page in three columns, with a notice while it is being fetched or
 * when it is empty. The selector supplies both the paged list and the service's name for the
 * texts, and goes on to each photo, which asks it about its own selection.
 */
import { memo, useCallback } from "react";
import { ActivityIndicator, StyleSheet, Text, View } from "react-native";
import type { Photo } from "../../../model/photos";
import { useWindowSize } from "../../../platform/useWindowSize";
import { PagedListView } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { ImportPhotoGridItem } from "./ImportPhotoGridItem";
import { importText } from "./importText";
import type { UploadServiceSelectorPresenter } from "./UploadServiceSelectorPresenter";

const { color, spacing } = DefaultStyle;

const COLUMNS = 3;

interface Props {
  readonly selector: UploadServiceSelectorPresenter;
}

/**
 * The photos of an album. Memoised: a press on a photo doesn't draw the grid anew, and answers at
 * once in long albums, too.
 */
export const ImportPhotoGrid = memo(function ImportPhotoGrid({ selector }: Props) {
  const { importer, album } = selector;
  const { width } = useWindowSize();
  // Stays the same function for as long as the selector does, so drawing the grid again doesn't
  // hand the list a new renderer.
  const renderPhoto = useCallback(
    (photo: Photo) => <ImportPhotoGridItem photo={photo} selector={selector} />,
    [selector],
  );
  // The row height equals the width of a column, which makes the cells square: a window 390 wide
  // gives 130 by 130. It follows the window when that is resized.
  return (
    <PagedListView
      list={album}
      renderRow={renderPhoto}
      columns={COLUMNS}
      rowHeight={width / COLUMNS}
      loading={
        <View style={styles.notice}>
          <ActivityIndicator size="large" color={color.brand} />
          <Text style={styles.text}>{importText("fetching", importer)}</Text>
        </View>
      }
      empty={
        <View style={styles.notice}>
          <Text style={styles.text}>{importText("empty", importer)}</Text>
        </View>
      }
    />
  );
});

const styles = StyleSheet.create({
  notice: { flex: 1, alignItems: "center", justifyContent: "center", padding: spacing.x3 },
  text: { marginTop: spacing.x2, color: color.azure, fontSize: 16, textAlign: "center" },
});
