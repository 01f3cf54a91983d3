/*
 * Freezes the clock at `NOW` and checks both results for the same end. 36 hours are 1.5 days:
 * `daysLeft` rounds to 2, while `fillLeft` floors to 1 and gives 1/7.
 */
import { daysLeft, fillLeft } from "./daysLeft";

const NOW = 1_800_000_000;
const HOUR = 3600;

beforeEach(() => jest.spyOn(Date, "now").mockReturnValue(NOW * 1000));
afterEach(() => jest.restoreAllMocks());

test.each([
  [-5, 1, 0.1],
  [10, 1, 0.1],
  [35, 1, 1 / 7],
  [36, 2, 1 / 7],
  [6.5 * 24, 7, 6 / 7],
  [7 * 24, 7, 0.9],
])(
  "%d hours before its end, a match has %d days left, and %d of its ring is filled",
  (hours, days, fill) => {
    const end = NOW + hours * HOUR;
    expect([daysLeft(end), fillLeft(end)]).toEqual([days, fill]);
  },
);
