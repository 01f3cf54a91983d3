import { useEffect } from "react";
import { settingsSlice } from "../../../api/store/slices";
import type { Path } from "../../../core/Path";
import type { PageProps } from "../../../core/pageParams";
import { Stored } from "../../common/Stored";
import { PhotoPickerConfirmForm } from "./PhotoPickerConfirmForm";

type Props = PageProps<typeof Path.PATH_EXPLORE_CONFIRM>;

/** Where the member posts the photo that they have picked for explore. */
export function PhotoPickerConfirmScreen({ navigation, photo }: Props) {
  useEffect(() => {
    if (!photo) {
      // Links can open this page, but bring no photo.
      navigation.goBack();
    }
  }, [navigation, photo]);
  return (
    photo && (
      <Stored slice={settingsSlice}>
        {({ hasExploreInstagram }) => (
          <PhotoPickerConfirmForm
            navigation={navigation}
            photo={photo}
            hasExploreInstagram={hasExploreInstagram === true}
          />
        )}
      </Stored>
    )
  );
}
