/*
 * Shows the shutter button and the whole camera in each capture mode. The shutters only pretend:
 * their callbacks flip a state or do nothing, and no picture is taken. The camera stays unmounted
 * behind a button until that is pressed; sending, closing or a denied permission brings the button
 * back.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { CameraCapture } from "../../../screens/common/camera/CameraCapture";
import type { CaptureMode } from "../../../screens/common/camera/CameraCapturePresenter";
import { RecordingButton } from "../../../screens/common/camera/RecordingButton";
import { NeutralButton } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { Example } from "../Example";

const { color, spacing } = DefaultStyle;

/**
 * Both examples walk this list, so a mode added here appears in each.
 */
const MODES: readonly CaptureMode[] = ["photo", "video", "hybrid"];
const nothing = () => {};

/**
 * RecordingButton is told from outside whether it is recording, so something has to answer its
 * start and stop. Each Shutter holds its own state, and one can record while the others rest.
 */
function Shutter({ cameraMode }: { readonly cameraMode: CaptureMode }) {
  const [isRecording, setIsRecording] = useState(false);
  return (
    <RecordingButton
      cameraMode={cameraMode}
      isRecording={isRecording}
      longestVideo={15}
      onTakePhoto={nothing}
      onVideoRecordingStart={() => setIsRecording(true)}
      onVideoRecordingStop={() => setIsRecording(false)}
    />
  );
}

/** The camera is opened by a press, since it asks for a permission. */
function Capture({ cameraMode }: { readonly cameraMode: CaptureMode }) {
  const [isOpen, setIsOpen] = useState(false);
  // Shared by all three endings. It unmounts CameraCapture, so the next press mounts a new one.
  // Sending ends here too, although onPressSend merely resolves to true and passes nothing on.
  const close = () => setIsOpen(false);
  return isOpen ? (
    <View style={styles.screen}>
      <CameraCapture
        cameraMode={cameraMode}
        longestVideo={15}
        startsWithFront
        onPressSend={async () => true}
        onSent={close}
        onClose={close}
        onDeniedPermissions={close}
      />
    </View>
  ) : (
    <NeutralButton text={`Open the camera: ${cameraMode}`} onPress={() => setIsOpen(true)} />
  );
}

export default function CameraSection() {
  return (
    <>
      <Example name="Shutters: for photos, for videos, for both, busy">
        <View style={styles.shutters}>
          {MODES.map((mode) => (
            <Shutter key={mode} cameraMode={mode} />
          ))}
          <RecordingButton
            cameraMode="photo"
            isRecording={false}
            longestVideo={15}
            processing
            onTakePhoto={nothing}
            onVideoRecordingStart={nothing}
            onVideoRecordingStop={nothing}
          />
        </View>
      </Example>
      <Example name="A camera with what it took">
        <View style={styles.cameras}>
          {MODES.map((mode) => (
            <Capture key={mode} cameraMode={mode} />
          ))}
        </View>
      </Example>
    </>
  );
}

/**
 * The camera gets a fixed height because the scrolling page around it has no set height to fill.
 */
const styles = StyleSheet.create({
  shutters: {
    flexDirection: "row",
    flexWrap: "wrap",
    gap: spacing.x2,
    padding: spacing.x2,
    backgroundColor: color.black,
  },
  cameras: { gap: spacing.x2 },
  screen: { height: 600 },
});
