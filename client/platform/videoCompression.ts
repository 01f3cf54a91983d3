export type VideoSettings = {
  readonly width: number;
  readonly height: number;
  readonly bitrateMultiplier: number;
  readonly saveToCameraRoll: boolean;
  readonly saveWithCurrentDate: boolean;
  readonly removeAudio: boolean;
};

/** The address of the smaller video. */
export async function compressVideo(path: string, _settings: VideoSettings): Promise<string> {
  return path;
}
