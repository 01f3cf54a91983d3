/*
 * Tests the presenter that compares the member's answers with another's, using a test service and
 * a fake navigation. open() signs in, starts the page and waits for the kind of deck, the other
 * member and the deck itself. The tests follow questions between the deck and the list below, load
 * again after a failure, reach the daily limit for asking, and send a comment through its dialog.
 * Dialogs and toasts are caught as events, since nothing is rendered.
 */
import { QaModule } from "../../../api/QaModule";
import { serviceForTests } from "../../../api/TestService";
import { EventHandler } from "../../../core/EventHandler";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { type GenericDialogRequest, GenericDialogResponse } from "../../../model/dialogs";
import type { QaQuestion } from "../../../model/questions";
import { fakeNavigation } from "../../fakeNavigation";
import { waitForState } from "../../waitForState";
import type { QuestionCard } from "../QuestionDeck";
import { idOf, type QuestionList } from "../QuestionList";
import { TheirQuestionsPresenter } from "./TheirQuestionsPresenter";

const MIA = 101;

const service = serviceForTests();
beforeAll(() => TranslationHelper.start());

/** A card that leaves at once, as on a device without animations. */
const card = (): QuestionCard => ({
  animateDelete: (onEnd) => onEnd?.({} as never),
  resetAnimateDelete: () => {},
});

async function open(scenario = "member") {
  await service.signIn(scenario);
  const navigation = fakeNavigation();
  const onResult = jest.fn();
  const page = new TheirQuestionsPresenter({ navigation, userId: MIA, onResult });
  const end = page.start();
  await waitForState(page, ({ kind, other }) => kind !== null && other !== null);
  // Comes second because page.deck is then looked up with the kind already known.
  await waitForState(page.deck, ({ isLoaded }) => isLoaded);
  return { navigation, onResult, page, end };
}

const idsOf = (list: QuestionList<unknown>) => list.state.rows.map(idOf);
const isYesNo = ({ isYesNo }: QaQuestion) => isYesNo === true;

test("a question answered in the deck is compared below, and one answered below leaves the deck", async () => {
  const { navigation, onResult, page, end } = await open();
  expect(page.state.kind).toBe("theirs");
  const below = (id: number) => page.answers.state.rows.find((row) => idOf(row) === id);
  // The question has to be in the deck and among the loaded answers, or the change below could not
  // be seen.
  const question = page.open.state.rows.find(
    (row) => isYesNo(row) && below(idOf(row)),
  ) as QaQuestion;
  const mutual = page.answers.newest?.mutualCount ?? 0;
  await page.answer(question, 2, card());
  expect(below(idOf(question))).toMatchObject({ myAnswer: 2, myPrivate: 0 });
  // The row shows the own answer as soon as the press has settled, but the count of mutual answers
  // comes later and is waited for.
  await waitForState(page.answers, () => page.answers.newest?.mutualCount === mutual + 1);

  // Not answered yet by the member, and in the deck as well, so that answering it below must also
  // take it out of the deck.
  const other = page.answers.state.rows.find(
    (row) => !row.myAnswer && idsOf(page.open).includes(idOf(row)),
  ) as QaQuestion;
  page.answerBelow(other);
  expect(navigation.navigate.mock.lastCall?.[1]).toEqual({ questionId: idOf(other) });
  const own = { answer: 1, accepted: [1], importance: 1, explanation: "", isPrivate: true };
  // Given outside the presenter, as on the question's own page. The private flag arrives in the
  // row as 1.
  await QaModule.answerQuestionAndGetNext({ questionid: idOf(other), ...own });
  expect(idsOf(page.open)).not.toContain(idOf(other));
  expect(below(idOf(other))).toMatchObject({ myAnswer: 1, myPrivate: 1 });

  const skipped = page.open.state.rows[0] as QaQuestion;
  await page.skip(skipped, card());
  expect(idsOf(page.open)).not.toContain(idOf(skipped));
  // Skipping in this deck takes the card away without telling the server.
  expect(await service.calls()).not.toContain("qa.skipQuestionAndGetNext");
  end();
  // One call without arguments: whoever opened the page hears once that something has changed,
  // however many answers were given.
  expect(onResult.mock.calls).toEqual([[]]);
});

test("answers that couldn't be loaded load when the page is shown again", async () => {
  await service.signIn("member");
  await service.fail("qa.getQuestionsForUserWithFilter", { kind: "drop" });
  const navigation = fakeNavigation();
  const page = new TheirQuestionsPresenter({ navigation, userId: MIA });
  const end = page.start();
  await waitForState(page.answers, ({ hasFailed }) => hasFailed);
  // The other member is waited for too, so that the answers are what is missing when the page
  // shows again.
  await waitForState(page, ({ other }) => other !== null);
  // Stands for another page that opens on top and closes again, which makes the presenter load
  // what it lacks.
  navigation.cover();
  navigation.uncover();
  await waitForState(page, ({ kind }) => kind !== null);
  end();
});

test("members hear when they have asked enough for today, and keep the question", async () => {
  const { page, end } = await open("questions-many");
  expect(page.state.kind).toBe("ask");
  const [first, second, ...others] = page.toAsk.state.rows as [QaQuestion, QaQuestion];
  await page.ask(first, card());
  expect(idsOf(page.toAsk)).not.toContain(idOf(first));
  expect(page.toAsk.newest?.hasPassedAskLimit).toBe(false);
  // The member asks further questions on another device.
  for (const question of others.slice(0, 4)) {
    // Asked past the presenter, which therefore still believes that the limit is not reached. With
    // the first question this makes five.
    await QaModule.askToAnswer(MIA, idOf(question));
  }
  // The sixth question is refused: its card stays in the deck, and the page now knows of the
  // limit.
  await page.ask(second, card());
  expect(idsOf(page.toAsk)).toContain(idOf(second));
  expect(page.toAsk.newest?.hasPassedAskLimit).toBe(true);
  end();
});

test("a comment that is too long comes back to be shortened", async () => {
  const { page, end } = await open();
  const toasts = jest.fn();
  const dialogs: GenericDialogRequest[] = [];
  const ends = [
    EventHandler.addListener("POPUP_SHOW", toasts),
    EventHandler.addListener("DIALOG_SHOW", (dialog) => dialog && dialogs.push(dialog)),
  ];
  // Waits until so many dialogs have been shown in all, and returns the latest. Each round lets
  // pending work go on; if no dialog comes, the test runs into its timeout.
  const shown = async (count: number) => {
    while (dialogs.length < count) {
      await new Promise(setImmediate);
    }
    return dialogs.at(-1) as GenericDialogRequest;
  };
  const send = (dialog: GenericDialogRequest, input: string) =>
    dialog.callback?.(Object.assign(new GenericDialogResponse(), { action: "ok", input }));
  const question = page.answers.state.rows.find(({ myAnswer }) => myAnswer) as QaQuestion;
  // Not awaited: the dialog has to be answered first, which happens below.
  page.comment(question);
  // One character more than the limit allows.
  const long = "a".repeat(501);
  send(await shown(1), long);
  const again = await shown(2);
  // The whole text is back, not one cut to the limit, so that the member can shorten it.
  expect(again.input?.data).toBe(long);
  expect(again.message?.text).toBe(
    "Something went wrong while sending your comment. Please try again.",
  );
  expect(await service.calls()).not.toContain("qa.commentOnQuestion");
  // Exactly the longest text that is allowed.
  send(again, "a".repeat(500));
  while (toasts.mock.calls.length < 1) {
    await new Promise(setImmediate);
  }
  expect(toasts).toHaveBeenCalledWith(
    expect.objectContaining({ text: "Your comment has been sent." }),
  );
  // A single request: the attempt that was too long never reached the server.
  expect(await service.paramsOf("qa.commentOnQuestion")).toEqual([
    { userid: MIA, questionid: idOf(question), comment: "a".repeat(500) },
  ]);
  for (const stop of [...ends, end]) {
    stop();
  }
});
