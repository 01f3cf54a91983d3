/*
 * Checks which fields win when a message's data holds both the older and the newer form of a
 * question, what fills the gaps, and which data is refused.
 */
import { sharedQuestion } from "./sharedQuestion";

const two = { accepted: [1], answer1: "Yes", answer2: "No" };

test.each([
  [
    { ...two, answer3: "" },
    { answers: { 1: "Yes", 2: "No" }, category: "LIFESTYLE" },
  ],
  [
    { ...two, answer3: "Maybe", answer4: "Never", answer: "2" },
    { answers: { 1: "Yes", 2: "No", 3: "Maybe", 4: "Never" }, answer: 2 },
  ],
  [
    { ...two, answers: { 1: "A" }, categories: ["ETHICS", "SEX"] },
    { answers: { 1: "A" }, category: "ETHICS" },
  ],
  [{ ...two, category: "", categories: [] }, { category: null }],
  [
    { ...two, private: 1 },
    { isPrivate: 1, requestUsers: [] },
  ],
  [{ ...two, isPrivate: null, private: 1 }, { isPrivate: null }],
])("reads the question %j", (data, fields) => {
  // `toMatchObject` compares just the fields that a row names, so each row can stick to the one
  // rule it is about.
  expect(sharedQuestion(data)).toMatchObject(fields);
});

test.each([null, { answer1: "Yes" }, { ...two, accepted: "all" }])("refuses %j", (data) => {
  expect(() => sharedQuestion(data)).toThrow();
});
