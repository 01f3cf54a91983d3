/*
 * Checks the two ways in which messages join the known list: one by one through `addMessages`, or
 * as a fresh newest page through `mergeNewestPage`. Both have to keep the order by number, show
 * nothing twice, and hand back the same records when nothing has changed.
 */
import { message } from "./messageFixture";
import { addMessages, mergeNewestPage, numberOf } from "./messageList";

const list = (...ids: number[]) => ids.map((id) => message(id));
/**
 * Both ends are included: `range(1, 3)` gives 1, 2 and 3.
 */
const range = (from: number, to: number) =>
  list(...Array.from({ length: to - from + 1 }, (_, at) => from + at));

// The last row guards against comparing ids as text, where "100" would stand before "9". Its news
// also come out of order, as each message finds its own place.
test.each([
  ["nothing", [], [], []],
  ["the first one", [], [5], [5]],
  ["a new one", [1, 2], [3], [1, 2, 3]],
  ["one that was held back", [1, 5], [3], [1, 3, 5]],
  ["what is known", [1, 2, 3], [3, 2], [1, 2, 3]],
  ["an older page", [7, 8], [5, 6], [5, 6, 7, 8]],
  ["numbers of another length", [9, 10], [100, 11], [9, 10, 11, 100]],
])("adding %s keeps the order, and shows nothing twice", (_what, known, news, all) => {
  expect(addMessages(list(...known), list(...news)).map(numberOf)).toEqual(all);
});

test("only changed messages become new records, and fields missing in an answer stay", () => {
  const known = [message(1), message(2, { messageFakeId: "17", isPending: true }), message(3)];
  // A null in the news counts as not told, so `isPending` stays true and even the array is the
  // same one.
  expect(addMessages(known, [message(2, { isPending: null }), message(3)])).toBe(known);

  // False, unlike null, is news and replaces the known value.
  const changed = addMessages(known, [message(2, { isPending: false })]);
  expect(changed.map((each, at) => each === known[at])).toEqual([true, false, true]);
  expect(changed[1]).toMatchObject({ messageFakeId: "17", isPending: false });
  // The change went into a clone, so the old record still reads as before.
  expect(known[1]).toMatchObject({ isPending: true });
});

test.each([
  // Columns: known, complete to, the page, what came since it was asked for, the result, whether
  // the list begins where it did.
  ["nothing was known", [], 0, [4, 5], [], [4, 5], false],
  ["some are new", [1, 2, 3], 3, [2, 3, 4], [], [1, 2, 3, 4], true],
  ["none is new", [1, 2, 3], 3, [2, 3], [], [1, 2, 3], true],
  ["others lie between", [1, 2, 3], 3, [7, 8], [], [7, 8], false],
  ["others lie before a live one", [1, 2, 3, 8], 3, [7, 8], [], [7, 8], false],
  ["others lie after a live one", [1, 2, 3, 4], 3, [7, 8], [4], [7, 8], false],
  ["a live one is newer than the page", [1, 2, 3, 4], 3, [2, 3], [4], [1, 2, 3, 4], true],
  ["a held one was released meanwhile", [1, 2, 3, 4], 4, [1, 2, 4], [3], [1, 2, 3, 4], true],
  ["one was taken back", [1, 2, 3, 4], 4, [2, 4], [], [1, 2, 4], true],
  ["all were deleted", [1, 2, 3], 3, [], [], [], false],
  ["all were deleted, then one came", [1, 2, 3, 4], 3, [], [4], [4], false],
])("a fresh page leaves no gap and loses nothing when %s", (...values) => {
  const [_when, known, completeTo, page, arrived, messages, isJoined] = values;
  // Take "others lie after a live one": the page starts at 7, above `completeTo` 3, so 5 and 6 may
  // be missing and the list begins anew at 7. In "one was taken back", 3 lies between 2 and 4 but
  // is neither in the page nor in `arrived`, so it goes, while 1 is older than the page and stays.
  const before = { messages: list(...known), beginning: 1, completeTo };
  const after = mergeNewestPage(before, list(...page), new Set(arrived.map(String)));
  // The merged list may still hold messages from before the new beginning, such as 1 to 4 in the
  // first example, so they are left out here as they are on the screen.
  const shown = after.messages.map(numberOf).filter((number) => number >= after.beginning);
  expect([shown, after.beginning === before.beginning]).toEqual([messages, isJoined]);
});

test("a page without news leaves a list of 10,000 messages the same record", () => {
  const messages = range(1, 10_000);
  const known = { messages, beginning: 1, completeTo: 10_000 };
  // `toBe` asks for the very same array, not an equal one: nothing is filtered out and each of the
  // 25 messages matches its known record.
  expect(mergeNewestPage(known, range(9_976, 10_000), new Set()).messages).toBe(messages);
});
