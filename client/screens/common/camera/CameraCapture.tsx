/*
 * Puts one presenter behind a page with two faces: the live camera with its shutter bar, and the
 * taken photo or video with a bar to send it. Presses go to the presenter, and the parts here draw
 * what its state says. While `capture` is null, CameraStage gets no children and shows the camera.
 * Once a take is stored, the preview and the send bar replace it, and going back sets `capture` to
 * null again. A successful send ends in `onSent`, whereas leaving from the camera goes through
 * `onClose`.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import { useIsInFront } from "../../../core/PageContext";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import { usePresenter } from "../../../core/usePresenter";
import { LoopedVideo } from "../../../platform/LoopedVideo";
import { ExploreResources } from "../../../ui/images/ExploreResources";
import { MessagesResources } from "../../../ui/images/MessagesResources";
import { ButtonBack, TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { CameraBar, CameraControl } from "./CameraBar";
import { CameraCapturePresenter, type Capture, type CaptureMode } from "./CameraCapturePresenter";
import { CameraStage } from "./CameraStage";
import { RecordingButton } from "./RecordingButton";

const { color, font } = DefaultStyle;

const soundOn = require("../../../../resources/images/shared/soundOn.png");
const soundOff = require("../../../../resources/images/shared/soundOff.png");

interface Props {
  /**
   * Also decides which permissions are asked for: every mode except "photo" needs the microphone
   * too.
   */
  readonly cameraMode: CaptureMode;
  /** Seconds, after which a recording is stopped. */
  readonly longestVideo: number;
  /**
   * Read only when the presenter is built. After that, the side in use is the presenter's
   * `isFront`.
   */
  readonly startsWithFront: boolean;
  /** Sends the photo or video, and answers whether that has worked. */
  readonly onPressSend: (capture: Capture, captureAudio: boolean) => Promise<boolean>;
  /** Called when it has been sent, to close the page. */
  readonly onSent: () => void;
  /** Called when the member leaves without having taken anything. */
  readonly onClose: () => void;
  /** Called when there is no camera, or the app may not use it. */
  readonly onDeniedPermissions: () => void;
}

/**
 * The two props besides `page` are passed through to the shutter untouched. Switching needs a
 * camera that reports `canSwitch`, and is off during a recording. The shutter counts as processing
 * while `camera` is still null, so it shows a spinner until the camera is ready.
 */
function LiveBar({ page, ...shutter }: { readonly page: CameraCapturePresenter } & ShutterProps) {
  const { isFront, captureAudio, isRecording, isProcessing, camera } = page.state;
  return (
    <CameraBar
      before={
        <CameraControl
          label={Translation.get("permissions.camera_access_title")}
          icon={ExploreResources.images.switchCamera()}
          isEnabled={!isRecording && camera?.canSwitch === true}
          isMirrored={isFront}
          onPress={page.onSwitchCameraPress}
        />
      }
      after={
        <CameraControl
          label={Translation.get("settings.subtitle_notifications_sounds")}
          icon={captureAudio ? soundOn : soundOff}
          isOn={captureAudio}
          onPress={page.onSoundOnOffPress}
        />
      }
    >
      <RecordingButton
        {...shutter}
        isRecording={isRecording}
        processing={!camera || isProcessing}
        onTakePhoto={page.onTakePhoto}
        onVideoRecordingStart={page.onVideoRecordingStart}
        onVideoRecordingStop={page.onVideoRecordingStop}
      />
    </CameraBar>
  );
}

/**
 * Both values come straight from the page's props, because the presenter's state doesn't hold
 * them.
 */
type ShutterProps = Pick<Props, "cameraMode" | "longestVideo">;

/**
 * Sending can't be pressed twice, but the retake button stays usable while a send is running.
 * Going back then clears `isSending`, and the presenter ignores the late answer because `capture`
 * has changed.
 */
function SendBar({ page }: { readonly page: CameraCapturePresenter }) {
  const { isSending } = page.state;
  // Ends in "sending" or "send". The same text is the button's label and the visible hint, which
  // is therefore hidden from screen readers so that it isn't read twice.
  const text = Translation.get(`shared.camera_action_${isSending ? "sending" : "send"}`);
  return (
    <CameraBar
      before={
        <TouchableOpacity
          accessibilityLabel={Translation.get("explore.photopicker_action_retake")}
          onPress={page.onPressBackToRecord}
          style={styles.retake}
        >
          <View style={styles.dot} />
        </TouchableOpacity>
      }
    >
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
    </CameraBar>
  );
}

/**
 * A video loops only while the page is in front, and pauses during a send. Its sound follows
 * `captureAudio`, so the member hears what the flag passed to `onPressSend` will say. A photo gets
 * a back button of its own, which does the same as the retake button in the bar.
 */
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

/** A camera that fills a page. The member takes a photo or a video, looks at it, and sends it. */
export function CameraCapture(props: Props) {
  const { cameraMode, longestVideo, onClose, onDeniedPermissions } = props;
  // The presenter keeps the props object it was built with, so `onPressSend` and `onSent` are
  // taken from there. The callbacks passed to CameraStage below come from the current render
  // instead.
  const page = usePresenter(() => new CameraCapturePresenter(props));
  // Null here makes the children below null as well, which is what CameraStage takes as the sign
  // to show the camera.
  const { capture } = page.state;
  return (
    <CameraStage
      page={page}
      startsWith={cameraMode === "video" ? "video" : "picture"}
      onClose={onClose}
      onDeniedPermissions={onDeniedPermissions}
      controls={<LiveBar page={page} cameraMode={cameraMode} longestVideo={longestVideo} />}
    >
      {capture && (
        <>
          <Taken page={page} capture={capture} />
          <SendBar page={page} />
        </>
      )}
    </CameraStage>
  );
}

/**
 * The round shapes have a radius of half their side, such as 34 for the send button's 68, so the
 * two numbers have to change together.
 */
const styles = StyleSheet.create({
  center: { alignItems: "center" },
  back: { position: "absolute", top: Utils.getHeaderPadding(), left: 0, height: 56 },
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
