/*
 * Shows the shared camera for a short video and sends the result to the conversation through
 * shareOnce and ClipsController. Sending, closing and refused permissions all leave by close,
 * which calls onClose and then goes back. The Android back key closes the page by itself, so its
 * listener only calls onClose.
 */
import { useEffect, useEffectEvent } from "react";
import { ClipsController } from "../../../controllers";
import { EventHandler } from "../../../core/EventHandler";
import type { Path } from "../../../core/Path";
import type { PageProps } from "../../../core/pageParams";
import { CameraCapture } from "../../common/camera/CameraCapture";
import { tellRefused } from "../../common/ownPhotos";
import { shareOnce } from "../shareOnce";

/** In seconds. */
const LONGEST_CLIP_S = 15;

type Props = PageProps<typeof Path.PATH_INBOX_CLIPRECORDING>;

/** Where the member records a short video for a conversation. */
export function ClipRecorder({ navigation, threadId, onClose }: Props) {
  // An effect event sees the latest props although the listener is added only once. The key also
  // reaches this listener while another page covers the recorder, hence the check for focus.
  const leaveByKey = useEffectEvent(() => {
    if (navigation.isFocused()) {
      onClose?.();
    }
    // False lets the key close the page.
    return false;
  });
  useEffect(() => EventHandler.addBackAndroidListener(() => leaveByKey()), []);

  // The conversation hears of the closing before the page goes; the back key must not come through
  // here, or the page would go back twice.
  const close = () => {
    onClose?.();
    navigation.goBack();
  };
  return (
    <CameraCapture
      cameraMode="video"
      longestVideo={LONGEST_CLIP_S}
      startsWithFront
      onPressSend={({ kind, path }, sound) =>
        shareOnce({ threadId, look: kind, name: [path, sound] }, () =>
          ClipsController.sendClip(threadId, path, sound),
        )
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
