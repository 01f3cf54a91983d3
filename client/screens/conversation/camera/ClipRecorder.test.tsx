/*
 * Checks which of onClose and goBack are called, and in what order, for several ways of leaving
 * the recorder. Mocks of the camera and the back key keep the props and listeners they are given,
 * so the test can call these itself.
 */
import { render } from "@testing-library/react-native";
import type { CameraCapture } from "../../common/camera/CameraCapture";
import { fakeNavigation } from "../../fakeNavigation";
import { ClipRecorder } from "./ClipRecorder";

/**
 * Holds the props of the latest drawing. The prefix "mock" is needed: Jest moves jest.mock calls
 * to the top and lets their factories use only outer variables named so.
 */
let mockCamera: Parameters<typeof CameraCapture>[0];
const mockBackKeys = new Set<() => boolean>();

jest.mock("../../common/camera/CameraCapture", () => ({
  CameraCapture: (props: typeof mockCamera) => {
    mockCamera = props;
    return null;
  },
}));
jest.mock("../../common/ownPhotos", () => ({ tellRefused: () => {} }));
jest.mock("../../../platform/backKey", () => ({
  onBackKey: (listener: () => boolean) => {
    mockBackKeys.add(listener);
    return () => mockBackKeys.delete(listener);
  },
}));

/**
 * Collects the answer of each listener, so an empty list after unmounting shows that the recorder
 * has removed its own.
 */
const pressBack = () => [...mockBackKeys].map((listener) => listener());

test("the conversation hears once that the recorder closes, whatever closes it", () => {
  const heard: string[] = [];
  const navigation = fakeNavigation();
  navigation.goBack.mockImplementation(() => heard.push("back"));
  const onClose = () => heard.push("close");
  const page = render(<ClipRecorder navigation={navigation} threadId={1002} onClose={onClose} />);
  mockCamera.onSent();
  mockCamera.onDeniedPermissions();
  // The splice also empties the list, so the next check starts from nothing.
  expect(heard.splice(0)).toEqual(["close", "back", "close", "back"]);

  // The back key closes a page by itself; this time the one that covers the recorder.
  navigation.cover();
  expect(pressBack()).toEqual([false]);
  expect(heard).toEqual([]);
  navigation.uncover();
  expect(pressBack()).toEqual([false]);
  expect(heard).toEqual(["close"]);
  page.unmount();
  expect(pressBack()).toEqual([]);
});
