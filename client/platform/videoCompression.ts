import { videoBitrate } from "./videoBitrate";

interface VideoSettings {
  readonly width: number;
  readonly height: number;
  readonly bitrateMultiplier: number;
  readonly saveToCameraRoll: boolean;
  readonly saveWithCurrentDate: boolean;
  readonly removeAudio: boolean;
}

/** The address of a smaller copy of the video, upright or lying, within the given size. */
export async function compressVideo(
  path: string,
  { width, height, bitrateMultiplier }: VideoSettings,
): Promise<string> {
  const { Video } = await import("react-native-compressor");
  return Video.compress(path, {
    compressionMethod: "manual",
    maxSize: Math.max(width, height),
    bitrate: videoBitrate(width, height) / bitrateMultiplier,
  });
}
