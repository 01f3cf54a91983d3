/*
 * Checks by tables which deck chooseDeck picks from three counts, and which title introOf puts
 * above it. Both functions work only on what they are given, so no service or page has to run.
 */
import { Person, User } from "../../../model/members";
import { QaQuestionsToAskToUser } from "../../../model/questions";
import { chooseDeck, introOf } from "./introOf";

const counts = (totalCount: number | null, myTotalCount: number, mutualCount: number) => ({
  totalCount,
  myTotalCount,
  mutualCount,
});
const asking = (canAsk: boolean, hasPassedAskLimit = false) =>
  Object.assign(new QaQuestionsToAskToUser(), { canAsk, hasPassedAskLimit });

const IMPROVE = "questions.improve_your_match_score_with";

// Counts of 10, 6 and 4 leave 6 questions that only the other has answered and 2 that only the
// member has: "theirs". With 10, 10 and 4 it is 6 against 6, and a tie goes to "ask".
test.each([
  ["theirs", counts(10, 6, 4)],
  ["ask", counts(10, 10, 4)],
  ["any", counts(4, 4, 4)],
  ["ask", counts(0, 5, 0)],
  ["any", counts(null, 0, 0)],
])("the deck is %s for %o", (kind, told) => {
  expect(chooseDeck(told)).toBe(kind);
});

test.each([
  ["nobody has answered", { counts: counts(0, 0, 0) }, "questions.you_havent_answered_any_title"],
  ["both have answered the same", { counts: counts(4, 4, 4) }, IMPROVE],
  ["nothing is left to answer", { counts: counts(4, 4, 4), isEmpty: true }, undefined],
  [
    "only the member has answered",
    { kind: "ask", counts: counts(0, 5, 0), asking: asking(true) },
    "questions.they_havent_answered_any_title",
  ],
  ["nobody may ask", { kind: "ask", counts: counts(0, 5, 0), asking: asking(false) }, undefined],
] as const)("when %s, the title says so", (_what, situation, title) => {
  const usual = { kind: "any", asking: null, isEmpty: false, me: new User(), other: new Person() };
  const intro = introOf({ ...(usual as Parameters<typeof introOf>[0]), ...situation });
  // In these rows a title comes exactly with a deck. The title for having asked enough comes
  // without one, so it wouldn't fit this table.
  expect([intro.title, intro.hasDeck]).toEqual([title, title !== undefined]);
});
