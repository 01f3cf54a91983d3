import { JPEG_QUALITY, MAX_SIDE_PX } from "./photoLimits";

async function countCameras(): Promise<number> {
  // `mediaDevices` is missing on pages that were not loaded by https.
  const devices = (await navigator.mediaDevices?.enumerateDevices()) ?? [];
  return devices.filter(({ kind }) => kind === "videoinput").length;
}

export const hasCamera = async (): Promise<boolean> => (await countCameras()) > 0;
export const hasCameras = async (): Promise<boolean> => (await countCameras()) > 1;

/** Opens the front or the back camera. A device with only one opens that. */
export function openCamera(isFront: boolean): Promise<MediaStream> {
  const size = { ideal: MAX_SIDE_PX };
  const facingMode = isFront ? "user" : "environment";
  return navigator.mediaDevices.getUserMedia({ video: { facingMode, width: size, height: size } });
}

/** Also switches off the camera's light. */
export function closeStream(stream: MediaStream): void {
  for (const track of stream.getTracks()) {
    track.stop();
  }
}

/**
 * The size of what the member sees of the video: it
 * is cut off where it fills a box of another shape.
 */
function visiblePart(video: HTMLVideoElement) {
  const { videoWidth, videoHeight, clientWidth, clientHeight } = video;
  if (getComputedStyle(video).objectFit !== "cover" || clientWidth * clientHeight === 0) {
    return { width: videoWidth, height: videoHeight };
  }
  const scale = Math.max(clientWidth / videoWidth, clientHeight / videoHeight);
  return { width: clientWidth / scale, height: clientHeight / scale };
}

/** Takes a photo from the video. Returns its address, ready to send. */
export async function photoOf(video: HTMLVideoElement, isMirrored: boolean): Promise<string> {
  const canvas = document.createElement("canvas");
  const { width, height } = visiblePart(video);
  const scale = Math.min(1, MAX_SIDE_PX / Math.max(width, height));
  canvas.width = Math.round(width * scale);
  canvas.height = Math.round(height * scale);
  const context = canvas.getContext("2d") as CanvasRenderingContext2D;
  context.translate(canvas.width / 2, canvas.height / 2);
  context.scale(isMirrored ? -scale : scale, scale);
  context.drawImage(video, -video.videoWidth / 2, -video.videoHeight / 2);
  const picture = await new Promise<Blob | null>((resolve) =>
    canvas.toBlob(resolve, "image/jpeg", JPEG_QUALITY),
  );
  if (!picture) {
    throw new Error("The camera has shown no picture yet");
  }
  return URL.createObjectURL(picture);
}
