import { MAX_SIDE_PX } from "./photoLimits";

/** Before it is made ready to send, which costs quality once more. */
const FIRST_QUALITY = 0.95;

async function countCameras(): Promise<number> {
  // Missing on pages that came over an open line.
  const devices = (await navigator.mediaDevices?.enumerateDevices()) ?? [];
  return devices.filter(({ kind }) => kind === "videoinput").length;
}

export const hasCamera = async (): Promise<boolean> => (await countCameras()) > 0;
export const hasCameras = async (): Promise<boolean> => (await countCameras()) > 1;

/** The camera that looks at the member, or else the other one. A machine with one has that. */
export function openCamera(isFront: boolean): Promise<MediaStream> {
  const size = { ideal: MAX_SIDE_PX };
  const facingMode = isFront ? "user" : "environment";
  return navigator.mediaDevices.getUserMedia({ video: { facingMode, width: size, height: size } });
}

/** Its light goes out. */
export function closeStream(stream: MediaStream): void {
  for (const track of stream.getTracks()) {
    track.stop();
  }
}

/** What the member sees in the video, which is cut where it fills a box of another shape. */
function visiblePart(video: HTMLVideoElement) {
  const { videoWidth, videoHeight, clientWidth, clientHeight } = video;
  if (getComputedStyle(video).objectFit !== "cover" || clientWidth * clientHeight === 0) {
    return { width: videoWidth, height: videoHeight };
  }
  const scale = Math.max(clientWidth / videoWidth, clientHeight / videoHeight);
  return {
    width: Math.round(clientWidth / scale),
    height: Math.round(clientHeight / scale),
  };
}

export async function pictureOf(video: HTMLVideoElement, isMirrored: boolean): Promise<Blob> {
  const canvas = document.createElement("canvas");
  const { width, height } = visiblePart(video);
  Object.assign(canvas, { width, height });
  const context = canvas.getContext("2d") as CanvasRenderingContext2D;
  context.translate(width / 2, height / 2);
  context.scale(isMirrored ? -1 : 1, 1);
  context.drawImage(video, -video.videoWidth / 2, -video.videoHeight / 2);
  const picture = await new Promise<Blob | null>((resolve) =>
    canvas.toBlob(resolve, "image/jpeg", FIRST_QUALITY),
  );
  if (!picture) {
    throw new Error("The camera has shown no picture yet");
  }
  return picture;
}
