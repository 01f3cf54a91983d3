import { once } from "node:events";
import { join } from "node:path";
import { Worker } from "node:worker_threads";

const WORKER = join(__dirname, "pictureWorker.js");

/** 400 wide for cards and avatars, 80 wide for avatars as large as a letter. */
export const copyWidths = { small: 400, thumbnail: 80 };

export type SmallerSize = keyof typeof copyWidths;

export type PictureCopies = Record<SmallerSize | "blurred", Uint8Array>;

/** Makes the smaller and the blurred copies. Fails for a file that only looks like a picture. */
export async function copyPicture(bytes: Buffer): Promise<PictureCopies> {
  // The worker is plain JavaScript: the options that this process runs TypeScript with would slow
  // it.
  const worker = new Worker(WORKER, { workerData: { bytes, widths: copyWidths }, execArgv: [] });
  try {
    const [copies] = await once(worker, "message");
    return copies as PictureCopies;
  } finally {
    await worker.terminate();
  }
}
