/*
 * Checks the timing of reports from animated controls with a fake clock, including those due
 * around the time when the control is removed. Callbacks append to a list, so their order is
 * checked as well as their number.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { Switch } from "./Switch";
import { Toast } from "./Toast";

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pass = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));

test("a toast tells when it has been shown, and when it has gone", () => {
  const steps: string[] = [];
  const toast = (
    <Toast
      message="Saved"
      onDisplayed={() => steps.push("displayed")}
      onGone={() => steps.push("gone")}
    />
  );
  render(toast);
  // Animations take no time in tests: what is left is the time that the toast stays.
  pass(900);
  // The toast stays for 1000 ms: at 900 nothing has been reported, at 1100 both have.
  expect(steps).toEqual([]);
  pass(200);
  expect(steps).toEqual(["displayed", "gone"]);

  // This second toast is removed 100 ms before its time is up. Its timer must be cleared, so the
  // list keeps the two entries of the first.
  screen.unmount();
  render(toast);
  pass(900);
  screen.unmount();
  pass(3000);
  expect(steps).toHaveLength(2);
});

test("a switch reports its change even if its screen is closed right after the press", () => {
  const steps: unknown[] = [];
  const reports = {
    onActivate: () => steps.push("on"),
    onDeactivate: () => steps.push("off"),
    onChangeState: (isOn: boolean) => steps.push(isOn),
  };
  render(<Switch {...reports} />);
  fireEvent.press(screen.getByRole("switch", { checked: false }));
  // The report doesn't come with the press itself but within the next 110 ms.
  expect(steps).toEqual([]);
  pass(110);
  expect(steps).toEqual(["on", true]);
  fireEvent.press(screen.getByRole("switch", { checked: true }));
  // Removed before the report is due, the switch must still deliver it, or the owner would miss
  // the member's choice.
  screen.unmount();
  pass(110);
  expect(steps).toEqual(["on", true, "off", false]);
});

test("a switch that can't be pressed still follows its owner", () => {
  const onChangeState = jest.fn();
  const owned = (active: boolean) => (
    <Switch active={active} enableSlide={false} onChangeState={onChangeState} />
  );
  render(owned(false));
  // With `enableSlide` off there is no switch role to press, so the report below can only stem
  // from the new `active`.
  expect(screen.queryByRole("switch")).toBeNull();
  screen.rerender(owned(true));
  pass(110);
  expect(onChangeState.mock.calls).toEqual([[true]]);
});
