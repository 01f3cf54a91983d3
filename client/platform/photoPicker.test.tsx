/*
 * Runs choosing and taking a photo through the real `preparePhoto`, with the Expo modules replaced
 * by fakes. `mockAnswer` sets what the picker returns, and the resulting address tells how the
 * picture was read. `mockLibrary` is never emptied, so the camera test has to come last.
 */
import { choosePhoto, takePhoto } from "./photoPicker";

/** What the member does in the picker or the camera. */
const mockAnswer = jest.fn();
const mockLibrary: string[] = [];
const TEXTS = { take: "", use: "", retake: "", cancel: "" };

jest.mock("expo-image-picker", () => ({
  launchImageLibraryAsync: () => mockAnswer(),
  launchCameraAsync: () => mockAnswer(),
}));
jest.mock("expo-media-library", () => ({
  Asset: {
    create: async (path: string) => {
      // The first photo is stored and any later one refused, so one test covers both cases.
      if (mockLibrary.length > 0) {
        throw new Error("Not allowed");
      }
      mockLibrary.push(path);
    },
  },
}));
jest.mock("expo-image", () => ({
  Image: { loadAsync: async (path: string) => ({ path, isAnimated: path.endsWith(".gif") }) },
}));
jest.mock("expo-image-manipulator", () => ({
  SaveFormat: { JPEG: "jpeg" },
  ImageManipulator: {
    // A string means that the file itself is read, as for "cat.gif"; an object is what `loadAsync`
    // returned.
    manipulate: (source: string | { path: string }) => ({
      renderAsync: async () => ({
        saveAsync: async () => ({
          uri: typeof source === "string" ? `frame of ${source}` : `copy of ${source.path}`,
        }),
      }),
    }),
  },
}));

test.each([
  [{ canceled: true, assets: null }, null],
  [{ canceled: false, assets: [] }, null],
  [{ canceled: false, assets: [{ uri: "file:///beach.jpg" }] }, "copy of file:///beach.jpg"],
  [{ canceled: false, assets: [{ uri: "file:///cat.gif" }] }, "frame of file:///cat.gif"],
])(
  "a chosen photo is handed on as a copy, never as the original: %j gives %j",
  async (answer, photo) => {
    mockAnswer.mockResolvedValue(answer);
    expect(await choosePhoto()).toBe(photo);
    expect(mockLibrary).toEqual([]);
  },
);

test("a new photo is also stored among the member's others, if they allow it", async () => {
  jest.spyOn(console, "warn").mockImplementation();
  mockAnswer.mockResolvedValue({ canceled: false, assets: [{ uri: "file:///me.jpg" }] });
  // The second call can't store its photo, which only logs a warning: the copy is still returned.
  expect([await takePhoto(TEXTS), await takePhoto(TEXTS)]).toEqual(
    Array(2).fill("copy of file:///me.jpg"),
  );
  expect(mockLibrary).toEqual(["file:///me.jpg"]);
});
