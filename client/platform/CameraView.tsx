import { type CameraMode, CameraView as PhoneCameraView } from "expo-camera";
import { useKeepAwake } from "expo-keep-awake";
import { useEffect, useEffectEvent, useRef, useState } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { PhoneCamera } from "./PhoneCamera";

/** A camera that shows its picture. */
export interface Camera {
  readonly hasFlash: boolean;
  /** The device has another camera on its other side. */
  readonly canSwitch: boolean;
  /** The address of a photo, ready to send. Only pictures of the front camera are mirrored. */
  takePhoto(): Promise<string>;
  /**
   * The address of the video, once it was stopped or the system has taken the camera away; null
   * when it was stopped before it had begun.
   */
  record(): Promise<string | null>;
  stopRecording(): void;
}

export interface CameraViewProps {
  readonly isFront: boolean;
  readonly isFlashOn?: boolean;
  /** Videos are recorded without a sound. */
  readonly isMuted?: boolean;
  /** The mode for which the camera is prepared. The other one takes a moment longer. */
  readonly startsWith?: CameraMode;
  /** Called with the camera when it is ready, and with null when it has gone. */
  readonly onCamera: (camera: Camera | null) => void;
  readonly onFail: (error: unknown) => void;
  readonly style: StyleProp<ViewStyle>;
}

/** Shows what the camera sees. The permission has to be asked for before. */
export function CameraView(props: CameraViewProps) {
  const { isFront, isFlashOn = false, isMuted = false, startsWith = "picture", style } = props;
  const view = useRef<PhoneCameraView>(null);
  const [mode, setMode] = useState(startsWith);
  const [camera] = useState(() => new PhoneCamera(view, startsWith, setMode));
  useKeepAwake(undefined, { suppressDeactivateWarnings: true });

  const tellGone = useEffectEvent(() => props.onCamera(null));
  useEffect(
    () => () => {
      camera.end();
      tellGone();
    },
    [camera],
  );
  return (
    <PhoneCameraView
      // Each mode needs a new view: phones report that
      // the camera is ready only when its view starts.
      key={mode}
      ref={view}
      mode={mode}
      facing={isFront ? "front" : "back"}
      mirror={isFront && mode === "picture"}
      flash={isFlashOn ? "on" : "off"}
      mute={isMuted}
      videoQuality="480p"
      onCameraReady={() => {
        camera.begin();
        props.onCamera(camera);
      }}
      onMountError={({ message }) => props.onFail(new Error(message))}
      style={style}
    />
  );
}
