/*
 * Tests what the page for taking photos and videos shows on an iPhone when permissions are refused
 * or the camera fails. The answers of Permissions are set in each test, and the camera view is
 * replaced by one that reports a failure as soon as it is mounted. Besides the right guide, the
 * tests look for a button that leads back, and for a chosen photo that can still be sent.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { useEffect as mockEffect } from "react";
import { Permissions } from "../../../core/Permissions";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import type { CameraViewProps } from "../../../platform/CameraView";
import { fakeNavigation } from "../../fakeNavigation";
import { MediaSharing } from "./MediaSharing";

/** Another program has the camera. */
jest.mock("../../../platform/CameraView", () => ({
  // Reports from an effect, after the drawing, because onFail may change the state of a component
  // above. The hook is imported under a name with "mock" in front, or Jest wouldn't allow it in
  // this factory.
  CameraView: ({ onFail }: CameraViewProps) => {
    mockEffect(() => onFail(new Error("In use")));
    return null;
  },
}));
jest.mock("../../../platform/LoopedVideo", () => ({ LoopedVideo: () => null }));

beforeAll(() => TranslationHelper.start());
// Puts the real methods back, so that the answers of one test don't reach the next.
afterEach(() => jest.restoreAllMocks());

test("an iPhone that refuses the camera shows how to allow it, and the way back", async () => {
  jest.spyOn(Permissions, "request").mockResolvedValue("blocked");
  const navigation = fakeNavigation();
  render(<MediaSharing navigation={navigation} threadId={1002} />);
  await screen.findByText("Switch on Camera");
  // On an iPhone a refusal doesn't close the page by itself; the guide stays until the member
  // presses Back.
  expect(navigation.goBack).not.toHaveBeenCalled();
  fireEvent.press(screen.getByRole("button", { name: "Back" }));
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

test("an iPhone that refuses the photos alone tells of them, not of the camera", async () => {
  // With the camera granted, the list of refusals lacks it, and the guide falls to its other
  // choice, the photos.
  jest
    .spyOn(Permissions, "request")
    .mockImplementation(async (name) => (name === "photo" ? "blocked" : "granted"));
  render(<MediaSharing navigation={fakeNavigation()} threadId={1002} />);
  await screen.findByText("Switch on Photos");
  expect(screen.queryByText("Switch on Camera")).toBeNull();
});

test("a camera that doesn't open leaves the member a way back", async () => {
  jest.spyOn(console, "warn").mockImplementation();
  // Everything is allowed, so the page gets as far as the camera view, and the failure comes from
  // there.
  jest.spyOn(Permissions, "request").mockResolvedValue("granted");
  const navigation = fakeNavigation();
  render(<MediaSharing navigation={navigation} threadId={1002} />);
  await screen.findByText("TRY AGAIN");
  fireEvent.press(screen.getByRole("button", { name: "Close" }));
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

test("an iPhone is asked for the photos and the camera, and shows a chosen photo even if it refuses", async () => {
  const ask = jest.spyOn(Permissions, "request").mockResolvedValue("blocked");
  const dataPhoto = { uri: "file:///chosen.jpg" };
  render(<MediaSharing navigation={fakeNavigation()} threadId={1002} dataPhoto={dataPhoto} />);
  // The send button belongs to the preview, so finding it shows that the refusal doesn't stand in
  // the way of the photo.
  expect(await screen.findByRole("button", { name: "Send" })).toBeOnTheScreen();
  // Flattening the calls gives the names in the order they were asked, and shows that each was
  // asked once.
  expect(ask.mock.calls.flat()).toEqual(["photo", "camera"]);
});
