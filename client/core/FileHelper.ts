import { isAndroid } from "../platform/system";
import { compressVideo } from "../platform/videoCompression";

interface VideoFile {
  path: string;
  type?: string;
}

interface CompressionRequest {
  width: number;
  height: number;
  /** Above 0. The smaller it is, the more the engine is told to shrink the video. */
  bitrateMultiplier: number;
}

export class FileHelper {
  /** A smaller copy of a recorded video. On Android both addresses are plain paths. */
  static async compressVideo(
    { path, type }: VideoFile,
    { width, height, bitrateMultiplier }: CompressionRequest,
  ): Promise<VideoFile & { uri: string }> {
    const address = await compressVideo(path, {
      width,
      height,
      bitrateMultiplier: Math.ceil(1 / bitrateMultiplier),
      saveToCameraRoll: false,
      saveWithCurrentDate: true,
      removeAudio: false,
    });
    if (!address) {
      throw new Error("Error compressing file.");
    }
    const compressed = isAndroid() ? address.replace("file://", "") : address;
    return { ...(type === undefined ? {} : { type }), uri: compressed, path: compressed };
  }
}
