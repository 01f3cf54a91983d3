import { ownUserSlice } from "../../../api/store/slices";
import { DarkNotice } from "../../common/DarkNotice";
import { Stored } from "../../common/Stored";
import { PhotoGridView } from "./PhotoGridView";
import { usePhotoPicker } from "./PhotoPicker";
import { PickerGround } from "./PickerGround";

/** The photos that the member already shows to everybody. */
export function PhotoPickerSelectorScreenVanduTab() {
  const { post, selectFromLibrary } = usePhotoPicker();
  return (
    <Stored slice={ownUserSlice}>
      {({ photos: own }) => {
        const photos = [...(own?.photosProfile ?? []), ...(own?.photosPublic ?? [])];
        return photos.length > 0 ? (
          <PhotoGridView photos={photos} onSelectPhoto={post} />
        ) : (
          <PickerGround>
            <DarkNotice
              text="settings.dialog_photo_add_new_photo"
              button="socialprofile.photo_upload_library"
              onPress={selectFromLibrary}
            />
          </PickerGround>
        );
      }}
    </Stored>
  );
}
