import { serviceForTests } from "../../../api/TestService";
import { UploadController } from "../../../controllers";
import { EventHandler } from "../../../core/EventHandler";
import { Path } from "../../../core/Path";
import { Permissions } from "../../../core/Permissions";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import type { ToastPopup } from "../../../model/popups";
import * as photoPicker from "../../../platform/photoPicker";
import { fakeNavigation } from "../../fakeNavigation";
import { waitForState } from "../../waitForState";
import { PhotoPickerPresenter } from "./PhotoPickerPresenter";

const PHOTO = { path: "photo.jpg", type: "PUBLIC", source: "CAMERA" };

const service = serviceForTests();

let told: string[];
let end: () => void;
beforeAll(() => TranslationHelper.start());
beforeEach(() => {
  told = [];
  end = EventHandler.addListener("POPUP_SHOW", (popup) => {
    told.push(String((popup as ToastPopup).text));
  });
});
afterEach(() => end());

function openWithCamera() {
  const navigation = fakeNavigation();
  const picker = new PhotoPickerPresenter(navigation);
  const leave = picker.start();
  const shots: { resolve: (path: string) => void; reject: (error: Error) => void }[] = [];
  picker.onCamera({
    hasFlash: true,
    canSwitch: true,
    takePhoto: () => new Promise((resolve, reject) => shots.push({ resolve, reject })),
    record: async () => null,
    stopRecording: () => {},
  });
  return { navigation, picker, leave, shots };
}

test("quick presses take one photo, and another one can be taken when the member comes back", async () => {
  const { navigation, picker, shots } = openWithCamera();
  const press = picker.onPressRecord();
  picker.onPressRecord();
  shots[0]?.resolve("photo.jpg");
  await press;
  // The next page is still sliding in.
  await picker.onPressRecord();
  expect(shots).toHaveLength(1);
  expect(navigation.navigate.mock.calls).toEqual([[Path.PATH_EXPLORE_CONFIRM, { photo: PHOTO }]]);

  navigation.cover();
  navigation.uncover();
  picker.onPressRecord();
  expect(shots).toHaveLength(2);
});

test("the member is told of a photo that fails, and the shutter works again", async () => {
  jest.spyOn(console, "error").mockImplementation();
  const { navigation, picker, shots } = openWithCamera();
  const press = picker.onPressRecord();
  shots[0]?.reject(new Error("The camera is busy"));
  await press;
  expect(told).toHaveLength(1);
  picker.onPressRecord();
  expect(shots).toHaveLength(2);
  expect(navigation.navigate).not.toHaveBeenCalled();
});

test("the shutter works again after a look at another tab, whatever became of the photo", () => {
  const { picker, shots } = openWithCamera();
  const { camera } = picker.state;
  picker.onPressRecord();
  picker.onCamera(null);
  picker.onCamera(camera);
  picker.onPressRecord();
  expect(shots).toHaveLength(2);
});

test("the library gives one photo for two presses, and none when the member changes their mind", async () => {
  jest.spyOn(UploadController, "requestPermissionsLibrary").mockResolvedValue(true);
  const choose = jest.spyOn(photoPicker, "choosePhoto").mockResolvedValueOnce("photo.jpg");
  const { navigation, picker } = openWithCamera();
  await Promise.all([picker.selectFromLibrary(), picker.selectFromLibrary()]);
  choose.mockResolvedValue(null);
  await picker.selectFromLibrary();
  expect(navigation.navigate.mock.calls).toEqual([
    [Path.PATH_EXPLORE_CONFIRM, { photo: { ...PHOTO, source: "LIBRARY" } }],
  ]);
});

test("the camera opens without waiting for the server", async () => {
  const answer = await service.hold("Explore.getCameraType");
  const { picker } = openWithCamera();
  await waitForState(picker, ({ cameraType }) => cameraType !== null);
  await answer.release();
});

test("opens with the camera that the member used last", async () => {
  const first = openWithCamera();
  await waitForState(first.picker, ({ cameraType }) => cameraType !== null);
  const before = first.picker.state.cameraType;
  first.picker.onPressToggleCameraType();
  const { cameraType } = first.picker.state;
  expect(cameraType).not.toBe(before);
  first.leave();
  const { picker } = openWithCamera();
  await waitForState(picker, (state) => state.cameraType !== null);
  expect(picker.state.cameraType).toBe(cameraType);
});

test("the app asks for the camera only once by itself, and notices when the member allows it later", async () => {
  const request = jest.spyOn(Permissions, "request").mockResolvedValue("denied");
  const check = jest.spyOn(Permissions, "check").mockResolvedValue("denied");
  const { access } = openWithCamera().picker;
  await access.look();
  await access.look();
  expect([access.state.status, request.mock.calls.length, told]).toEqual(["refused", 1, []]);
  // A browser has no settings that could be opened: the member is told in words instead.
  jest.spyOn(Permissions, "canOpenSettings").mockResolvedValue(false);
  await access.askAgain();
  expect([request.mock.calls.length, told]).toEqual([2, [expect.stringMatching("permission")]]);
  check.mockResolvedValue("granted");
  await access.look();
  expect([access.state.status, request.mock.calls.length]).toEqual(["granted", 2]);
});

test("says that there is no camera, until there is one", async () => {
  const hasCamera = jest.spyOn(photoPicker, "hasCamera").mockResolvedValue(false);
  jest.spyOn(Permissions, "request").mockResolvedValue("granted");
  const { access } = openWithCamera().picker;
  await access.look();
  expect(access.state.status).toBe("missing");
  hasCamera.mockResolvedValue(true);
  await access.look();
  expect(access.state.status).toBe("granted");
});

test("a camera that was busy is tried again on a press, and when the member comes back", async () => {
  jest.spyOn(console, "warn").mockImplementation();
  jest.spyOn(photoPicker, "hasCamera").mockResolvedValue(true);
  jest.spyOn(Permissions, "request").mockResolvedValue("granted");
  const { navigation, picker } = openWithCamera();
  const { access } = picker;
  await access.look();
  const waysBack = [access.askAgain, () => [navigation.cover(), navigation.uncover()]];
  for (const tryAgain of waysBack) {
    access.onFail(new Error("Another program has the camera"));
    expect(access.state).toMatchObject({ status: "granted", hasFailed: true });
    await tryAgain();
    expect(access.state).toMatchObject({ status: "granted", hasFailed: false });
  }
});
