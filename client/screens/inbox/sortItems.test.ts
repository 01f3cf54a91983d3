/*
 * Checks the order of threads against short tuples of flags. Dates double as names: each thread in
 * a case has its own, so the list of dates shows the order.
 */
import { InboxThread } from "../../model/inboxes";
import { Person } from "../../model/members";
import { sortItems } from "./sortItems";

type Flags = readonly [date: number, unread?: boolean, premium?: boolean, isHelpdesk?: boolean];

/**
 * Flags left out become false, not undefined, because the rules tell the two apart. The date is a
 * string, so comparing it as text would put "9" before "100".
 */
const thread = ([date, unread = false, premium = false, isHelpdesk = false]: Flags) =>
  Object.assign(new InboxThread(), {
    date: String(date),
    unread,
    premium,
    otheruser: Object.assign(new Person(), { isHelpdesk }),
  });

test.each<[string, readonly Flags[], readonly number[]]>([
  ["the latest first, by number", [[9], [100], [20]], [100, 20, 9]],
  ["highlighted ones until they are read", [[3], [2, true, true], [1, false, true]], [2, 3, 1]],
  [
    "the help desk before them",
    [
      [3, true],
      [2, true, true],
      [1, true, false, true],
    ],
    [1, 2, 3],
  ],
  ["the help desk by its date once it is read", [[3], [1, false, false, true], [2]], [3, 2, 1]],
])("sorts %s", (_, given, dates) => {
  expect(sortItems(given.map(thread)).map(({ date }) => Number(date))).toEqual(dates);
});

// The stranger's `isHelpdesk` isn't set and both threads are unread, so the help desk rule favours
// neither. The date decides, and 2 comes before 1.
test("a flag that the server hasn't told doesn't change the order", () => {
  const helpdesk = thread([1, true, false, true]);
  const stranger = Object.assign(thread([2, true]), { otheruser: new Person() });
  expect(sortItems([helpdesk, stranger])).toEqual([stranger, helpdesk]);
});
