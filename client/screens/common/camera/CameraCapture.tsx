import { useEffect, useEffectEvent } from "react";
import { ActivityIndicator, Image, StyleSheet, Text, View } from "react-native";
import { useEachShowing, useIsInFront } from "../../../core/PageContext";
import { Translation } from "../../../core/Translation";
import { usePresenter, useStateOf } from "../../../core/usePresenter";
import { CameraView } from "../../../platform/CameraView";
import { LoopedVideo } from "../../../platform/LoopedVideo";
import { ExploreResources } from "../../../ui/images/ExploreResources";
import { MessagesResources } from "../../../ui/images/MessagesResources";
import { ButtonBack, TouchableOpacity } from "../../../ui/kit";
import { whiteFocusRingInside } from "../../../ui/kit/focusRing";
import DefaultStyle from "../../../ui/theme";
import { DarkNotice } from "../DarkNotice";
import { CameraCapturePresenter, type Capture, type CaptureMode } from "./CameraCapturePresenter";
import { RecordingButton } from "./RecordingButton";

const { color, font, mixin } = DefaultStyle;

const soundOn = require("../../../../resources/images/shared/soundOn.png");
const soundOff = require("../../../../resources/images/shared/soundOff.png");

const BAR_HEIGHT = 144;

interface Props {
  readonly cameraMode: CaptureMode;
  /** Seconds, after which a recording is stopped. */
  readonly longestVideo: number;
  readonly startsWithFront: boolean;
  /** While the returned promise runs, the member reads that it is being sent. */
  readonly onPressSend: (capture: Capture, captureAudio: boolean) => unknown;
  /** The member, or their system, keeps the camera from the app. */
  readonly onDeniedPermissions: () => void;
}

function LiveBar({ page, ...shutter }: { readonly page: CameraCapturePresenter } & ShutterProps) {
  const { isFront, captureAudio, isRecording, camera } = page.state;
  const canSwitch = !isRecording && camera?.canSwitch === true;
  return (
    <View style={styles.bar}>
      <View style={styles.side}>
        <TouchableOpacity
          accessibilityLabel={Translation.get("explore.photopicker_photo_switchcamera")}
          aria-disabled={!canSwitch}
          onPress={canSwitch ? page.onSwitchCameraPress : undefined}
          style={[styles.icon, isFront && styles.mirrored, !canSwitch && styles.disabled]}
        >
          <Image source={ExploreResources.images.switchCamera()} style={styles.picture} />
        </TouchableOpacity>
      </View>
      <RecordingButton
        {...shutter}
        isRecording={isRecording}
        processing={!camera}
        onTakePhoto={page.onTakePhoto}
        onVideoRecordingStart={page.onVideoRecordingStart}
        onVideoRecordingStop={page.onVideoRecordingStop}
      />
      <View style={styles.side}>
        <TouchableOpacity
          accessibilityLabel={Translation.get("settings.subtitle_notifications_sounds")}
          accessibilityRole="switch"
          aria-checked={captureAudio}
          onPress={page.onSoundOnOffPress}
          style={styles.icon}
        >
          <Image source={captureAudio ? soundOn : soundOff} style={styles.picture} />
        </TouchableOpacity>
      </View>
    </View>
  );
}

type ShutterProps = Pick<Props, "cameraMode" | "longestVideo">;

function SendBar({ page }: { readonly page: CameraCapturePresenter }) {
  const { isSending } = page.state;
  const text = Translation.get(`shared.camera_action_${isSending ? "sending" : "send"}`);
  return (
    <View style={styles.bar}>
      <View style={styles.side}>
        <TouchableOpacity
          accessibilityLabel={Translation.get("explore.photopicker_action_retake")}
          onPress={page.onPressBackToRecord}
          style={styles.retake}
        >
          <View style={styles.dot} />
        </TouchableOpacity>
      </View>
      <View style={styles.center}>
        <TouchableOpacity
          accessibilityLabel={text}
          aria-busy={isSending}
          aria-disabled={isSending}
          onPress={isSending ? undefined : page.onPressSend}
          style={styles.send}
        >
          <Image source={MessagesResources.images.send()} style={styles.sendIcon} />
        </TouchableOpacity>
        <Text aria-hidden style={styles.hint}>
          {text}
        </Text>
      </View>
      <View style={styles.side} />
    </View>
  );
}

function Taken({ page, capture }: { page: CameraCapturePresenter; capture: Capture }) {
  const { captureAudio, isSending } = page.state;
  const isInFront = useIsInFront();
  if (capture.kind === "video") {
    return (
      <LoopedVideo
        address={capture.path}
        isPlaying={isInFront && !isSending}
        isMuted={!captureAudio}
        style={StyleSheet.absoluteFill}
      />
    );
  }
  return (
    <>
      <Image source={{ uri: capture.path }} resizeMode="cover" style={StyleSheet.absoluteFill} />
      <View style={styles.back}>
        <ButtonBack colorAndroid={color.white} onPressBack={page.onPressBackToRecord} />
      </View>
    </>
  );
}

/** The body of a page that takes a photo or a video, shows it, and hands it on. */
export function CameraCapture(props: Props) {
  const { cameraMode, longestVideo } = props;
  const page = usePresenter(() => new CameraCapturePresenter(props));
  const { capture, isFront, captureAudio, isRecording, hasFailed } = page.state;
  const { status } = useStateOf(page.access);
  useEachShowing(page.access.look);
  const isInFront = useIsInFront();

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

  if (status !== "granted") {
    return (
      <View style={styles.page}>
        {status === "asking" && <ActivityIndicator size="large" color={color.white} />}
      </View>
    );
  }
  if (capture) {
    return (
      <View style={styles.page}>
        <Taken page={page} capture={capture} />
        <SendBar page={page} />
      </View>
    );
  }
  if (hasFailed) {
    return (
      <View style={styles.page}>
        <DarkNotice
          text="explore.stories_error_description"
          button="explore.stories_retry"
          onPress={page.onPressRetry}
        />
      </View>
    );
  }
  return (
    <View style={styles.page}>
      {/* A recording would be lost with its camera: it ends first. */}
      {(isInFront || isRecording) && (
        <CameraView
          isFront={isFront}
          isMuted={!captureAudio}
          startsWith={cameraMode === "video" ? "video" : "picture"}
          onCamera={page.onCamera}
          onFail={page.onCameraFail}
          style={StyleSheet.absoluteFill}
        />
      )}
      <LiveBar page={page} cameraMode={cameraMode} longestVideo={longestVideo} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: "center", backgroundColor: color.black },
  bar: {
    position: "absolute",
    right: 0,
    bottom: 0,
    left: 0,
    flexDirection: "row",
    alignItems: "center",
    minHeight: BAR_HEIGHT,
    backgroundColor: mixin.color(color.black, 0.38),
  },
  side: { flex: 1, alignItems: "center" },
  center: { alignItems: "center" },
  icon: { padding: 8, ...whiteFocusRingInside },
  picture: { width: 32, height: 32, tintColor: color.white },
  mirrored: { transform: [{ scaleX: -1 }] },
  disabled: { opacity: 0.38 },
  back: { position: "absolute", top: 0, left: 0, height: 56 },
  retake: {
    width: 36,
    height: 36,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 18,
    backgroundColor: color.white,
  },
  dot: { width: 24, height: 24, borderRadius: 12, backgroundColor: "#ED534C" },
  send: {
    width: 68,
    height: 68,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 34,
    backgroundColor: color.brand,
  },
  sendIcon: { width: 24, height: 24, tintColor: color.white },
  hint: { ...font.caption, marginTop: 8, color: color.white },
});
