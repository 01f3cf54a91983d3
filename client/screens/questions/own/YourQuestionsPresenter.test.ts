/*
 * Runs the presenter of the member's own questions against a test service, without rendering
 * anything. open() starts the page and hands out its presenter once both decks and the list of
 * answers have loaded. The tests then press, skip or edit as the cards would, and compare the ids
 * left in the decks and the list. Some let the service fail or hold back a reply, to check what
 * happens when replies are lost or come late. Each test calls end() when it is done with the page.
 */
import { QaModule } from "../../../api/QaModule";
import { SearchFilterModule } from "../../../api/SearchFilterModule";
import { ownUserSlice } from "../../../api/store/slices";
import { serviceForTests } from "../../../api/TestService";
import { UserModule } from "../../../api/UserModule";
import { Path } from "../../../core/Path";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import type { QaQuestion } from "../../../model/questions";
import { fakeNavigation } from "../../fakeNavigation";
import { waitForState } from "../../waitForState";
import type { QuestionCard } from "../QuestionDeck";
import { idOf, type QuestionList } from "../QuestionList";
import { YourQuestionsPresenter } from "./YourQuestionsPresenter";

const ANSWER = "qa.answerQuestionAndGetNext";

const service = serviceForTests("questions-many");
beforeAll(() => TranslationHelper.start());

/** A card that leaves at once, as on a device without animations. */
const card = (): jest.Mocked<QuestionCard> => ({
  animateDelete: jest.fn((onEnd) => onEnd?.({} as never)),
  resetAnimateDelete: jest.fn(),
});

/**
 * Without a scenario nobody signs in here, and the one passed to serviceForTests above applies.
 */
async function open(scenario?: string) {
  if (scenario) {
    await service.signIn(scenario);
  }
  await UserModule.getSelf();
  const navigation = fakeNavigation();
  const page = new YourQuestionsPresenter({ navigation });
  const end = page.start();
  // start() returns before the loads it sets off have finished. Without this wait the tests would
  // look for their questions in empty decks.
  for (const list of [page.open, page.requests, page.answers]) {
    await waitForState<object>(list, () => list.state.isLoaded);
  }
  /** Answers the question whose page was opened last. */
  const answerThere = async (question: QaQuestion, explanation: string) => {
    // The fake navigation records the call but opens no page. The answer is therefore given
    // through QaModule and reaches the presenter by way of onAnswer, as one from another page
    // would. The empty array keeps the destructuring from throwing if nothing was opened, so that
    // the expectation below reports it.
    const [path, params] = navigation.navigate.mock.lastCall ?? [];
    expect([path, params]).toEqual([Path.PATH_QA_ANSWER, { questionId: idOf(question) }]);
    const own = { answer: 1, accepted: [1], importance: 1, isPrivate: true };
    const questionid = idOf(question);
    await QaModule.answerQuestionAndGetNext({ questionid, explanation, ...own });
  };
  return { navigation, page, end, answerThere };
}

const idsOf = (list: QuestionList<unknown>) => list.state.rows.map(idOf);
const isYesNo = ({ isYesNo }: QaQuestion) => isYesNo === true;

test("an answer by one press moves the question from the deck into the list", async () => {
  const { page, end } = await open();
  const question = page.open.state.rows.find(isYesNo) as QaQuestion;
  const others = idsOf(page.open).filter((id) => id !== idOf(question));
  const count = () => ownUserSlice.last?.questionsAnsweredCount ?? 0;
  const before = count();
  // Watches before the answer is given, as the count could otherwise change while nobody listens.
  // Other changes of the user are passed over until the count is exactly one higher.
  const isCounted = new Promise<void>((resolve) => {
    const stop = ownUserSlice.watch(() => {
      if (count() === before + 1) {
        stop();
        resolve();
      }
    });
  });
  await page.answer(question, 2, card());
  // One press gives a complete answer: pressing 2 also accepts just 2 from others, with importance
  // 2, and not in private.
  expect(await service.paramsOf(ANSWER)).toEqual([
    expect.objectContaining({
      questionid: idOf(question),
      answer: 2,
      accepted: [2],
      importance: 2,
      private: 0,
    }),
  ]);
  // The other cards keep their order; just the answered one is gone.
  expect(idsOf(page.open)).toEqual(others);
  // The list had no row for this question to alter, so take() asks the server for it without
  // waiting. That is why the row has to be waited for, even though the answer has settled.
  await waitForState(page.answers, ({ rows }) => rows.some((row) => idOf(row) === idOf(question)));
  // The newest answer stands first.
  expect(page.answers.state.rows[0]).toMatchObject({ answer: 2, accepted: [2], isPrivate: 0 });
  await isCounted;
  end();
});

// Both failures must look the same to the member: the card is put back, and neither the deck, the
// list nor the count of answers has changed.
test.each([
  ["is refused", { kind: "notDone" }],
  ["gets lost", { kind: "lost" }],
] as const)("a card comes back in its place when the answer %s", async (_what, failure) => {
  const { page, end } = await open();
  const before = idsOf(page.open);
  const question = page.open.state.rows.find(isYesNo) as QaQuestion;
  const answeredBefore = ownUserSlice.last?.questionsAnsweredCount;
  await service.fail(ANSWER, failure, 9);
  const pressed = card();
  await page.answer(question, 1, pressed);
  expect(pressed.resetAnimateDelete).toHaveBeenCalled();
  expect(idsOf(page.open)).toEqual(before);
  expect(idsOf(page.answers)).not.toContain(idOf(question));
  expect(ownUserSlice.last?.questionsAnsweredCount).toBe(answeredBefore);
  end();
});

test("an answer whose reply was lost counts once the server can be asked", async () => {
  const { page, end } = await open();
  const question = page.open.state.rows.find(isYesNo) as QaQuestion;
  await service.fail(ANSWER, { kind: "drop" }, 9);
  await page.answer(question, 1, card());
  // The press got no reply, so the row in the list is what shows that the server has the answer.
  await waitForState(page.answers, ({ rows }) => rows.some((row) => idOf(row) === idOf(question)));
  expect(idsOf(page.open)).not.toContain(idOf(question));
  end();
});

test("a question that others have asked leaves all decks once it is answered", async () => {
  const { page, end, answerThere } = await open("member");
  const before = idsOf(page.open);
  const [question] = page.requests.state.rows as [QaQuestion];
  const pressed = card();
  // Null stands for no answer by press: the presenter opens the question's page, and the card
  // stays where it is.
  page.answerRequest(question, null, pressed);
  // A member who comes back without an answer finds everything as it was.
  expect(pressed.animateDelete).not.toHaveBeenCalled();
  // The same question must lie in both decks, or the check of page.open further down would prove
  // nothing.
  expect(before).toContain(idOf(question));
  await answerThere(question, "");
  expect(idsOf(page.requests)).not.toContain(idOf(question));
  expect(idsOf(page.open)).not.toContain(idOf(question));
  await waitForState(page.answers, ({ rows }) => rows.some((row) => idOf(row) === idOf(question)));
  end();
});

test("two quick answers bring no card back, however late the deck loads", async () => {
  const { page, end } = await open("questions-new");
  const [first, second] = page.open.state.rows.filter(isYesNo) as [QaQuestion, QaQuestion];
  // The first answer makes the deck update itself. Holding that reply back leaves it on its way
  // while the second question is answered.
  const deck = await service.hold("qa.getUnansweredQuestionsWithFilter");
  await page.answer(first, 1, card());
  await deck.isKept();
  // The held reply was asked for before this answer, so it can still contain the second question.
  // The deck must not show it again when the reply comes in.
  const answering = page.answer(second, 2, card());
  await deck.release();
  await answering;
  await waitForState(page.answers, ({ rows }) => rows.length === 2);
  // Each id is checked by itself: a negated arrayContaining with both ids would pass even if one
  // of the two cards had come back.
  expect(idsOf(page.open)).not.toEqual(expect.arrayContaining([idOf(first)]));
  expect(idsOf(page.open)).not.toEqual(expect.arrayContaining([idOf(second)]));
  end();
});

test("late questions of another category don't show", async () => {
  const { page, end } = await open("questions-new");
  // The request for the first category is held, and the second category is chosen and loaded in
  // the meantime. The old reply comes last, and its questions must be ignored.
  const late = await service.hold("qa.getUnansweredQuestionsWithFilter");
  page.selectCategory("SEX");
  await late.isKept();
  page.selectCategory("RELIGION");
  await waitForState(page.open, ({ isLoaded }) => isLoaded);
  await late.release();
  const categories = () => new Set(page.open.state.rows.map(({ category }) => category));
  expect(categories()).toEqual(new Set(["RELIGION"]));
  end();
});

test("after the last card, the deck goes on with the questions that were skipped", async () => {
  const { page, end } = await open("questions-new");
  page.selectCategory("RELIGION");
  await waitForState(page.open, ({ isLoaded }) => isLoaded);
  const ids = idsOf(page.open);
  // With three or more cards at least two are skipped below, so that the order in which they
  // return can be seen.
  expect(ids.length).toBeGreaterThan(2);
  for (const question of page.open.state.rows.slice(0, -1)) {
    await page.skip(question, card());
  }
  // The presenter updates the deck once a skip leaves a single card. With three cards that is the
  // second skip.
  await waitForState(page.open, ({ rows }) => rows.length === ids.length);
  // The card that was still there stays in front, and the skipped ones follow in their old order:
  // a, b, c becomes c, a, b.
  expect(idsOf(page.open)).toEqual([...ids.slice(-1), ...ids.slice(0, -1)]);
  // Skips all cards at once, with the last one.
  await Promise.all(page.open.state.rows.map((question) => page.skip(question, card())));
  // Even then, one of the skips counts a single staying card before the last one goes, and so
  // brings the questions back.
  await waitForState(page.open, ({ rows }) => rows.length > 0);
  end();
});

test("a changed answer keeps its place in the list", async () => {
  const { page, end, answerThere } = await open();
  // A full first page, which is 25 rows; the rest is loaded by more() further down.
  expect(page.answers.state.rows).toHaveLength(25);
  const question = page.answers.state.rows[3] as QaQuestion;
  page.edit(question);
  await answerThere(question, "On second thoughts");
  // An existing row is altered where it stands instead of the list being loaded anew, so index 3
  // still holds the question. The private answer given as true is kept as 1.
  expect(page.answers.state.rows[3]).toMatchObject({
    questionId: idOf(question),
    explanation: "On second thoughts",
    isPrivate: 1,
  });
  await page.answers.more();
  // A set drops repeated ids, so 30 means that the second page brought five further answers and
  // none twice.
  expect(new Set(idsOf(page.answers)).size).toBe(30);
  end();
});

test('"see more" leads to a search with the best matches first', async () => {
  const { navigation, page, end } = await open();
  await page.seeMore();
  // The page opens the search after the filter has been set, so the filter can be read back right
  // away.
  expect(navigation.navigate.mock.calls).toEqual([[Path.PATH_SEARCH]]);
  expect((await SearchFilterModule.get(true))?.orderBy?.selectedOptions).toEqual(["matchscore"]);
  end();
});
