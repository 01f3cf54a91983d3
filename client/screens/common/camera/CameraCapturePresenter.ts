import { Permissions } from "../../../core/Permissions";
import { Presenter } from "../../../core/Presenter";
import { Utils } from "../../../core/Utils";
import type { Camera } from "../../../platform/CameraView";
import { check } from "../check";
import { tellFailure } from "../tellFailure";
import { CameraAccess } from "./CameraAccess";

/** What the shutter does. In "hybrid" a tap takes a photo, and holding it records a video. */
export type CaptureMode = "photo" | "video" | "hybrid";

/** A photo or a video that the member has taken. `path` is the address of its file. */
export interface Capture {
  readonly kind: "photo" | "video";
  readonly path: string;
}

interface Given {
  readonly cameraMode: CaptureMode;
  readonly startsWithFront: boolean;
  /** What has to be allowed, if that isn't what the mode needs. */
  readonly permissions?: readonly string[];
  /** A photo or video to begin with, in place of the camera. */
  readonly capture?: Capture | null;
  /** Answers whether it was sent. The member is then told of a failure. */
  readonly onPressSend: (capture: Capture, captureAudio: boolean) => Promise<boolean>;
  /** Called when it has been sent and the page is still there, to close the page. */
  readonly onSent: () => void;
}

interface State {
  /** Null until the camera shows its picture. */
  readonly camera: Camera | null;
  readonly isFront: boolean;
  readonly captureAudio: boolean;
  readonly isRecording: boolean;
  /** The camera is storing a photo or video, which would be lost if it took another one now. */
  readonly isProcessing: boolean;
  readonly capture: Capture | null;
  readonly isSending: boolean;
}

function permissionsFor(mode: CaptureMode): string[] {
  return [
    Permissions.PERMISSION_CAMERA,
    ...(mode === "photo" ? [] : [Permissions.PERMISSION_MICROPHONE]),
    ...(Utils.isAndroid() ? [Permissions.PERMISSION_STORAGE] : []),
  ];
}

/** Takes a photo or a video, shows it to the member, and sends it. */
export class CameraCapturePresenter extends Presenter<State> {
  readonly access: CameraAccess;

  constructor(private readonly given: Given) {
    super({
      camera: null,
      isFront: given.startsWithFront,
      captureAudio: true,
      isRecording: false,
      isProcessing: false,
      capture: given.capture ?? null,
      isSending: false,
    });
    this.access = new CameraAccess(given.permissions ?? permissionsFor(given.cameraMode));
  }

  readonly onCamera = (camera: Camera | null): void => this.change({ camera });

  /** Several quick presses take only one photo. */
  readonly onTakePhoto = this.action("take a photo", async () => {
    const { camera, isRecording, isProcessing } = this.state;
    if (camera && !isRecording && !isProcessing) {
      this.change({ isProcessing: true });
      await this.keep("photo", () => camera.takePhoto());
    }
  });

  /** The promise ends when the recording does. */
  readonly onVideoRecordingStart = this.action("record a video", async () => {
    const { camera, isProcessing } = this.state;
    if (camera && !isProcessing) {
      this.change({ isRecording: true });
      await this.keep("video", () => camera.record());
    }
  });

  private async keep(kind: Capture["kind"], take: () => Promise<string | null>): Promise<void> {
    try {
      const path = await take();
      if (path !== null) {
        this.change({ capture: { kind, path } });
      }
    } catch (error) {
      console.error(`Could not take a ${kind}`, error);
      tellFailure(error);
    } finally {
      this.change({ isRecording: false, isProcessing: false });
    }
  }

  /** Also called when the page is covered, such as by a call: what was recorded so far is kept. */
  readonly onVideoRecordingStop = (): void => {
    if (this.state.isRecording) {
      this.change({ isProcessing: true });
      this.state.camera?.stopRecording();
    }
  };

  readonly onSwitchCameraPress = (): void => {
    const { isFront, isRecording, isProcessing } = this.state;
    if (!isRecording && !isProcessing) {
      this.change({ isFront: !isFront });
    }
  };

  readonly onSoundOnOffPress = (): void => this.change({ captureAudio: !this.state.captureAudio });

  readonly onPressBackToRecord = (): void => this.change({ capture: null, isSending: false });

  readonly onPressSend = async (): Promise<void> => {
    const { capture, captureAudio, isSending } = this.state;
    if (!capture || isSending) {
      return;
    }
    this.change({ isSending: true });
    let isSent = false;
    try {
      isSent = await this.given.onPressSend(capture, captureAudio);
      check(isSent);
    } catch (error) {
      console.error("Could not send what the camera took", error);
      // Members who have left the page are told, too: they believe that it has been sent.
      tellFailure(error);
    }
    await this.stillHere();
    // The member may have gone back meanwhile, and be sending something else.
    if (this.state.capture !== capture) {
      return;
    }
    if (isSent) {
      // `isSending` stays true: a press on the closing page would send it twice.
      this.given.onSent();
    } else {
      this.change({ isSending: false });
    }
  };
}
