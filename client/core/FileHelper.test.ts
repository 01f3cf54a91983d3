/*
 * Checks how `FileHelper` translates between the app and the video engine, which is mocked: the
 * form of the address that comes back and the bitrate that goes in.
 */
import { compressVideo } from "../platform/videoCompression";
import { FileHelper } from "./FileHelper";

const mockSystem = { isAndroid: true };
jest.mock("../platform/system", () => ({ isAndroid: () => mockSystem.isAndroid }));
jest.mock("../platform/videoCompression", () => ({ compressVideo: jest.fn() }));

const compress = jest.mocked(compressVideo);
const size = { width: 800, height: 600 };

test.each([
  [true, "/data/x.mp4"],
  [false, "file:///data/x.mp4"],
])(
  "a compressed video has its address in the form of the system (Android: %p)",
  async (isAndroid, address) => {
    mockSystem.isAndroid = isAndroid;
    compress.mockResolvedValue("file:///data/x.mp4");
    const video = await FileHelper.compressVideo(
      { path: "a.mov" },
      { ...size, bitrateMultiplier: 1 },
    );
    // The strict comparison also fails on a key `type` that is undefined, so it must be left out.
    expect(video).toStrictEqual({ uri: address, path: address });
  },
);

// 1 / 0.3 is about 3.33 and is rounded up to 4; 1 stays 1.
test.each([
  [1, 1],
  [0.3, 4],
])(
  "the bitrate %p is handed to the phone as %p, and a missing result is a failure",
  async (bitrateMultiplier, expected) => {
    // An empty address counts as missing.
    compress.mockResolvedValue("");
    const video = FileHelper.compressVideo({ path: "a.mov" }, { ...size, bitrateMultiplier });
    await expect(video).rejects.toThrow("Error compressing file.");
    expect(compress.mock.lastCall?.[1]).toMatchObject({ ...size, bitrateMultiplier: expected });
  },
);
