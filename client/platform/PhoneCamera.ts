/*
 * Takes photos and records videos through one camera view, which is switched between the two modes
 * on demand. A request for the other mode leaves a promise in `waiting`, tells the owner through
 * `onModeChange`, and goes on only once `begin` is called; `end` makes it fail instead.
 */
import type { CameraMode, CameraView } from "expo-camera";
import type { RefObject } from "react";
import type { Camera } from "./CameraView";
import { preparePhoto } from "./preparePhoto";

interface Waiting {
  readonly resolve: () => void;
  readonly reject: (error: Error) => void;
}

/** Phones prepare a camera either for photos or for videos. */
export class PhoneCamera implements Camera {
  readonly hasFlash = true;
  readonly canSwitch = true;
  private waiting: Waiting | null = null;
  private isWanted = false;

  constructor(
    private readonly view: RefObject<CameraView | null>,
    private mode: CameraMode,
    private readonly onModeChange: (mode: CameraMode) => void,
  ) {}

  /** Called when the view is ready for the mode that was last asked for. */
  begin(): void {
    this.waiting?.resolve();
    this.waiting = null;
  }

  end(): void {
    this.waiting?.reject(new Error("The camera was closed"));
    this.waiting = null;
  }

  private async preparedFor(mode: CameraMode): Promise<CameraView> {
    if (mode !== this.mode) {
      this.mode = mode;
      await new Promise<void>((resolve, reject) => {
        // Stored before the owner hears of the new mode, so that even a `begin` called at once
        // finds the promise.
        this.waiting = { resolve, reject };
        this.onModeChange(mode);
      });
    }
    if (!this.view.current) {
      throw new Error("The camera was closed");
    }
    return this.view.current;
  }

  async takePhoto(): Promise<string> {
    const view = await this.preparedFor("picture");
    const { uri } = await view.takePictureAsync();
    return preparePhoto(uri);
  }

  async record(): Promise<string | null> {
    this.isWanted = true;
    const view = await this.preparedFor("video");
    // `stopRecording` may have been called while the mode was changing, before there was a
    // recording to stop.
    if (!this.isWanted) {
      return null;
    }
    const video = await view.recordAsync();
    return video?.uri ?? null;
  }

  stopRecording(): void {
    this.isWanted = false;
    this.view.current?.stopRecording();
  }
}
