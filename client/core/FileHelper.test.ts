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
])("gives the address in the form of the system (Android: %p)", async (isAndroid, address) => {
  mockSystem.isAndroid = isAndroid;
  compress.mockResolvedValue("file:///data/x.mp4");
  const video = await FileHelper.compressVideo(
    { path: "a.mov" },
    { ...size, bitrateMultiplier: 1 },
  );
  expect(video).toStrictEqual({ uri: address, path: address });
});

test.each([
  [1, 1],
  [0.3, 4],
])("turns the bitrate %p into the engine's %p", async (bitrateMultiplier, expected) => {
  compress.mockResolvedValue("");
  const video = FileHelper.compressVideo({ path: "a.mov" }, { ...size, bitrateMultiplier });
  await expect(video).rejects.toThrow("Error compressing file.");
  expect(compress.mock.lastCall?.[1]).toMatchObject({ ...size, bitrateMultiplier: expected });
});
