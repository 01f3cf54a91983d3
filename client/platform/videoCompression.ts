interface VideoSettings {
  readonly width: number;
  readonly height: number;
  readonly bitrateMultiplier: number;
  readonly saveToCameraRoll: boolean;
  readonly saveWithCurrentDate: boolean;
  readonly removeAudio: boolean;
}

/**
 * The address of the video to show or send. No engine comes with the app, and its camera records
 * small videos from the start, so this is the recorded one.
 */
export async function compressVideo(path: string, _settings: VideoSettings): Promise<string> {
  return path;
}
