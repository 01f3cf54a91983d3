/*
 * Feeds raw RGBA frames one after another into the standard input of an ffmpeg process, which
 * encodes them as H.264 and writes the file itself.
 */
import { spawn } from "node:child_process";

/** Writes a video with ffmpeg. `pixelsOf` draws the frame at a point in time, from 0 to 1. */
export async function writeVideo(path, { width, height, frames, perSecond, quality }, pixelsOf) {
  const input = `-f rawvideo -pix_fmt rgba -s ${width}x${height} -r ${perSecond} -i -`;
  const output = `-c:v libx264 -preset veryslow -crf ${quality} -pix_fmt yuv420p -movflags +faststart`;
  const ffmpeg = spawn("ffmpeg", ["-y", "-v", "error", ...`${input} ${output}`.split(" "), path], {
    stdio: ["pipe", "inherit", "inherit"],
  });
  const end = new Promise((resolve) => ffmpeg.on("close", resolve));
  for (let index = 0; index < frames; index++) {
    // When the pipe's buffer is full, waiting for the drain keeps frames from piling up in memory.
    // Four frames are drawn at 0, 0.25, 0.5 and 0.75, never at 1.
    if (!ffmpeg.stdin.write(pixelsOf(index / frames))) {
      await new Promise((resolve) => ffmpeg.stdin.once("drain", resolve));
    }
  }
  ffmpeg.stdin.end();
  if ((await end) !== 0) {
    throw new Error(`ffmpeg could not write ${path}`);
  }
}
