/*
 * Checks the shared helpers against fixed results, mostly at the edges where a result changes.
 * What they read from outside is pinned first: the clock by fake timers, the language by a spy on
 * `getLocale`, the device by writing to the constants. The translations are started once, before
 * all tests, since the date texts need them.
 */
import { ApplicationConstants, DeviceConstants } from "../platform/constants";
import { CATALOGUE_CODES } from "../translations";
import { TranslationHelper } from "./texts/TranslationHelper";
import { Utils } from "./Utils";

/**
 * Noon on 31 January, as months count from 0. In milliseconds, while the units below are seconds.
 */
const NOW = Date.UTC(2024, 0, 31, 12);
const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

beforeAll(() => TranslationHelper.start());

afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

// The comparison goes one way: `{ a: 1 }` equals `{ a: 1, b: 2 }`, but not the reverse, because
// `b` is missing there. A key that holds undefined still has to exist on the other side.
test.each([
  [{ a: 1 }, { a: 1, b: 2 }, true],
  [{ a: 1, b: 2 }, { a: 1 }, false],
  [{ a: [1, { b: null }] }, { a: [1, { b: null }] }, true],
  [{ a: undefined }, {}, false],
  [[1], [1, 2], false],
  [[], {}, false],
  [{}, [], false],
  [null, {}, false],
  [null, null, true],
  [1, "1", false],
])("equalDeep(%j, %j) is %p", (a, b, isEqual) => {
  expect(Utils.equalDeep(a, b)).toBe(isEqual);
});

test("compares and rearranges lists and records", () => {
  expect(Utils.objectContains({ a: [1], b: 2 }, { a: [1] })).toBe(true);
  // A missing field doesn't count as one that is undefined.
  expect(Utils.objectContains({ a: 1 }, { b: undefined })).toBe(false);
  expect(Utils.arrayDiff([3, 1, 2], [1])).toEqual([3, 2]);
  expect(Utils.object_flip({ a: 1, b: 1, c: "x" })).toEqual({ 1: "b", x: "c" });
  const list = Array.from({ length: 50 }, (_, index) => index);
  // The list is shuffled in place, hence the copy. Sorted again, it shows that no element was lost
  // or doubled.
  expect(Utils.shuffle([...list]).sort((a, b) => a - b)).toEqual(list);
});

test("knows the sister sites by the server's numbers", () => {
  // 0 is the place of "none" itself, 4 is past the end of the list, and "1" and null are no
  // numbers: all four give "none".
  expect([1, 2, 3, 0, 4, "1", null].map((id) => Utils.toXSellEnum(id))).toEqual([
    "DESTINATION_QEL",
    "DESTINATION_ORNU",
    "DESTINATION_YVRA",
    ...Array(4).fill("DESTINATION_NONE"),
  ]);
  expect(Utils.toXSellId("DESTINATION_YVRA")).toBe(3);
  expect(Utils.toXSellId(null)).toBe(0);
});

test.each([
  [true, ["a"]],
  [false, ["c"]],
])(
  "of several quick presses, only the first or the last one counts (immediately: %p)",
  (immediate, expected) => {
    jest.useFakeTimers();
    const pressed: string[] = [];
    const press = Utils.debounce((button: string) => pressed.push(button), 250, immediate);
    // Presses at 0, 200 and 400 ms are less than 250 ms apart and so form one burst, which ends at
    // 650 ms.
    press("a");
    jest.advanceTimersByTime(200);
    press("b");
    jest.advanceTimersByTime(200);
    press("c");
    jest.advanceTimersByTime(250);
    expect(pressed).toEqual(expected);
    // The burst is over, so this press starts a new one and counts in both modes.
    press("d");
    jest.runAllTimers();
    expect(pressed).toEqual([...expected, "d"]);
  },
);

// From 999 on the count is shortened: 0.999 rounds to "1.0K". Below that it stays a number, not a
// text.
test.each([
  [998, 998],
  [999, "1.0K"],
  [12345, "12.3K"],
])("counts %p as %p", (count, text) => {
  expect(Utils.formatCounter(count)).toBe(text);
});

// Fractions are cut off, not rounded: 65.9 is 65 seconds, or 01:05.
test.each([
  [65.9, "01:05"],
  [75 * MINUTE, "75:00"],
])("shows %p seconds as %s", (seconds, text) => {
  expect(Utils.formatMMSS(seconds)).toBe(text);
});

// Units are cut down to whole ones: a second short of a day is 23 hours. The kind "STREAM" has
// steps of its own, with "Just now" for 299 seconds.
test.each([
  [-5, "", "Just now"],
  [59.9, "", "59 seconds ago"],
  [MINUTE, "", "1 minute ago"],
  [DAY - 1, "", "23 hours ago"],
  [8 * DAY - 1, "", "7 days ago"],
  [8 * DAY, "", "Several weeks ago"],
  [5 * MINUTE - 1, "STREAM", "Just now"],
  [7 * DAY, "STREAM", "1 week ago"],
  [31 * DAY, "STREAM", "1 month ago"],
])("tells an age of %p seconds (%p) as %s", (age, kind, text) => {
  // The clock stands still, so the age is exact to the second.
  jest.useFakeTimers({ now: NOW });
  expect(Utils.dateFormatAgo(NOW / 1000 - age, kind)).toBe(text);
});

test("tells the time left with all its units", () => {
  // 86467 seconds: hours go beyond 23 instead of turning into days.
  expect(Utils.dateDifferenceInHmsFormat(DAY + MINUTE + 7, 0)).toBe("24h 01m 07s");
  // A time that has passed gives zeros, not negative numbers.
  expect(Utils.dateDifferenceInHmsFormat(0, 10)).toBe("00h 00m 00s");
});

describe("a long date", () => {
  // 5 March in local time, so the day is the same in whatever zone the tests run.
  const date = new Date(1990, 2, 5);
  const dateIn = (locale: string) => {
    jest.spyOn(TranslationHelper, "getLocale").mockReturnValue(locale);
    return Utils.dateFormatByLocale(date);
  };

  test.each([
    ["en_US", "March 5, 1990"],
    ["no", "5. mars 1990"],
    ["pt_BR", "5 de março de 1990"],
    ["sr", "5. mart 1990."],
    ["th", "5 มีนาคม 1990"],
    ["tl", "Marso 5, 1990"],
  ])("in %s is %s", (locale, text) => {
    expect(dateIn(locale)).toBe(text);
  });

  test("is in the language of every catalogue", () => {
    const others = CATALOGUE_CODES.filter((code) => !/^(middle|en)/.test(code));
    // Compares lists rather than counts, so a failure names the languages that still say "March".
    expect(others.filter((code) => /March/.test(dateIn(code)))).toEqual([]);
  });

  test("takes the catalogue's month where the system lacks the language", () => {
    // An empty list stands for a system that knows none of the languages asked for.
    jest.spyOn(Intl.DateTimeFormat, "supportedLocalesOf").mockReturnValue([]);
    expect(dateIn("sq")).toBe("5 March 1990");
  });
});

test("the user agent names the app and the phone", () => {
  Object.assign(ApplicationConstants, { buildId: "1234", buildVersion: "5.10.2" });
  Object.assign(DeviceConstants, {
    isTablet: false,
    osVersion: "10",
    manufacturer: "Acme",
    model: "One",
  });
  // Not set above, so it is read back; the paywall's agent says "release" whatever it is.
  const { buildType } = ApplicationConstants;
  expect(Utils.getUserAgent()).toBe(
    `Vandu Android Native 1234 (5.10.2) (phone) Native/${buildType}`,
  );
  expect(Utils.getWebViewUserAgent()).toBe(
    "Vandu Android Native 1234 (5.10.2) Mozilla/5.0 (Linux; Android 10; Acme One phone) Native/release",
  );
});

// The frame is a square, so the shape has to lie strictly between 1 / 1.3, about 0.77, and 1.3.
// Both ends are excluded, and a width of 0 is turned down before any division.
test.each([
  [1.2, true],
  [1.3, false],
  [1 / 1.3, false],
  [0, false],
])("a photo of the shape %p fills a square: %p", (width, covers) => {
  expect(Utils.getShouldPhotoCover(100, 100, width, 1)).toBe(covers);
});
