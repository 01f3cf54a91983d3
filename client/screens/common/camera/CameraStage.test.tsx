import { act, render } from "@testing-library/react-native";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import type { CameraViewProps } from "../../../platform/CameraView";
import { CameraCapturePresenter } from "./CameraCapturePresenter";
import { CameraStage } from "./CameraStage";

/**
 * Jest lifts the mocks above the imports, and lets their factories use outer variables only if the
 * name starts with "mock".
 */
let mockView: CameraViewProps;

jest.mock("../../../platform/CameraView", () => ({
  CameraView: (props: typeof mockView) => {
    mockView = props;
    return null;
  },
}));
jest.mock("../../../core/Permissions", () => ({
  Permissions: { STATUS_AUTHORIZED: "granted", request: async () => "granted" },
}));

beforeAll(() => TranslationHelper.start());

test("the sound of a recording stays as it began: an iPhone would end it", async () => {
  const page = new CameraCapturePresenter({
    cameraMode: "video",
    startsWithFront: true,
    onPressSend: async () => true,
    onSent: () => {},
  });
  render(
    <CameraStage
      page={page}
      startsWith="video"
      onClose={() => {}}
      onDeniedPermissions={() => {}}
      controls={null}
    />,
  );
  // Lets the permission request settle, so that the stage renders the camera view and `mockView`
  // is set.
  await act(async () => {});
  let end = (_path: string | null) => {};
  const record = () =>
    new Promise<string | null>((resolve) => {
      end = resolve;
    });
  const camera = { hasFlash: true, canSwitch: true, takePhoto: async () => "", record };
  act(() => mockView.onCamera({ ...camera, stopRecording: () => {} }));
  const sounds = [mockView.isMuted];
  // Ending with null leaves no capture, so the stage goes on showing the camera and its props can
  // still be read.
  const steps = [page.onVideoRecordingStart, page.onSoundOnOffPress, () => end(null)];
  for (const step of steps) {
    await act(async () => {
      step();
    });
    sounds.push(mockView.isMuted);
  }
  // In order: opened, recording, sound turned off while recording, and recording ended. Only the
  // last one may be muted.
  expect(sounds).toEqual([false, false, false, true]);
});
