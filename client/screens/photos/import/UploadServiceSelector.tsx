/*
 * Lays out the choice of photos: header, select-all row, grid and import button. The presenter
 * holds the album and the selection; the component reads the counts from them and passes the
 * handlers on. While the album has no rows, only the header and the grid are drawn.
 */
import { StyleSheet, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { ViewHelper } from "../../../core/texts/ViewHelper";
import { Utils } from "../../../core/Utils";
import { usePresenter, useStateOf } from "../../../core/usePresenter";
import { MainNavigationHeader, NeutralButton } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { ImportPhotoGrid } from "./ImportPhotoGrid";
import { importText } from "./importText";
import { SelectAllRow } from "./SelectAllRow";
import {
  type SelectorProps,
  UploadServiceSelectorPresenter,
} from "./UploadServiceSelectorPresenter";

const { color, spacing } = DefaultStyle;

/** The page on which members choose among their photos at Facebook or Instagram. */
export function UploadServiceSelector(props: SelectorProps) {
  const selector = usePresenter(() => new UploadServiceSelectorPresenter(props));
  // The album has a state of its own beside the presenter's, so it is read separately. Further
  // pages raise the total.
  const { length: total } = useStateOf(selector.album).rows;
  // Counted among the loaded rows: with everything selected but one of 20 it is 19, and it grows
  // as more rows load, without a press.
  const amount = selector.selected.length;
  const importLabel = Translation.get("socialprofile.screen_importphoto_import", { amount });
  return (
    <View style={styles.page}>
      <MainNavigationHeader
        title={importText("title", selector.importer)}
        onBackPress={props.navigation.goBack}
      />
      {total > 0 && (
        <SelectAllRow amount={amount} total={total} onToggleAll={selector.onToggleAll} />
      )}
      <ImportPhotoGrid selector={selector} />
      {total > 0 && (
        <View style={styles.bar}>
          <NeutralButton
            text={ViewHelper.strtoupper(importLabel)}
            disabled={amount === 0}
            onPress={selector.onPressImportPhotos}
          />
        </View>
      )}
    </View>
  );
}

/**
 * The footer padding is read once, when the module loads.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
  bar: {
    paddingHorizontal: spacing.x2_5,
    paddingTop: spacing.x3,
    paddingBottom: spacing.x3 + Utils.getFooterPadding(),
  },
});
