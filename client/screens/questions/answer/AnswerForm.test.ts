/*
 * Checks what the form looks like when a question opens, and how the accepted answers, the
 * importance and the permission to submit change together. Both tests use questions with the same
 * three answers, numbered 1 to 3.
 */
import { QaQuestion } from "../../../model/questions";
import { type AnswerForm, formOf, isComplete, toggleAccepted, toggleAll } from "./AnswerForm";

const answers = { "1": "Always", "2": "Sometimes", "3": "Never" };
const question = (own: Partial<QaQuestion>) => Object.assign(new QaQuestion(), { answers, ...own });

// Only the fields named in the third column are compared, since the check is `toMatchObject`; the
// last column tells whether the opened form could be submitted.
test.each<[string, Partial<QaQuestion>, Partial<AnswerForm>, boolean]>([
  ["nobody's answer", { importance: 2 }, { accepted: [], importance: null }, false],
  ["an empty answer", { answer: 0, accepted: [], importance: 2 }, { importance: null }, false],
  ["an answer", { answer: 2, accepted: [2, 1], importance: 3 }, { importance: 3 }, true],
  [
    "any answer will do",
    { answer: 1, accepted: [3, 1, 2], importance: 2 },
    { importance: 0 },
    true,
  ],
  [
    "an older importance",
    { answer: 1, accepted: [1], importance: 4, isPrivate: 1 },
    { importance: 4, isPrivate: true },
    true,
  ],
])("the form opens for %s", (_what, own, form, canSubmit) => {
  const opened = formOf(question(own));
  expect(opened).toMatchObject(form);
  expect(isComplete(opened)).toBe(canSubmit);
});

test("members who accept any answer needn't say how much it matters", () => {
  const asked = question({ answer: 1, accepted: [1, 2], importance: 3 });
  let form = formOf(asked);
  // Each step reads the form that the step before has left, so their order matters. Accepting 3
  // besides 1 and 2 sets the importance to 0; taking 1 away gives null, not the earlier 3.
  const steps = [
    () => toggleAccepted(asked, form, 3),
    () => toggleAccepted(asked, form, 1),
    () => toggleAll(asked, form),
    () => toggleAll(asked, form),
    () => toggleAccepted(asked, form, 2),
  ].map((step) => {
    form = { ...form, ...step() };
    return [form.accepted, form.importance, isComplete(form)];
  });
  expect(steps).toEqual([
    [[1, 2, 3], 0, true],
    [[2, 3], null, false],
    [[1, 2, 3], 0, true],
    [[], null, false],
    [[2], null, false],
  ]);
});
