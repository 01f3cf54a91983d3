/*
 * Runs the presenter of the answer page against a test service, with a fake navigation in place of
 * the real one. The tests follow an answer from loading to saving, let calls fail or wait, and
 * open the same question twice to see what is kept between visits. Most of them start from an
 * answer that is already private.
 */
import { QaModule } from "../../../api/QaModule";
import { serviceForTests } from "../../../api/TestService";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { fakeNavigation } from "../../fakeNavigation";
import { waitForState } from "../../waitForState";
import { AnswerQuestionPresenter } from "./AnswerQuestionPresenter";

const METHOD = "qa.answerQuestionAndGetNext";
const REASON = "Because of the dog.\nAnd the suitcase.";

const service = serviceForTests("questions-many");
beforeAll(() => TranslationHelper.start());

/**
 * Starts a presenter and waits until its question is loaded or has failed to load, so that a test
 * can look at either outcome. `end` is what `start` returns; the tests call it to close one visit
 * before they open the next.
 */
async function open(questionId: number) {
  const navigation = fakeNavigation();
  const page = new AnswerQuestionPresenter({ navigation, questionId });
  const end = page.start();
  await waitForState(page, ({ question, hasFailed }) => question !== null || hasFailed);
  return { navigation, page, end };
}

/**
 * Takes the first private answer that the service lists. Without one it returns 0, which is no
 * real question, and the test that uses it fails.
 */
async function findPrivate(): Promise<number> {
  const answers = await QaModule.getQuestionsForMeWithFilter(0, 1, "private");
  return answers?.questions?.[0]?.questionId ?? 0;
}

test("a private answer stays private when it is changed", async () => {
  const questionId = await findPrivate();
  const { navigation, page } = await open(questionId);
  page.choose(2);
  page.explain(REASON);
  // Two presses in a row: the second finds `isSaving` already true and returns, so one call is
  // sent and the page closes once.
  await Promise.all([page.submit(), page.submit()]);
  // The form holds a boolean for the switch, while the question from the server holds the number
  // 1.
  const own = { questionId, answer: 2, explanation: REASON, isPrivate: 1 };
  expect(await service.paramsOf(METHOD)).toHaveLength(1);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  expect((await QaModule.getQuestionForMe(questionId))?.question).toMatchObject(own);
});

test.each([
  ["refused", { kind: "notDone" }],
  ["lost", { kind: "lost" }],
] as const)(
  "a save that is %s leaves the form as it was, even for the next visit",
  async (_what, failure) => {
    const questionId = await findPrivate();
    const { navigation, page, end } = await open(questionId);
    page.explain(REASON);
    // Taken after the explanation was written, so the comparison below covers the text as well.
    const { form } = page.state;
    await service.fail(METHOD, failure, 9);
    await page.submit();
    expect(page.state).toMatchObject({ form, isSaving: false, hasFailed: false });
    expect(navigation.goBack).not.toHaveBeenCalled();
    // The next visit has a new presenter, so the explanation it shows can only come from the text
    // that was kept when it was written.
    end();
    const again = await open(questionId);
    expect(again.page.state.form).toMatchObject({ explanation: REASON });
  },
);

test("an answer counts as saved when the server's reply can't be read", async () => {
  const { navigation, page } = await open(await findPrivate());
  page.choose(2);
  page.weigh(3);
  page.explain(` ${REASON}`);
  page.setPrivate(false);
  await service.fail(METHOD, { kind: "errorPage" });
  await page.submit();
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

/** Shorter than the time after which the app gives up on a silent server. */
const MOST_MS = 8_000;

test(
  "a saved answer closes its page, however late the member's own profile comes",
  async () => {
    const { navigation, page } = await open(await findPrivate());
    const profile = await service.hold("user.self");
    // Has to be set up before `submit`, or the closing of the page could be missed.
    const closed = new Promise<void>((resolve) => navigation.goBack.mockImplementation(resolve));
    // Not awaited: the test waits for the closing itself, while the reply with the profile is
    // still held back. It is released only afterwards.
    page.submit();
    await profile.isKept();
    await closed;
    await profile.release();
  },
  MOST_MS,
);

test("a private explanation half written is still private on the next visit", async () => {
  const [question] = (await QaModule.getUnansweredQuestionsWithFilter(1, null))?.questions ?? [];
  const questionId = question?.questionId ?? 0;
  const { page, end } = await open(questionId);
  // This keeps the text with the switch as it was loaded. The next call keeps it again, now as
  // private, and nothing is submitted before the visit ends.
  page.explain(REASON);
  page.setPrivate(true);
  end();
  const again = await open(questionId);
  expect(again.page.state.form).toMatchObject({ explanation: REASON, isPrivate: true });
});

test("a question that couldn't be loaded loads when its page is shown again", async () => {
  const questionId = await findPrivate();
  await service.fail("qa.getQuestionForMe", { kind: "drop" });
  const { navigation, page } = await open(questionId);
  expect(page.state.hasFailed).toBe(true);
  // Covering and uncovering the page stands for the member leaving it and coming back. The
  // presenter loads again then, because the first attempt has failed.
  navigation.cover();
  navigation.uncover();
  await waitForState(page, ({ question }) => question !== null);
  expect(page.state).toMatchObject({ hasFailed: false, question: { questionId } });
});
