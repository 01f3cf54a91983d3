import { useSyncExternalStore } from "react";
import type { Photo } from "../../../model/photos";
import { GridItem } from "../../common/GridItem";
import type { UploadServiceSelectorPresenter } from "./UploadServiceSelectorPresenter";

interface Props {
  readonly photo: Photo;
  readonly selector: UploadServiceSelectorPresenter;
}

/**
 * A photo that can be selected. It follows the selection itself, so that a press draws no other
 * photo anew.
 */
export function ImportPhotoGridItem({ photo, selector }: Props) {
  const isSelected = useSyncExternalStore(selector.watch, () => selector.isSelected(photo));
  return (
    <GridItem
      photo={photo}
      place={selector.album.state.rows.indexOf(photo) + 1}
      isSelected={isSelected}
      isPrivate
      onPress={() => selector.onToggleSelection(photo)}
    />
  );
}
