import { useEffect, useEffectEvent } from "react";
import { ClipsController } from "../../../controllers";
import { EventHandler } from "../../../core/EventHandler";
import type { Path } from "../../../core/Path";
import type { PageProps } from "../../../core/pageParams";
import { CameraCapture } from "../../common/camera/CameraCapture";
import { tellRefused } from "../../common/ownPhotos";
import { shareOnce } from "./shareOnce";

/** Seconds. How short a clip may be is up to the server. */
const LONGEST_CLIP = 15;

type Props = PageProps<typeof Path.PATH_INBOX_CLIPRECORDING>;

/** Where the member records a short video for a conversation. */
export function ClipRecorder({ navigation, threadId, onClose }: Props) {
  const leaveByKey = useEffectEvent(() => {
    if (navigation.isFocused()) {
      onClose?.();
    }
    // The key still leads back.
    return false;
  });
  useEffect(() => EventHandler.addBackAndroidListener(() => leaveByKey()), []);

  const close = () => {
    onClose?.();
    navigation.goBack();
  };
  return (
    <CameraCapture
      cameraMode="video"
      longestVideo={LONGEST_CLIP}
      startsWithFront
      onPressSend={({ kind, path }, sound) =>
        shareOnce(threadId, kind, () => ClipsController.sendClip(threadId, path, sound))
      }
      onSent={close}
      onClose={close}
      onDeniedPermissions={() => {
        close();
        tellRefused("CAMERA");
      }}
    />
  );
}
