/*
 * Lets the member take a photo or video, or bring a chosen one, and shows it in a preview for
 * sending. MediaSharingPresenter holds the state, and its camera presenter supplies the capture,
 * the lens and the refused permissions. CameraStage receives the controls, the guide for refusals
 * and, as its child, the preview once there is a capture. The flash is the one piece of state kept
 * here, because both the stage and the controls need it.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import type { Path } from "../../../core/Path";
import { Permissions } from "../../../core/Permissions";
import type { PageProps } from "../../../core/pageParams";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import { usePresenter, useStateOf } from "../../../core/usePresenter";
import { HAS_CAMERA_ROLL } from "../../../platform/cameraRoll";
import { ExploreResources } from "../../../ui/images/ExploreResources";
import { ButtonBack } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { CameraBar, CameraControl, FLASH_NAME } from "../../common/camera/CameraBar";
import { CameraStage } from "../../common/camera/CameraStage";
import { RecordingButton } from "../../common/camera/RecordingButton";
import { IOSPermissions } from "../../common/IOSPermissions";
import { tellRefused } from "../../common/ownPhotos";
import { MediaPreview } from "./MediaPreview";
import { MediaSharingPresenter } from "./MediaSharingPresenter";

const { color } = DefaultStyle;

/**
 * The button gets this limit for videos; photos are taken with the same button, in its "hybrid"
 * mode.
 */
const LONGEST_VIDEO_S = 60;

interface ControlsProps {
  readonly page: MediaSharingPresenter;
  readonly isFlashOn: boolean;
  readonly onSwitchFlash: () => void;
}

/**
 * Listens to the camera presenter itself, while the flash comes from the parent, which also passes
 * it to the stage.
 */
function Controls({ page, isFlashOn, onSwitchFlash }: ControlsProps) {
  const camera = page.camera;
  // The lens is missing until a camera is open. Until then the recording button is shown as
  // processing and the cameras can't be switched.
  const { isFront, isRecording, isProcessing, camera: lens } = useStateOf(camera);
  const { flashCameraOn, flashCameraOff, switchCamera } = ExploreResources.images;
  // The front camera gets no flash button. Otherwise only a clear false hides it: with no lens
  // yet, undefined !== false is true and the button is there, so it doesn't pop up later for a
  // camera that has a flash.
  const hasFlash = !isFront && lens?.hasFlash !== false;
  return (
    <CameraBar
      before={
        hasFlash && (
          <CameraControl
            label={FLASH_NAME}
            icon={isFlashOn ? flashCameraOn() : flashCameraOff()}
            isOn={isFlashOn}
            isEnabled={!isRecording}
            onPress={onSwitchFlash}
          />
        )
      }
      after={
        <CameraControl
          label={Translation.get("permissions.camera_access_title")}
          icon={switchCamera()}
          // The recording would end with its camera.
          isEnabled={!isRecording && lens?.canSwitch === true}
          isMirrored={isFront}
          onPress={camera.onSwitchCameraPress}
        />
      }
    >
      <RecordingButton
        cameraMode="hybrid"
        longestVideo={LONGEST_VIDEO_S}
        isRecording={isRecording}
        processing={!lens || isProcessing}
        onTakePhoto={camera.onTakePhoto}
        onVideoRecordingStart={camera.onVideoRecordingStart}
        onVideoRecordingStop={camera.onVideoRecordingStop}
      />
    </CameraBar>
  );
}

/** Where the member takes a photo or video for a conversation, or has chosen one, and sends it. */
export function MediaSharing(given: PageProps<typeof Path.PATH_INBOX_MEDIASHARING>) {
  const page = usePresenter(() => new MediaSharingPresenter(given));
  const { capture } = useStateOf(page.camera);
  // Decides which guide an iPhone shows. The camera goes first: if both it and the photos are
  // refused the guide is about the camera, and it is about the photos only if the camera isn't in
  // the list.
  const { refused } = useStateOf(page.camera.access);
  const [isFlashOn, setIsFlashOn] = useState(false);

  // Null without a capture, so the stage then has no preview over it.
  const preview = capture && <MediaPreview page={page} capture={capture} />;
  // Has to come after the hooks above, since React needs the same hooks in each drawing.
  if (page.chosen && !HAS_CAMERA_ROLL) {
    // A chosen file needs no camera, which a computer may not have.
    return preview;
  }
  // Does nothing on an iPhone, where the guide takes the place of the camera and has its own back
  // button. Elsewhere there is no guide, so the page closes and the refusal is told.
  const leave = () => {
    if (!Utils.isIos()) {
      given.navigation.goBack();
      tellRefused("CAMERA");
    }
  };
  return (
    <CameraStage
      page={page.camera}
      startsWith="picture"
      isFlashOn={isFlashOn}
      onClose={page.onClosePress}
      onDeniedPermissions={leave}
      guide={
        Utils.isIos() && (
          <View style={styles.guide}>
            <View style={styles.back}>
              <ButtonBack onPressBack={given.navigation.goBack} />
            </View>
            <IOSPermissions
              permissionType={refused.includes(Permissions.PERMISSION_CAMERA) ? "camera" : "photo"}
            />
          </View>
        )
      }
      controls={
        <Controls
          page={page}
          isFlashOn={isFlashOn}
          onSwitchFlash={() => setIsFlashOn(!isFlashOn)}
        />
      }
    >
      {preview}
    </CameraStage>
  );
}

/**
 * The guide fills the page and keeps clear of the header by its padding; its back button sits at
 * the start of a row 56 high.
 */
const styles = StyleSheet.create({
  back: { height: 56, alignItems: "flex-start" },
  guide: { flex: 1, paddingTop: Utils.getHeaderPadding(), backgroundColor: color.white },
});
