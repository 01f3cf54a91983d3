import { JPEG_QUALITY, MAX_SIDE_PX } from "./photoLimits";

interface Order {
  readonly photo: Blob;
  readonly maxSidePx: number;
  readonly quality: number;
}

/** A worker gets the text of this function and nothing else: it may use no name of this file. */
function shrink(): void {
  self.onmessage = ({ data }: MessageEvent<Order>) => {
    createImageBitmap(data.photo, { imageOrientation: "from-image" })
      .then((photo) => {
        const scale = Math.min(1, data.maxSidePx / Math.max(photo.width, photo.height));
        const width = Math.max(1, Math.round(photo.width * scale));
        const height = Math.max(1, Math.round(photo.height * scale));
        const canvas = new OffscreenCanvas(width, height);
        const context = canvas.getContext("2d") as OffscreenCanvasRenderingContext2D;
        // Otherwise transparent parts would turn black.
        context.fillStyle = "white";
        context.fillRect(0, 0, width, height);
        context.imageSmoothingQuality = "high";
        context.drawImage(photo, 0, 0, width, height);
        return canvas.convertToBlob({ type: "image/jpeg", quality: data.quality });
      })
      .then(postMessage, (error) => postMessage(String(error)));
  };
}

/**
 * A large photo takes half a second or more. On the
 * page's own thread, the whole page would stand still.
 */
async function shrinkElsewhere(order: Order): Promise<Blob> {
  const script = URL.createObjectURL(new Blob([`(${shrink})()`]));
  const worker = new Worker(script);
  try {
    return await new Promise((resolve, reject) => {
      worker.onmessage = ({ data }: MessageEvent<Blob | string>) =>
        typeof data === "string" ? reject(new Error(data)) : resolve(data);
      worker.onerror = () => reject(new Error("The browser can't prepare photos"));
      worker.postMessage(order);
    });
  } finally {
    worker.terminate();
    URL.revokeObjectURL(script);
  }
}

export async function preparePhoto(path: string): Promise<string> {
  const photo = await (await fetch(path)).blob();
  const order = { photo, maxSidePx: MAX_SIDE_PX, quality: JPEG_QUALITY };
  return URL.createObjectURL(await shrinkElsewhere(order));
}
