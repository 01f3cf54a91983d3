/*
 * Takes a listed photo through to its sendable copy against a fake media library, which notes in
 * `mockFetched` each request for a file.
 */
import { prepareAsset, readCameraRoll } from "./cameraRoll";

const mockFetched: string[] = [];

jest.mock("./preparePhoto", () => ({ preparePhoto: async (path: string) => `copy of ${path}` }));
jest.mock("expo-media-library", () => {
  const query = { exeForMetadata: async () => [{ id: "ph://1", duration: null }] };
  // Each step returns the same object, so the chain in `readCameraRoll` runs through to
  // `exeForMetadata`.
  for (const step of ["eq", "orderBy", "offset", "limit"]) {
    Object.assign(query, { [step]: () => query });
  }
  const getUri = async () => {
    mockFetched.push("ph://1");
    return "file:///beach.heic";
  };
  return {
    Asset: jest.fn(() => ({ getUri })),
    AssetField: {},
    MediaType: {},
    Query: jest.fn(() => query),
  };
});

test("fetches a photo from the cloud only when it is chosen, not when the list shows it", async () => {
  const [photo] = await readCameraRoll("photo", 0, 6);
  expect(photo).toEqual({ uri: "ph://1", kind: "photo", seconds: null });
  expect(mockFetched).toEqual([]);
  expect(photo && (await prepareAsset(photo))).toMatchObject({ uri: "copy of file:///beach.heic" });
});
