/*
 * Turns presses on one button into calls to take a photo or to start and stop a recording,
 * depending on the mode. The button doesn't decide whether a recording is running: it asks for
 * one, and `isRecording` comes back from the parent. That prop starts the time limit and shows the
 * ring. A ref remembers a hold in between, so that a quick release still stops what the hold
 * began.
 */
import { useEffect, useEffectEvent, useRef } from "react";
import { ActivityIndicator, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import type { CaptureMode } from "./CameraCapturePresenter";
import { TimeRing } from "./TimeRing";

const { color, font } = DefaultStyle;

/**
 * Shared by the button's frame and the time ring, which has to lie exactly on the frame's border.
 */
const SIZE = 76;
const RING = 4;

interface Props {
  readonly cameraMode: CaptureMode;
  readonly isRecording: boolean;
  /** In seconds. Then the recording is stopped. */
  readonly longestVideo: number;
  /** The camera is not ready yet, or is storing what it has taken. */
  readonly processing?: boolean;
  readonly onTakePhoto: () => void;
  readonly onVideoRecordingStart: () => void;
  readonly onVideoRecordingStop: () => void;
}

/**
 * In the mode "photo" the hint stays the same. The others change it during a recording, so the
 * label also tells screen readers what a press does now.
 */
function hintOf(cameraMode: CaptureMode, isRecording: boolean): string {
  const hints = {
    photo: "photo",
    video: isRecording ? "video_stop" : "video_start",
    hybrid: isRecording ? "hybrid_recording" : "hybrid",
  };
  return Translation.get(`shared.camera_feedback_${hints[cameraMode]}`);
}

/** The shutter of a camera, with a hint below it. */
export function RecordingButton(props: Props) {
  const { cameraMode, isRecording, longestVideo, processing = false } = props;
  const { onTakePhoto, onVideoRecordingStart, onVideoRecordingStop } = props;
  /** Whether a held finger is recording. The finger may lift before `isRecording` becomes true. */
  const isHeld = useRef(false);

  const ms = longestVideo * 1000;
  // Being an effect event, it calls the newest `onVideoRecordingStop` without being a dependency,
  // so a new callback from the parent doesn't restart the timer.
  const endInTime = useEffectEvent(() => {
    // The finger may still be down when time runs out. Without this, lifting it would stop the
    // recording a second time.
    isHeld.current = false;
    onVideoRecordingStop();
  });
  useEffect(() => {
    if (isRecording) {
      const end = setTimeout(endInTime, ms);
      // Runs when the recording ends earlier or the button goes away, so an old timer can't cut
      // short the next recording.
      return () => clearTimeout(end);
    }
  }, [isRecording, ms]);

  const press = () => {
    // Covers "photo" and "hybrid": there a tap means a photo, and only "video" uses taps to start
    // and stop.
    if (cameraMode !== "video") {
      onTakePhoto();
    } else if (isRecording) {
      onVideoRecordingStop();
    } else {
      onVideoRecordingStart();
    }
  };
  const hold = () => {
    // Holding does nothing in the other modes, where the handler serves only to keep a long press
    // from counting as a tap.
    if (cameraMode === "hybrid" && !isRecording) {
      // Set before the start is asked for, so that `release` can rely on it even if the parent
      // hasn't rendered yet.
      isHeld.current = true;
      onVideoRecordingStart();
    }
  };
  const release = () => {
    // Each press ends here, taps included. Only one that began a recording by holding may stop it.
    if (isHeld.current) {
      isHeld.current = false;
      onVideoRecordingStop();
    }
  };

  const hint = hintOf(cameraMode, isRecording);
  return (
    <View style={styles.button}>
      <TouchableOpacity
        accessibilityLabel={hint}
        aria-busy={processing}
        onPress={press}
        // Without this handler a long press would count as a tap.
        onLongPress={hold}
        onPressOut={release}
        style={[styles.frame, (isRecording || processing) && styles.bare]}
      >
        {processing ? (
          <ActivityIndicator size="large" color={color.white} />
        ) : (
          <View style={[styles.disc, isRecording && styles.recording]} />
        )}
      </TouchableOpacity>
      {isRecording && !processing && (
        <View style={styles.ring}>
          <TimeRing size={SIZE} thickness={RING} ms={ms} />
        </View>
      )}
      <Text aria-hidden style={styles.hint}>
        {hint}
      </Text>
    </View>
  );
}

/**
 * `bare` hides the frame's border but keeps its width, so the content doesn't move when a
 * recording starts. The ring ignores touches, as it lies over the button and would otherwise catch
 * the release or the next tap.
 */
const styles = StyleSheet.create({
  button: { flexShrink: 1, alignItems: "center" },
  frame: {
    width: SIZE,
    height: SIZE,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: SIZE / 2,
    borderWidth: RING,
    borderColor: "#C6C2C5",
  },
  bare: { borderColor: "transparent" },
  disc: { width: 44, height: 44, borderRadius: 22, backgroundColor: color.white },
  recording: { width: 60, height: 60, borderRadius: 30 },
  ring: { position: "absolute", top: 0, width: SIZE, height: SIZE, pointerEvents: "none" },
  hint: { ...font.caption, marginTop: 8, color: color.white, textAlign: "center" },
});
