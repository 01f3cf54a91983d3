/*
 * Sends taps, holds and releases to the shutter in each mode, and compares the callbacks it makes
 * with the expected list. A small parent keeps `isRecording`, since the button only receives it.
 * Fake timers let the limit of 15 seconds pass at once.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { useState } from "react";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import type { CaptureMode } from "./CameraCapturePresenter";
import { RecordingButton } from "./RecordingButton";

beforeAll(() => TranslationHelper.start());
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

function Shutter({ cameraMode, heard }: { cameraMode: CaptureMode; heard: string[] }) {
  const [isRecording, setIsRecording] = useState(false);
  // Notes the call and then changes `isRecording`, as the page does when a recording starts or
  // stops.
  const hear = (what: string, isOn: boolean) => () => {
    heard.push(what);
    setIsRecording(isOn);
  };
  return (
    <RecordingButton
      cameraMode={cameraMode}
      isRecording={isRecording}
      longestVideo={15}
      onTakePhoto={() => heard.push("photo")}
      onVideoRecordingStart={hear("start", true)}
      onVideoRecordingStop={hear("stop", false)}
    />
  );
}

const press = (event: "press" | "longPress" | "pressOut") => () =>
  fireEvent(screen.getByRole("button"), event);
const wait = (seconds: number) => () => act(() => jest.advanceTimersByTime(seconds * 1000));

/**
 * A tap ends with the finger lifting too, so these rows also show that lifting it doesn't stop a
 * recording that a tap began.
 */
const tap = [press("press"), press("pressOut")];
const hold = press("longPress");
const release = press("pressOut");

// The waits lie on both sides of the limit: after 14 seconds there is only a start, after 16 also
// a stop. Waiting 20 seconds after a stop shows that the timer was cleared, and releasing after 16
// that no second stop follows.
test.each<[CaptureMode, string, (() => unknown)[], string[]]>([
  ["photo", "a tap", tap, ["photo"]],
  ["photo", "a long press", [hold, wait(20), release], []],
  ["video", "two taps", [...tap, wait(2), ...tap, wait(20)], ["start", "stop"]],
  ["video", "a tap, and no second one in time", [...tap, wait(14)], ["start"]],
  ["video", "a tap, and no second one", [...tap, wait(16)], ["start", "stop"]],
  ["video", "a long press", [hold, release], []],
  ["hybrid", "a tap", tap, ["photo"]],
  ["hybrid", "a hold", [hold, wait(3), release, wait(20)], ["start", "stop"]],
  ["hybrid", "a hold that is too long", [hold, wait(16), release], ["start", "stop"]],
])('in the mode "%s", the button understands %s', (cameraMode, _how, steps, wanted) => {
  const heard: string[] = [];
  render(<Shutter cameraMode={cameraMode} heard={heard} />);
  for (const step of steps) {
    step();
  }
  expect(heard).toEqual(wanted);
});
