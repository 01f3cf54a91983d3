import { type ReactNode, useEffect, useEffectEvent, useState } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { useEachShowing, useIsInFront } from "../../../core/PageContext";
import { Utils } from "../../../core/Utils";
import { useLowerEdge } from "../../../core/useLowerEdge";
import { useStateOf } from "../../../core/usePresenter";
import { CameraView } from "../../../platform/CameraView";
import DefaultStyle from "../../../ui/theme";
import { DarkNotice } from "../DarkNotice";
import type { CameraCapturePresenter } from "./CameraCapturePresenter";
import { CloseControl } from "./CloseControl";

const { color } = DefaultStyle;

interface Props {
  readonly page: CameraCapturePresenter;
  /** What the camera gets ready for when it opens. */
  readonly startsWith: "picture" | "video";
  readonly isFlashOn?: boolean;
  /** Called when the member leaves without having taken anything. */
  readonly onClose: () => void;
  /** Called when there is no camera, or the app may not use it, and nothing else to show. */
  readonly onDeniedPermissions: () => void;
  /** Shown when the camera can't be used, on a page that stays open then. */
  readonly guide?: ReactNode;
  /** Lie over the camera's picture. */
  readonly controls: ReactNode;
  /** Shows what was taken, in place of the camera. */
  readonly children?: ReactNode;
}

/** The camera's picture, or the reason why there is none. */
export function CameraStage(props: Props) {
  const { page, startsWith, isFlashOn, guide, controls, children } = props;
  const { isFront, captureAudio, isRecording } = useStateOf(page);
  const { status, hasFailed } = useStateOf(page.access);
  useEachShowing(page.access.look);
  useLowerEdge(color.black);
  const isInFront = useIsInFront();
  // The sound is switched only between recordings: an iPhone would end the one that is running.
  const [isMuted, setIsMuted] = useState(!captureAudio);
  if (!isRecording && isMuted === captureAudio) {
    setIsMuted(!captureAudio);
  }

  // What the member had chosen before needs no camera.
  const isDenied = (status === "refused" || status === "missing") && !children;
  const deny = useEffectEvent(props.onDeniedPermissions);
  useEffect(() => {
    if (isDenied) {
      deny();
    }
  }, [isDenied]);
  useEffect(() => {
    if (!isInFront) {
      page.onVideoRecordingStop();
    }
  }, [page, isInFront]);

  // This button is there even when no camera opens: not every phone has a back key.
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
  if (isDenied) {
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
      {/* The camera stays until a recording has ended: otherwise the recording would be lost. */}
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
