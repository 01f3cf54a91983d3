/*
 * Runs a countdown under fake timers across an hour's jump of the system time, which leaves the
 * server's time unknown until it is heard again.
 */
import { ServerClock } from "../model/ServerClock";
import { Countdown } from "./Countdown";

const HOUR_MS = 3_600_000;

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test("a countdown that begins before the server's time is known runs as soon as it is", () => {
  const hear = () => ServerClock.hear(new Date().toUTCString());
  hear();
  // The phone has slept.
  jest.setSystemTime(Date.now() + HOUR_MS);
  const countdown = new Countdown();
  countdown.setEnd(Math.floor(Date.now() / 1000) + 60);
  const stop = countdown.run();
  expect(countdown.state.secondsLeft).toBeNull();
  // The timer that is already waiting picks the time up; 60 - 1 leaves 59.
  hear();
  jest.advanceTimersByTime(1_000);
  expect(countdown.state.secondsLeft).toBe(59);
  stop();
});
