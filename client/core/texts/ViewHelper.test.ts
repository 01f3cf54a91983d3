/*
 * Checks the helpers that texts can call, first directly and then through inserts of a downloaded
 * text, along with the plural rules they depend on. The clock is frozen at `NOW` for each test,
 * because ages and times are told relative to the present. Phrases such as "Just now" come from
 * the real catalogues, loaded once at the start, and are expected in English.
 */
import { pluralForm } from "./plurals";
import { TranslationHelper } from "./TranslationHelper";
import { ViewHelper } from "./ViewHelper";

/**
 * Noon on 15 June 2020 in seconds; months count from zero. It is built in local time, so the
 * expected hours hold in whatever time zone the tests run.
 */
const NOW = new Date(2020, 5, 15, 12, 0, 0).getTime() / 1000;
const HOUR = 3600;
const DAY = 24 * HOUR;

beforeAll(() => TranslationHelper.start());
beforeEach(() => {
  jest.useFakeTimers({ now: NOW * 1000 });
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

// Each row pairs counts with the index of the form they take. In Russian 21 goes with 1 (form 0),
// but 11 and 111 take form 2, so the last two digits matter and not just the last one.
test.each([
  ["en", [1, 0, 2], [0, 1, 1]],
  ["fr", [0, 1], [1, 0]],
  ["tr", [0, 1, 2], [0, 0, 1]],
  ["ja", [1, 5], [0, 0]],
  ["ar", [0, 1, 2, 3, 110, 11, 99, 100, 102], [0, 1, 2, 3, 3, 4, 4, 5, 5]],
  ["pl", [1, 22, 12, 25, 21], [0, 1, 2, 2, 2]],
  ["ro", [1, 0, 19, 20, 101], [0, 1, 1, 2, 1]],
  ["ru", [1, 21, 11, 3, 13, 111, 5], [0, 0, 2, 1, 2, 2, 2]],
  ["lt", [1, 11, 21, 9, 10, 19, 22], [0, 2, 0, 1, 2, 2, 1]],
  ["lv", [0, 1, 11, 21, 5], [2, 0, 1, 0, 1]],
  ["cs", [1, 4, 5, 0], [0, 1, 2, 2]],
  ["sl", [1, 102, 3, 4, 5, 0], [0, 1, 2, 2, 3, 3]],
])("each number has the right plural form in the language %s", (locale, counts, forms) => {
  expect(counts.map((count) => pluralForm(locale, count))).toEqual(forms);
});

test("a plural falls back to the second form, and fails without a rule or a form", () => {
  // Only the first "%d" is replaced by the number.
  expect(ViewHelper.plural("2", "%d day", "%d of %d days")).toBe("2 of %d days");
  expect(() => ViewHelper.plural(2, "%d day")).toThrow("No plural form for 2");

  // The locale is read from `TranslationHelper`, so the spy is enough to switch rules. Arabic asks
  // for form 3 for the number 5; with two forms given, the second one stands in.
  jest.spyOn(TranslationHelper, "getLocale").mockReturnValue("ar");
  expect(ViewHelper.plural(5, "one", "%d many")).toBe("5 many");
  jest.spyOn(TranslationHelper, "getLocale").mockReturnValue("en_US");
  expect(() => ViewHelper.plural(1, "a", "b")).toThrow("No plural forms for language en_US");
});

test("a gender is understood only in capitals as a text, but in any case in a record", () => {
  const log = jest.spyOn(console, "error").mockImplementation();
  const choose = (who: unknown) => ViewHelper.gender(who, "he", "she");
  expect(["FEMALE", "UNKNOWN", { gender: "female" }, { gender: "BOTH" }].map(choose)).toEqual([
    "she",
    "he",
    "she",
    "he",
  ]);
  expect(log).not.toHaveBeenCalled();
  // None of these counts as a woman: a text in small letters, an absent value or a number gives
  // the first form instead of an error.
  expect(["female", null, undefined, { gender: null }, 5].map(choose)).toEqual(Array(5).fill("he"));
  expect(log).toHaveBeenCalledWith("incorrect value[female] for gender viewHelper");
});

test("only members who are online get the mark for it", () => {
  const online = "<online> ●</online>";
  // The helper is called detached here, as others are below, so it must work without `ViewHelper`
  // as its `this`. A null `isOnline` means offline, but a record that lacks the field is an error.
  const mark = ViewHelper.onlineIndicator;
  expect([true, { isOnline: true }].map(mark)).toEqual([online, online]);
  expect([false, { isOnline: false }, null, { isOnline: null }].map(mark)).toEqual(
    Array(4).fill("<View />"),
  );
  expect(() => mark(1)).toThrow("incorrect value[1], typeof[number]");
  expect(() => mark({})).toThrow("incorrect value[[object Object]], typeof[object]");
});

test("numbers are grouped, rounded and padded", () => {
  // The last argument of `numberformat` asks for two decimals. `round` gives a string, except that
  // "smart" gives a number when the rounded value is whole: 2.999 becomes 3, but 2.994 becomes
  // "2.99".
  const { numberformat, round } = ViewHelper;
  expect(numberformat(1234567, ".", ",", false)).toBe("1,234,567");
  expect(numberformat("-123456.789", ",", ".", true)).toBe("-123.456,79");
  expect(numberformat("many", ".", ",", true)).toBe("0.00");
  expect([round("2.5"), round(2.999, "smart"), round(2.994, "smart"), round(1.25, 1)]).toEqual([
    "3",
    3,
    "2.99",
    "1.3",
  ]);
  expect([9, 10].map(ViewHelper.addLeadingZero)).toEqual(["09", "10"]);
});

// A time in the future, here by 5 seconds, counts as now. Units are rounded, so 90 seconds are 2
// minutes.
test.each([
  [-5, "Just now", "now"],
  [59, "Just now", "now"],
  [90, "2 minutes ago", "2 min"],
  [HOUR, "1 hour ago", "1 hr"],
  [30 * DAY, "30 days ago", "30d"],
  [40 * DAY, "Over a month", "Over a month"],
])('a time %d seconds ago is told as "%s", or short as "%s"', (seconds, long, short) => {
  expect(ViewHelper.ago(NOW - seconds)).toBe(long);
  expect(ViewHelper.ago(String(NOW - seconds), true)).toBe(short);
});

test("longer times, dates and ages are written as the texts ask for", () => {
  // With "year" as the limit, days go on being counted past a month, and 700 days, about 1.9
  // years, round to 2.
  expect(ViewHelper.ago(NOW - 40 * DAY, false, "year")).toBe("40 days ago");
  expect(ViewHelper.ago(NOW - 700 * DAY, false, "year")).toBe("2 years ago");
  expect(ViewHelper.dateFromTimestamp(String(NOW))).toBe("June 15, 2020");
  // A number is taken as milliseconds, but a string of digits as seconds.
  expect(ViewHelper.dateformat(NOW * 1000)).toBe("12:00:00");
  expect(ViewHelper.dateformat("2020-01-05 07:08:09")).toBe("07:08:09");
  expect(ViewHelper.dateformat(String(NOW))).toBe("12:00:00");
  expect(["1990-06-15", "1990-06-16", "1990-07-01"].map(ViewHelper.age)).toEqual([30, 29, 29]);
});

// The further back, the coarser: the hour for today, "Yesterday" with the hour, then the day, and
// the year only if it is another one.
test.each([
  [30, "Just now"],
  [3 * HOUR, "09:00"],
  [30 * HOUR, "Yesterday at 06:00"],
  [50 * HOUR, "13 June"],
  [300 * DAY, "20 August 2019"],
])('a message that was written %d seconds ago has the time "%s"', (seconds, expected) => {
  expect(ViewHelper.formatDateTimeConversation(NOW - seconds)).toBe(expected);
});

// Entities are decoded once, so "&amp;lt;" ends as "&lt;". The ";)" at the end of "&quot;)" must
// not become a smiley, nor may the ":)" inside an address. Case counts: "XD" is replaced, "xd" is
// not.
test.each([
  [":-) [ani_kiss] :o :O XD xd", "😊 😘 😦 :O 😁 xd"],
  ["[devil laugh] :-( ;(a)", "😈 😞 ;😇"],
  ["(he said &quot;hi&quot;)", '(he said "hi")'],
  ["I &lt;3 you &amp;lt;", "I ❤️ you &lt;"],
  [":) https://example.org/aXDw4?a=:) :)", "😊 https://example.org/aXDw4?a=:) 😊"],
])("the message %s is shown as %s", (message, expected) => {
  expect(ViewHelper.formatConversationMessage(message)).toBe(expected);
});

test("a message that is no text is shown as an empty one", () => {
  const log = jest.spyOn(console, "warn").mockImplementation();
  expect(ViewHelper.formatConversationMessage(null)).toBe("");
  expect(log).toHaveBeenCalledWith("Not a string[object][null]");
});

// The maximum counts markup but not the added "…", and line breaks are dropped before measuring:
// "one\ntwo" fits into 7. In "12345😀89" a cut at 6 would split the two halves of the emoji, so it
// goes as a whole.
test.each([
  ["one\ntwo", 7, "onetwo"],
  ["12345678901", 10, "1234567890…"],
  ["<b>bold</b> and more", 9, "<b>bold</…"],
  ["<b>a</b> <b>c</b>", 20, "<b>a</b> <b>c</b>"],
  // A tag at the cut goes whole; of "[" and what follows nothing is left behind either.
  ["12345<b>bold</b>", 6, "12345…"],
  ["12345<b>bold</b>", 7, "12345…"],
  ["12345<b>bold</b>", 8, "12345<b>…"],
  ["12345[bold]", 6, "12345…"],
  ["[0] <b>is</b> kept", 40, "[0] <b>is</b> kept"],
  ["12345😀89", 6, "12345…"],
  ["<a><a><a><a><a><a><a><a><a><a><last>x", 33, "<a><a><a><a><a><a><a><a><a><a>…"],
])("shortens %j to %d characters", (text, maximum, expected) => {
  expect(ViewHelper.ellipse(text, maximum)).toBe(expected);
});

// Here arguments arrive as a text supplies them: numbers may be strings, and results are turned
// into text. A bare `true` switches on the decimals of `numberformat` and the short form of `ago`,
// yet `ifthen` answers it with "away".
test.each([
  ["plural(days, '%d day', '%d days')", "3 days"],
  ["gender(ann, 'he', 'she')", "she"],
  [`numberformat(price, ".", ',', true)`, "1,234.50"],
  ["round(price)", "1235"],
  ["round(price, 'smart')", "1234.50"],
  ["modulo(days, 2)", "1"],
  ["ifthen(ann.isOnline, 'here', 'away')", "here"],
  ["ifthen(true, 'here', 'away')", "away"],
  ["ago(time, true, 'month')", "2 hr"],
  ["ago(time, '', 'year')", "2 hours ago"],
  ["ellipse(text, 4)", "long…"],
  ["ucfirst(text)", "Long text"],
  ["dateFromTimestamp(time)", "June 15, 2020"],
  ["formatDateTimeConversation(time)", "10:00"],
  ["addLeadingZero(days)", "03"],
  ["isIOnline(ann)", "true"],
  ["onlineIndicator(ann)", "<online> ●</online>"],
])("a text can call %s", (call, expected) => {
  TranslationHelper.setTranslations({ texts: { call: `{{${call}}}` } });
  const ann = { gender: "FEMALE", isOnline: true };
  const values = {
    ann,
    days: "3",
    price: "1234.5",
    time: String(NOW - 2 * HOUR),
    text: "long text",
  };
  expect(TranslationHelper.get("texts.call", values)).toBe(expected);
});

// The text already holds "&lt;", which becomes "&amp;lt;". Decoding has to undo exactly one level,
// or a plain "<" would come back.
test("an escaped text comes back unchanged, and an escaped pattern matches itself", () => {
  const text = `& < > " ' \u201c\u201d &lt;`;
  const escaped = "&amp; &lt; &gt; &quot; &apos; &ldquo;&rdquo; &amp;lt;";
  expect(ViewHelper.escapeXml(text)).toBe(escaped);
  expect(ViewHelper.unEscapeXml(escaped)).toBe(text);
  const pattern = ".*+?^=!:{}$()|[]/\\";
  // Twice the length means one backslash before each character. Escapes such as "\=" are valid
  // only in an expression without the `u` flag.
  expect(ViewHelper.escapeRegExp(pattern).length).toBe(2 * pattern.length);
  expect(new RegExp(ViewHelper.escapeRegExp(pattern)).test(pattern)).toBe(true);
});
