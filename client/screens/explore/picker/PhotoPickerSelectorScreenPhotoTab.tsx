import { ActivityIndicator, StyleSheet } from "react-native";
import { ownUserSlice } from "../../../api/store/slices";
import { useStored } from "../../../api/store/useStored";
import { useEachShowing, useIsInFront } from "../../../core/PageContext";
import { useStateOf } from "../../../core/usePresenter";
import { CameraView } from "../../../platform/CameraView";
import DefaultStyle from "../../../ui/theme";
import { DarkNotice } from "../../common/DarkNotice";
import { usePhotoPicker } from "./PhotoPicker";
import { PickerGround } from "./PickerGround";

function Contents() {
  const picker = usePhotoPicker();
  const { cameraType, flashOn } = picker.state;
  const { status, hasFailed } = useStateOf(picker.access);
  const isInFront = useIsInFront();
  const hasAvatar = useStored(ownUserSlice).value?.avatar != null;

  if (status === "missing") {
    return (
      <DarkNotice
        text="conversation.no_available_assets"
        button="socialprofile.photo_upload_library"
        onPress={picker.selectFromLibrary}
      />
    );
  }
  if (status === "refused") {
    return (
      <DarkNotice
        text="explore.photopicker_photo_nopermission"
        button="explore.photopicker_photo_askagain"
        onPress={picker.access.askAgain}
      />
    );
  }
  if (hasFailed) {
    return (
      <DarkNotice
        text="explore.stories_error_description"
        button="explore.stories_retry"
        onPress={picker.access.askAgain}
      />
    );
  }
  return (
    <>
      {!hasAvatar && <ActivityIndicator size="large" color={DefaultStyle.color.white} />}
      {/* The camera is on only while the member sees the page. */}
      {status === "granted" && cameraType && isInFront && (
        <CameraView
          isFront={cameraType === "CAMERATYPE_FRONT"}
          isFlashOn={flashOn}
          onCamera={picker.onCamera}
          onFail={picker.access.onFail}
          style={StyleSheet.absoluteFill}
        />
      )}
    </>
  );
}

/** Shows what the camera sees, or why it sees nothing. */
export function PhotoPickerSelectorScreenPhotoTab() {
  const { access } = usePhotoPicker();
  useEachShowing(access.look);
  return (
    <PickerGround>
      <Contents />
    </PickerGround>
  );
}
