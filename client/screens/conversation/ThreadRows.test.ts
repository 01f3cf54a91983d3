/*
 * Checks how a conversation's messages become rows: which are listed, where runs begin and end,
 * which records are made anew, and what is offered below the newest. Messages go in oldest first
 * and rows come out newest first, so the expected results read backwards in time.
 */
import { message, mine } from "./messageFixture";
import { numberOf } from "./messageList";
import { ThreadRows, triggerBelow } from "./ThreadRows";

/** Newest first: "4[" begins a run, "4]" ends one. */
const runsOf = (messages: Parameters<ThreadRows["of"]>[0]) =>
  new ThreadRows()
    .of(messages)
    .map((row) => `${row.isFirstInGroup ? "[" : ""}${numberOf(row)}${row.isLastInGroup ? "]" : ""}`)
    .join(" ");

// The limit itself still belongs to the run: 601 - 1 is exactly 600 seconds, while 602 is one
// second over and splits it.
test.each([
  ["one writer", [mine(1), mine(2), mine(3)], "3] 2 [1"],
  ["two writers", [mine(1), mine(2), message(3)], "[3] 2] [1"],
  ["ten minutes apart", [mine(1), mine(601)], "601] [1"],
  ["more than ten minutes apart", [mine(1), mine(602)], "[602] [1]"],
  ["one highlighted", [mine(1), mine(2, { isPremium: true }), mine(3)], "[3] [2] [1]"],
  ["a notice between", [mine(1), mine(2, { type: "NOTIFICATION" }), mine(3)], "[3] [2] [1]"],
])("messages stand in the right groups: %s", (_case, messages, runs) => {
  expect(runsOf(messages)).toBe(runs);
});

test("notices that show elsewhere, and the member's own requests, aren't listed", () => {
  const notice = (id: number, notificationType: number, fields = {}) =>
    message(id, { type: "NOTIFICATION", notificationType, ...fields });
  // Notices 2 and 3 differ only in `expired`, 5 and 6 only in the sender. The last one shows that
  // being the member's own doesn't hide a notice by itself.
  const listed = new ThreadRows().of([
    notice(1, 36),
    notice(2, 5, { options: { expired: true } }),
    notice(3, 5, { options: { expired: false } }),
    notice(4, 5, { fromId: 1 }),
    notice(5, 1),
    notice(6, 1, { fromId: 1 }),
    notice(7, 3, { fromId: 1 }),
    notice(8, 58, { fromId: 1 }),
  ]);
  expect(listed.map(numberOf)).toEqual([8, 5, 3]);
});

test("among 10,000 messages, a new one redraws only itself and the one before it", () => {
  const messages = Array.from({ length: 10_000 }, (_, at) => (at % 3 ? mine : message)(at + 1));
  const rows = new ThreadRows();
  const before = new Set(rows.of(messages));
  // Compares records by identity and remembers the new ones, so each call reports only what it
  // made itself. The calls below therefore build on each other.
  const newRows = (next: typeof messages) => {
    const changed = rows.of(next).filter((row) => !before.has(row));
    for (const row of changed) {
      before.add(row);
    }
    return changed.map(numberOf);
  };
  const more = [...messages, mine(10_001)];
  // Message 10,000 is the other member's and already ended its run, so its row stays.
  expect(newRows(more)).toEqual([10_001]);
  expect(newRows([...more, mine(10_002)])).toEqual([10_002, 10_001]);
  // `mine(10_002)` makes another record here, so the two lists share neither end and all rows are
  // arranged again. Those whose place in a run is unchanged still come from the WeakMap; 1 no
  // longer begins its run.
  expect(newRows([message(0), ...more, mine(10_002)])).toEqual([10_002, 1, 0]);
});

test.each([
  ["nobody has answered", [mine(1), mine(2, { isSent: true })], "priority"],
  ["it is still on its way", [mine(1), mine(2, { isSent: false })], null],
  ["it is highlighted already", [mine(1, { isPremium: true })], "read"],
  ["it is held back", [message(1), mine(2, { isPending: true })], null],
  ["the other member has answered before", [message(1), mine(2)], "read"],
  ["it couldn't be sent", [message(1), mine(2, { isSent: false })], null],
  ["the other member wrote last", [mine(1), message(2)], null],
  ["there is nothing", [], null],
])("the newest message offers the right thing below it when %s", (_when, messages, trigger) => {
  const rows = new ThreadRows().of(messages);
  expect([triggerBelow(rows, false), triggerBelow(rows, true)]).toEqual([trigger, null]);
});
