import { act, render } from "@testing-library/react-native";
import type { CameraViewProps as PhoneProps } from "expo-camera";
import { createElement, useImperativeHandle as mockHandle, type Ref } from "react";
import { type Camera, CameraView } from "./CameraView";

/** Each photo and video that the phone was asked for, with the camera's mode at that moment. */
let mockAsked: string[] = [];
let mockProps: PhoneProps & { readonly ref?: Ref<unknown> };

jest.mock("expo-keep-awake", () => ({ useKeepAwake: () => {} }));
jest.mock("./preparePhoto", () => ({ preparePhoto: async (path: string) => `copy of ${path}` }));
jest.mock("expo-camera", () => ({
  CameraView: (props: typeof mockProps) => {
    mockProps = props;
    mockHandle(props.ref, () => ({
      takePictureAsync: async () => {
        mockAsked.push(`photo in ${props.mode}`);
        return { uri: "photo.jpg" };
      },
      recordAsync: async () => {
        mockAsked.push(`video in ${props.mode}`);
        return { uri: "video.mp4" };
      },
      stopRecording: () => {},
    }));
    return null;
  },
}));

const becomeReady = () => act(async () => mockProps.onCameraReady?.());

async function open() {
  mockAsked = [];
  const cameras: (Camera | null)[] = [];
  const onCamera = (camera: Camera | null) => cameras.push(camera);
  const view = render(
    createElement(CameraView, { isFront: true, onCamera, onFail: () => {}, style: null }),
  );
  expect(cameras).toEqual([]);
  await becomeReady();
  return { view, cameras, camera: cameras[0] as Camera };
}

test("waits until the phone's camera is ready for a video, and then for a photo", async () => {
  const { camera } = await open();
  let video: Promise<string | null> | undefined;
  await act(async () => {
    video = camera.record();
  });
  expect(mockAsked).toEqual([]);
  await becomeReady();
  expect(await video).toBe("video.mp4");
  let photo: Promise<string> | undefined;
  await act(async () => {
    photo = camera.takePhoto();
  });
  await becomeReady();
  expect(await photo).toBe("copy of photo.jpg");
  expect(mockAsked).toEqual(["video in video", "photo in picture"]);
});

test("records nothing if the finger has lifted before the camera is ready", async () => {
  const { camera } = await open();
  let video: Promise<string | null> | undefined;
  await act(async () => {
    video = camera.record();
  });
  camera.stopRecording();
  await becomeReady();
  expect(await video).toBeNull();
  expect(mockAsked).toEqual([]);
});

test("a recording fails when the camera is closed", async () => {
  const { view, camera, cameras } = await open();
  let failure: Promise<unknown> | undefined;
  await act(async () => {
    failure = camera.record().catch((error: Error) => error.message);
  });
  view.unmount();
  expect(await failure).toBe("The camera was closed");
  expect(cameras.at(-1)).toBeNull();
});
