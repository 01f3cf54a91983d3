import { closeStream } from "./cameraStream";
import { videoBitrate } from "./videoBitrate";

/** The first format plays everywhere, but not every browser can record it. */
const TYPES = ["video/mp4;codecs=avc1,mp4a.40.2", "video/webm;codecs=vp8,opus", "video/mp4"];

/**
 * The size in which phones record, too. Without it a slow computer
 * would record in the camera's full size, and drop most frames.
 */
const WIDTH = 640;
const HEIGHT = 480;
const SIZE = { width: { ideal: WIDTH }, height: { ideal: HEIGHT } };
const PART_MS = 100;

/** A video of what a camera shows. It ends with the camera at the latest. */
export class BrowserRecording {
  private recorder: MediaRecorder | null = null;
  private isWanted = true;
  private readonly parts: Blob[] = [];

  /** The address of the video; null when `stop` came before the recording had begun. */
  async record(camera: MediaStream, isMuted: boolean): Promise<string | null> {
    const [pictures] = camera.getVideoTracks();
    const before = pictures?.getConstraints();
    const sound = isMuted ? null : await navigator.mediaDevices.getUserMedia({ audio: true });
    try {
      await pictures?.applyConstraints(SIZE);
      const tracks = [camera, sound].flatMap((stream) => stream?.getTracks() ?? []);
      return this.isWanted ? await this.write(new MediaStream(tracks)) : null;
    } finally {
      if (sound) {
        closeStream(sound);
      }
      // The next photo needs the camera's full size again, if the camera is still there.
      await pictures?.applyConstraints(before).catch(() => {});
    }
  }

  private async write(stream: MediaStream): Promise<string> {
    const mimeType = TYPES.find((type) => MediaRecorder.isTypeSupported(type));
    const recorder = new MediaRecorder(stream, {
      mimeType,
      videoBitsPerSecond: videoBitrate(WIDTH, HEIGHT),
    });
    this.recorder = recorder;
    await new Promise<void>((resolve, reject) => {
      recorder.ondataavailable = ({ data }) => {
        this.parts.push(data);
        this.endWhenDone();
      };
      recorder.onstop = () => resolve();
      recorder.onerror = () => reject(new Error("The browser could not record"));
      recorder.start(PART_MS);
    });
    return URL.createObjectURL(new Blob(this.parts, { type: recorder.mimeType }));
  }

  stop(): void {
    this.isWanted = false;
    this.endWhenDone();
  }

  /** Waits for the first frame: a video without any could not be played. */
  private endWhenDone(): void {
    const hasPictures = this.parts.some(({ size }) => size > 0);
    if (!this.isWanted && hasPictures && this.recorder?.state === "recording") {
      this.recorder.stop();
    }
  }
}
