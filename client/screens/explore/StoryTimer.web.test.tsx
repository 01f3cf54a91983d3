/*
 * Runs the story timer on a fake clock to check that paused time doesn't count and that the end is
 * reported once. The stubbed browser animation ends by a timer, so advancing the clock finishes
 * it.
 */
import { act, render } from "@testing-library/react";
import { StoryTimer } from "./StoryTimer";

const onElapsed = jest.fn();

const timer = (isRunning: boolean) => (
  <StoryTimer
    isRunning={isRunning}
    containerSize={{ width: 360, height: 600 }}
    onElapsed={onElapsed}
  />
);
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

/** The testing library can clean up after a test only in real time. */
function inFakeTime(run: () => void): void {
  jest.useFakeTimers();
  try {
    run();
  } finally {
    jest.useRealTimers();
  }
}

beforeEach(() => {
  onElapsed.mockClear();
  window.matchMedia = () => ({ matches: false }) as MediaQueryList;
  // onfinish is looked up when the timer fires, so a handler set after animate returns still runs;
  // cancel clears the timer first.
  HTMLElement.prototype.animate = function animate(_frames, ms) {
    const animation = { currentTime: null, cancel: () => clearTimeout(end), onfinish: () => {} };
    const end = setTimeout(() => animation.onfinish(), Number(ms));
    return animation as unknown as Animation;
  };
});

test("the time for a story stands still during a pause, and ends only once", () =>
  inFakeTime(() => {
    const { rerender } = render(timer(true));
    pass(3000);
    rerender(timer(false));
    pass(60_000);
    rerender(timer(true));
    // 3000 ms before the pause and 2900 after it make 5900 of 6000; the next 200 cross the end.
    pass(2900);
    expect(onElapsed).not.toHaveBeenCalled();
    pass(200);
    expect(onElapsed).toHaveBeenCalledTimes(1);
    pass(60_000);
    expect(onElapsed).toHaveBeenCalledTimes(1);
  }));

test("a story that was paused at its last moment stays a little longer, even with less movement", () =>
  inFakeTime(() => {
    window.matchMedia = () => ({ matches: true }) as MediaQueryList;
    const { rerender } = render(timer(true));
    pass(5990);
    rerender(timer(false));
    rerender(timer(true));
    // Only 10 ms were left, but after a pause at least 1100 remain: 1000 is too short, 1200 is
    // enough.
    pass(1000);
    expect(onElapsed).not.toHaveBeenCalled();
    pass(200);
    expect(onElapsed).toHaveBeenCalledTimes(1);
  }));
