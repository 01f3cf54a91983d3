/*
 * Checks, with the native library replaced by a fake, which settings `compressVideo` hands to it
 * and that the library's answer comes back unchanged.
 */
import { Video } from "react-native-compressor";
import { compressVideo } from "./videoCompression";

jest.mock("react-native-compressor", () => ({ Video: { compress: jest.fn() } }));

test("a video is made as small as asked for, with few enough bits for a slow line", async () => {
  jest.mocked(Video.compress).mockResolvedValue("file:///smaller.mp4");
  const settings = { saveToCameraRoll: false, saveWithCurrentDate: true, removeAudio: false };
  const size = { width: 800, height: 600 };
  const address = await compressVideo("file:///recorded.mp4", {
    ...settings,
    ...size,
    bitrateMultiplier: 2,
  });
  expect(address).toBe("file:///smaller.mp4");
  // 800 × 600 pixels at 3 bits make 1,440,000, which the multiplier 2 halves. `maxSize` is the
  // longer side.
  expect(Video.compress).toHaveBeenCalledWith("file:///recorded.mp4", {
    compressionMethod: "manual",
    maxSize: 800,
    bitrate: 720_000,
  });
});
