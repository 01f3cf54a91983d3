import { type ReactNode, useEffect, useEffectEvent, useState } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { useEachShowing, useIsInFront } from "../../../core/PageContext";
import { Utils } from "../../../core/Utils";
import { useStateOf } from "../../../core/usePresenter";
import { CameraView } from "../../../platform/CameraView";
import DefaultStyle from "../../../ui/theme";
import { DarkNotice } from "../DarkNotice";
import type { CameraCapturePresenter } from "./CameraCapturePresenter";
import { CloseControl } from "./CloseControl";

const { color } = DefaultStyle;

interface Props {
  readonly page: CameraCapturePresenter;
  /** What the camera is made ready for. */
  readonly startsWith: "picture" | "video";
  readonly isFlashOn?: boolean;
  /** The member leaves without having taken anything. */
  readonly onClose: () => void;
  /** The member, or their system, keeps the camera from the app. */
  readonly onDeniedPermissions: () => void;
  /** What they see then, if the page stays. */
  readonly guide?: ReactNode;
  /** They lie over what the camera sees. */
  readonly controls: ReactNode;
  /** What was taken. It stands in the place of the camera. */
  readonly children?: ReactNode;
}

/** What a camera sees, or why it sees nothing. */
export function CameraStage(props: Props) {
  const { page, startsWith, isFlashOn, guide, controls, children } = props;
  const { isFront, captureAudio, isRecording } = useStateOf(page);
  const { status, hasFailed } = useStateOf(page.access);
  useEachShowing(page.access.look);
  const isInFront = useIsInFront();
  // An iPhone would end a recording whose microphone comes or goes: the next one follows.
  const [isMuted, setIsMuted] = useState(!captureAudio);
  if (!isRecording && isMuted === captureAudio) {
    setIsMuted(!captureAudio);
  }

  const deny = useEffectEvent(props.onDeniedPermissions);
  useEffect(() => {
    if (status === "refused" || status === "missing") {
      deny();
    }
  }, [status]);
  useEffect(() => {
    if (!isInFront) {
      page.onVideoRecordingStop();
    }
  }, [page, isInFront]);

  // Also where no camera opens: not every phone has a key that leads back.
  const close = (
    <View style={styles.close}>
      <CloseControl onPress={props.onClose} />
    </View>
  );
  if (status === "asking") {
    return (
      <View style={styles.stage}>
        <ActivityIndicator size="large" color={color.white} />
        {close}
      </View>
    );
  }
  if (status !== "granted") {
    return <View style={styles.stage}>{guide}</View>;
  }
  if (children) {
    return <View style={styles.stage}>{children}</View>;
  }
  if (hasFailed) {
    return (
      <View style={styles.stage}>
        <DarkNotice
          text="explore.stories_error_description"
          button="explore.stories_retry"
          onPress={page.access.askAgain}
        />
        {close}
      </View>
    );
  }
  return (
    <View style={styles.stage}>
      {/* A recording would be lost with its camera: it ends first. */}
      {(isInFront || isRecording) && (
        <CameraView
          isFront={isFront}
          isFlashOn={isFlashOn}
          isMuted={isMuted}
          startsWith={startsWith}
          onCamera={page.onCamera}
          onFail={page.access.onFail}
          style={StyleSheet.absoluteFill}
        />
      )}
      {close}
      {controls}
    </View>
  );
}

const styles = StyleSheet.create({
  close: { position: "absolute", top: Utils.getHeaderPadding(), left: 0 },
  stage: { flex: 1, justifyContent: "center", backgroundColor: color.black },
});
