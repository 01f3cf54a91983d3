/*
 * Runs the question calls against a real service with two members, and checks what one sees after
 * the other has answered, asked, skipped or commented. The service starts once and is shared,
 * while both members join anew before each test, so answers given in one test don't belong to the
 * members of the next. The helpers wrap the calls used most: answering, listing the open questions
 * and comparing the two members.
 */
import type * as Records from "../records";
import { type RunningService, startService } from "../startService";
import { TestClient } from "../TestClient";

let service: RunningService;
let emma: TestClient;
let daniel: TestClient;
let emmaId: number;
let danielId: number;

beforeEach(async () => {
  // The assignment runs only while service is still undefined, so the first test starts the
  // service and later ones reuse it. The members below are new each time.
  service ??= await startService({ port: 0, controlPort: 0, quiet: true, now: 1_800_000_000 });
  emma = new TestClient(service);
  daniel = new TestClient(service);
  emmaId = await emma.join();
  danielId = await daniel.join();
});
afterAll(() => service.stop());

/**
 * The defaults form a valid public answer. Since more is spread last, a test overrides just the
 * fields it cares about.
 */
const answer = (client: TestClient, questionid: number, more = {}) =>
  client.call("qa.answerQuestionAndGetNext", {
    questionid,
    answer: 1,
    accepted: [1],
    importance: 2,
    explanation: "",
    private: 0,
    ...more,
  });
/**
 * Returns the ids in the order in which the service offers them; several tests depend on that
 * order.
 */
const open = async (client: TestClient, filter: string | null = null): Promise<number[]> => {
  const sent = { limit: 100, filter };
  const { questions } = await client.call("qa.getUnansweredQuestionsWithFilter", sent);
  return questions.map(({ questionId }: Records.QaQuestion) => questionId);
};
const compare = () =>
  emma.call("qa.getQuestionsForUserWithFilter", {
    userid: danielId,
    start: 0,
    limit: 25,
    filter: "all",
  });

test("answers to the same questions change the match score, and private ones are never shown", async () => {
  const theirs = await open(daniel);
  // Only questions open to both members will do, since the counts below assume that neither has
  // answered them yet.
  const common = (await open(emma)).filter((id) => theirs.includes(id)).slice(0, 5) as number[];
  const before = await compare();
  const { questionsAnsweredCount } = await emma.call("user.self");
  for (const id of common) {
    await answer(emma, id);
    // Daniel's first answer is private and the others are public. Emma's are all public.
    await answer(daniel, id, { private: id === common[0] ? 1 : 0, explanation: "Because" });
  }
  const after = await compare();
  expect(after.matchScore).toBeGreaterThan(before.matchScore);
  // With five common questions the count grows by four, because Daniel's private answer is left
  // out.
  expect(after.mutualCount).toBe(before.mutualCount + common.length - 1);
  const shown = after.questions.map(({ questionId }: Records.QaQuestion) => questionId);
  expect(shown).toEqual(expect.arrayContaining(common.slice(1)));
  expect(shown).not.toContain(common[0]);
  // Emma's own count grows by the full five, since it doesn't depend on what Daniel shows.
  expect((await emma.call("user.self")).questionsAnsweredCount).toBe(
    questionsAnsweredCount + common.length,
  );
  expect((await emma.call("user.getprofile", { userid: danielId })).matchscore).toBe(
    after.matchScore,
  );
  // The question has no ninth choice, so the answer is refused.
  await expect(answer(emma, common[0] as number, { answer: 9 })).rejects.toMatchObject({
    code: 400,
  });
});

test("after a look at somebody's answers, the questions that they have answered are offered first", async () => {
  // Taking the two from the end means that a question found at the front later must have been
  // moved there.
  const [shown, hidden] = (await open(emma)).slice(-2) as [number, number];
  await answer(daniel, shown);
  await answer(daniel, hidden, { private: 1 });
  // This call is also the look at Daniel's answers that changes Emma's order, so it has to come
  // before the next open.
  const { questions } = await compare();
  const theirs = questions.map(({ questionId }: Records.QaQuestion) => questionId);
  const isTheirs = (await open(emma)).map((id) => theirs.includes(id));
  expect(isTheirs[0]).toBe(true);
  // The last of Daniel's questions must stand before the first other one: [true, true, false]
  // gives 1 and 2, which passes.
  expect(isTheirs.lastIndexOf(true)).toBeLessThan(isTheirs.indexOf(false));
});

test("a member can ask another for five answers, and is named at each question until it is answered or skipped", async () => {
  // Keeps only the questions at which Daniel is named, so requests from other members can't
  // disturb the counts.
  const asked = async () => {
    const answers = await emma.call("qa.getAskedQuestions", { start: 0, limit: 25 });
    return answers.askToAnswerQuestions.filter(({ requestUsers }: Records.QaQuestion) =>
      requestUsers?.some(({ userid }) => userid === danielId),
    );
  };
  const sent = { userid: emmaId };
  const { askToAnswerQuestions } = await daniel.call("qa.GetQuestionsToAskToUser", sent);
  const ask = ({ questionId }: Records.QaQuestion) =>
    daniel.call("qa.askToAnswer", { userid: emmaId, questionid: questionId });
  const results = [];
  // Six requests go out one after another, so that it is surely the sixth that meets the limit of
  // five.
  for (const question of askToAnswerQuestions.slice(0, 6)) {
    results.push(await ask(question));
  }
  expect(results.map(({ success }) => success)).toEqual([true, true, true, true, true, false]);
  expect(results.at(-1)).toEqual({ success: false, limitReached: true });
  expect(await asked()).toHaveLength(5);
  const [first, second] = await asked();
  // One request goes by answering and one by skipping, which leaves three of the five.
  await answer(emma, first.questionId);
  await emma.call("qa.skipAskedQuestion", { questionid: second.questionId });
  expect(await asked()).toHaveLength(3);
});

test("skipped questions come last, and a category holds only some of the questions", async () => {
  const [first, second, third] = (await open(emma)) as [number, number, number];
  // The first question is skipped twice, and the later skip counts: it ends up behind the second,
  // and the third moves to the front.
  for (const questionid of [first, second, first]) {
    await emma.call("qa.skipQuestionAndGetNext", { questionid });
  }
  const now = await open(emma);
  expect([now[0], ...now.slice(-2)]).toEqual([third, second, first]);
  const dating = await open(emma, "DATING");
  expect(dating.length).toBeGreaterThan(0);
  expect(dating.length).toBeLessThan(now.length);
});

test("a comment on an answer is sent with that answer, but not with the writer's private one", async () => {
  const { questions } = await compare();
  // Any question in this list has a public answer from Daniel, which a comment needs.
  const questionid = questions[0].questionId;
  await answer(emma, questionid, { private: 1, explanation: "Between us" });
  await emma.call("qa.commentOnQuestion", { userid: danielId, questionid, comment: "Same here!" });
  const { messages } = await daniel.call("Messages.getConversation", { threadid: emmaId });
  const { notificationType, options } = messages.at(-1);
  expect([notificationType, options.message]).toEqual([55, "Same here!"]);
  expect(options.question).toMatchObject({ questionId: questionid, answer: questions[0].answer });
  // Searching the whole text of the options finds Emma's private explanation in whatever nested
  // field it might turn up.
  expect(JSON.stringify(options)).not.toContain("Between us");
});
