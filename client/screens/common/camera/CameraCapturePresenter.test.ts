/*
 * Drives the presenter with a fake camera whose photos and recordings end only when a test settles
 * them. That makes it possible to press other buttons in the middle of a take or a send, and to
 * check that they are ignored or handled in the right order. Failures are counted through the
 * popups they cause. The state is read straight from the presenter, without rendering anything.
 */
import { EventHandler } from "../../../core/EventHandler";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { CameraCapturePresenter, type CaptureMode } from "./CameraCapturePresenter";

/**
 * Matches the path with which the fake `stopRecording` ends a take.
 */
const VIDEO = { kind: "video", path: "video.mp4" };

/**
 * The number of popups shown in the current test. It is set back to 0 before each one.
 */
let told = 0;
let end: () => void;
beforeAll(() => TranslationHelper.start());
beforeEach(() => {
  told = 0;
  end = EventHandler.addListener("POPUP_SHOW", () => {
    told += 1;
  });
});
// Removes the listener, as otherwise each further test would count a popup once more.
afterEach(() => end());

/** A camera that answers when the test says so. */
function open(cameraMode: CaptureMode = "hybrid") {
  // Has no answer of its own: a test that sends must first say what it returns.
  const onPressSend = jest.fn<Promise<boolean>, unknown[]>();
  const onSent = jest.fn();
  const given = { cameraMode, startsWithFront: true, onPressSend, onSent };
  const page = new CameraCapturePresenter(given);
  // One entry for each call that reached the camera, oldest first, so its length shows whether a
  // press got through.
  const takes: { resolve: (path: string | null) => void; reject: (error: Error) => void }[] = [];
  const take = () =>
    new Promise<string | null>((resolve, reject) => {
      takes.push({ resolve, reject });
    });
  // Photos and recordings share `take`. Stopping settles the newest take, as a real camera hands
  // over its file only after it is told to stop.
  const camera = {
    hasFlash: true,
    canSwitch: true,
    takePhoto: take as () => Promise<string>,
    record: take,
    stopRecording: jest.fn(() => takes.at(-1)?.resolve("video.mp4")),
  };
  page.onCamera(camera);
  return { page, camera, takes, onPressSend, onSent };
}

test("taps in quick succession give one photo, at once", async () => {
  const { page, takes } = open();
  // All three calls are made before anything is awaited. The first must set `isProcessing` at once
  // for the other two to be turned away.
  const taps = [page.onTakePhoto(), page.onTakePhoto(), page.onTakePhoto()];
  expect(takes).toHaveLength(1);
  takes[0]?.resolve("photo.jpg");
  await Promise.all(taps);
  expect(page.state.capture).toEqual({ kind: "photo", path: "photo.jpg" });
});

test("another press doesn't spoil the photo or video that is being taken", async () => {
  const { page, takes } = open();
  const photo = page.onTakePhoto();
  // Ignored, because the photo is still being stored. The switch of cameras below is ignored for
  // the same reason.
  page.onVideoRecordingStart();
  const { isFront } = page.state;
  page.onSwitchCameraPress();
  expect(page.state.isFront).toBe(isFront);
  expect(takes).toHaveLength(1);
  takes[0]?.resolve("photo.jpg");
  await photo;
  page.onPressBackToRecord();
  const video = page.onVideoRecordingStart();
  // This time `isRecording` turns the photo away, so there are two takes in all: the first photo
  // and this video.
  page.onTakePhoto();
  expect(takes).toHaveLength(2);
  takes[1]?.resolve("video.mp4");
  await video;
  expect(page.state.capture).toEqual(VIDEO);
});

// Each row gives the way the recording ends, the capture that is left and the number of popups. A
// null path means that there is nothing to keep, which is not a failure.
test.each([
  ["stopped", (page: CameraCapturePresenter) => page.onVideoRecordingStop(), VIDEO, 0],
  // A phone call comes: the system ends the recording, and keeps what there is so far.
  ["broken off", (_: unknown, take: Take) => take.resolve("video.mp4"), VIDEO, 0],
  ["stopped before it began", (_: unknown, take: Take) => take.resolve(null), null, 0],
  ["failed", (_: unknown, take: Take) => take.reject(new Error("No data")), null, 1],
])("a recording that is %s leaves the camera free", async (_how, finish, capture, failures) => {
  jest.spyOn(console, "error").mockImplementation();
  const { page, takes, camera } = open("video");
  const recording = page.onVideoRecordingStart();
  expect(page.state.isRecording).toBe(true);
  finish(page, takes[0] as Take);
  await recording;
  expect(page.state).toMatchObject({ isRecording: false, capture });
  expect(told).toBe(failures);
  // The "stopped" row has already called it, so the count starts afresh before the last check.
  camera.stopRecording.mockClear();
  // Nothing is being recorded any more, so this must not reach the camera.
  page.onVideoRecordingStop();
  expect(camera.stopRecording).not.toHaveBeenCalled();
});

interface Take {
  resolve: (path: string | null) => void;
  reject: (error: Error) => void;
}

test("a video that couldn't be sent can be sent again, or replaced by a new one", async () => {
  jest.spyOn(console, "error").mockImplementation();
  const { page, takes, onPressSend, onSent } = open();
  // Ends the recording with a path of its own, so that the first and second video can be told
  // apart.
  const record = async (path: string) => {
    const recording = page.onVideoRecordingStart();
    takes.at(-1)?.resolve(path);
    await recording;
  };
  // Turns the sound off, which is why the last check expects false as the second argument.
  page.onSoundOnOffPress();
  await record("first.mp4");
  onPressSend.mockRejectedValueOnce(new Error("No connection"));
  await page.onPressSend();
  expect(page.state.isSending).toBe(false);
  // An answer of false is treated like the rejection before it: the member is told, and the video
  // stays ready for another try. That makes two popups.
  onPressSend.mockResolvedValueOnce(false);
  await page.onPressSend();
  expect(page.state).toMatchObject({ isSending: false, capture: { path: "first.mp4" } });
  expect(told).toBe(2);

  // Replaced as soon as the promise below is created, and later used to answer the slow send.
  let answer = (_isSent: boolean) => {};
  onPressSend.mockReturnValueOnce(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  const slow = page.onPressSend();
  // Ignored while the slow send runs, so the count stays at three: two failures and this one.
  page.onPressSend();
  expect(onPressSend).toHaveBeenCalledTimes(3);
  // Gives up waiting for the first video and frees the presenter to record and send another.
  page.onPressBackToRecord();
  await record("second.mp4");
  onPressSend.mockReturnValue(
    new Promise((resolve) => {
      setTimeout(resolve, 10, true);
    }),
  );
  const second = page.onPressSend();
  // By now `capture` is the second video, so this success must neither close the page nor end the
  // second send.
  answer(true);
  await slow;
  // The late answer was for the first one.
  expect(page.state.isSending).toBe(true);
  expect(onSent).not.toHaveBeenCalled();
  await second;
  expect(onSent).toHaveBeenCalledTimes(1);
  // The page is still seen while it closes.
  await page.onPressSend();
  // `isSending` stays true after a success, so the press above adds nothing to the two failures,
  // the slow send and the second one.
  expect(onPressSend).toHaveBeenCalledTimes(4);
  expect(onPressSend).toHaveBeenLastCalledWith({ kind: "video", path: "second.mp4" }, false);
});
