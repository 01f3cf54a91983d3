import { useEffect, useEffectEvent, useRef, useState } from "react";
import { View } from "react-native";
import { BrowserRecording } from "./BrowserRecording";
import type { CameraViewProps } from "./CameraView";
import { closeStream, hasCameras, openCamera, photoOf } from "./cameraStream";

/** The camera of a computer doesn't tell which way it faces: it faces the member. */
const looksAtMember = (stream: MediaStream): boolean =>
  stream.getVideoTracks()[0]?.getSettings().facingMode !== "environment";

/** Shows what the camera sees. The permission has to be asked for before. */
export function CameraView(props: CameraViewProps) {
  const { isFront, isMuted = false, style } = props;
  const view = useRef<HTMLVideoElement>(null);
  const [isMirrored, setIsMirrored] = useState(isFront);

  const { onCamera, onFail } = props;
  const tell = useEffectEvent(onCamera);
  const fail = useEffectEvent(onFail);
  const record = useEffectEvent((recording: BrowserRecording, stream: MediaStream) =>
    recording.record(stream, isMuted),
  );

  useEffect(() => {
    let isOver = false;
    let stream: MediaStream | null = null;
    let recording: BrowserRecording | null = null;
    const open = async () => {
      stream = await openCamera(isFront);
      const video = view.current;
      if (isOver || !video) {
        closeStream(stream);
        return;
      }
      const opened = stream;
      const hasFrontLooks = looksAtMember(opened);
      setIsMirrored(hasFrontLooks);
      // The member has pulled its plug, or taken the permission back.
      const onEnd = () => fail(new Error("The camera has gone"));
      opened.getVideoTracks()[0]?.addEventListener("ended", onEnd);
      video.srcObject = opened;
      await video.play();
      const canSwitch = await hasCameras();
      if (isOver) {
        return;
      }
      tell({
        hasFlash: false,
        canSwitch,
        takePhoto: async () => {
          // The picture stands still, so that the member sees which photo they have taken.
          video.pause();
          try {
            return await photoOf(video, hasFrontLooks);
          } catch (error) {
            video.play();
            throw error;
          }
        },
        record: () => {
          recording = new BrowserRecording();
          return record(recording, opened);
        },
        stopRecording: () => recording?.stop(),
      });
    };
    open().catch((error) => {
      if (!isOver) {
        fail(error);
      }
    });
    return () => {
      isOver = true;
      recording?.stop();
      if (stream) {
        closeStream(stream);
      }
      tell(null);
    };
  }, [isFront]);

  return (
    <View style={style}>
      <video
        ref={view}
        autoPlay
        muted
        playsInline
        aria-hidden
        style={{
          width: "100%",
          height: "100%",
          objectFit: "cover",
          transform: isMirrored ? "scaleX(-1)" : undefined,
        }}
      />
    </View>
  );
}
