import { QaController } from "../../../controllers";
import { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import type { PageProps } from "../../../core/pageParams";
import type {
  GivenAnswer,
  QaAskedQuestions,
  QaHighestMatchPossible,
  QaQuestion,
  QaQuestionsForMeWithFilter,
  QaUnansweredQuestionsWithFilter,
} from "../../../model/questions";
import { tellFailure } from "../../common/tellFailure";
import { answerAtOnce, onAnswer, openQuestion, taken } from "../answering";
import { type AnswerPress, DECK_SIZE, QuestionDeck, type SkipPress } from "../QuestionDeck";
import { idOf, QuestionList } from "../QuestionList";

const PAGE_SIZE = 25;

interface State {
  /** The best match that the member's answers make possible; null until it is loaded. */
  readonly match: QaHighestMatchPossible | null;
  readonly hasMatchFailed: boolean;
  /** The category of the questions to answer; empty for all. */
  readonly category: string;
  /** The filter of the answers; null for the first one that the server offers. */
  readonly filter: string | null;
}

/** The questions that the member can answer, and those that they have answered. */
export class YourQuestionsPresenter extends Presenter<State> {
  readonly open = new QuestionDeck<QaUnansweredQuestionsWithFilter>(
    "the questions to answer",
    () => QaController.getUnansweredQuestionsWithFilter(DECK_SIZE, this.state.category || null),
    ({ questions }) => questions,
  );
  /** Questions that other members have asked the member to answer. */
  readonly requests = new QuestionDeck<QaAskedQuestions>(
    "the questions that others have asked",
    () => QaController.getAskedQuestions(0, DECK_SIZE),
    ({ askToAnswerQuestions }) => askToAnswerQuestions,
  );
  readonly answers = new QuestionList<QaQuestionsForMeWithFilter>({
    name: "the member's answers",
    ask: (start) => QaController.getQuestionsForMeWithFilter(start, PAGE_SIZE, this.state.filter),
    questionsOf: ({ questions }) => questions,
    pageSize: PAGE_SIZE,
  });

  constructor(private readonly given: PageProps<typeof Path.PATH_MYPROFILE_QA>) {
    super({ match: null, hasMatchFailed: false, category: "", filter: null });
  }

  protected override onStart(): void {
    this.untilEnd(onAnswer(this.take));
    this.onEachShowing(this.given.navigation, this.load);
    if (this.given.questionId) {
      this.openQuestion(this.given.questionId);
    }
  }

  /** Loads what isn't there yet: the first time that is everything. */
  readonly load = async (): Promise<void> => {
    const lists: QuestionList<unknown>[] = [this.open, this.requests, this.answers];
    await Promise.all([
      this.state.match === null && this.loadMatch(),
      ...lists.map((list) => list.newest === null && list.load()),
    ]);
  };

  private async loadMatch(): Promise<void> {
    this.change({ hasMatchFailed: false });
    try {
      const match = await QaController.getHighestMatchPossible();
      if (!match) {
        throw new Error("The server has told nothing of it");
      }
      this.change({ match });
    } catch (error) {
      console.error("Could not load how well the member can match", error);
      this.change({ hasMatchFailed: true });
    }
  }

  readonly selectCategory = (category: string): void => {
    this.change({ category });
    this.open.restart();
  };

  readonly selectFilter = (filter: string): void => {
    this.change({ filter });
    this.answers.restart();
  };

  private openQuestion(questionId: number): void {
    openQuestion(this.given.navigation, questionId);
  }

  readonly edit = (question: QaQuestion): void => this.openQuestion(idOf(question));

  readonly answer: AnswerPress = (...pressed) => this.answerFrom(this.open, ...pressed);

  readonly answerRequest: AnswerPress = (...pressed) => this.answerFrom(this.requests, ...pressed);

  private async answerFrom(
    deck: QuestionDeck<unknown>,
    ...[question, answer, card]: Parameters<AnswerPress>
  ): Promise<void> {
    if (answer === null) {
      this.openQuestion(idOf(question));
    } else if (await deck.letGo(question, card, answerAtOnce(question, answer))) {
      deck.update();
    }
  }

  /**
   * Takes in an answer that was given on whatever page. The question may be in both decks and in
   * the list: it is changed in all of them.
   */
  private readonly take = (given: GivenAnswer): void => {
    const { questionid, isPrivate, answer, accepted, importance, explanation } = given;
    const own = { answer, accepted, importance, explanation, isPrivate: isPrivate ? 1 : 0 };
    const isChange = this.answers.alter(questionid, (row) => Object.assign(row.clone(), own));
    for (const deck of [this.open, this.requests]) {
      // Only a deck that has lost a card is updated: requests that have come meanwhile would take
      // the place of the cards in use.
      if (deck.settle(questionid)) {
        deck.update();
      }
    }
    if (!isChange) {
      this.answers.update();
      this.loadMatch();
    }
  };

  readonly skip: SkipPress = async (question, card) => {
    const skipped = taken(QaController.skipQuestionAndGetNext(idOf(question)));
    const isGone = this.open.letGo(question, card, skipped);
    // Counted before the answer comes: the last two cards may be skipped at once.
    const isLastButOne = this.open.staying === 1;
    if ((await isGone) && isLastButOne) {
      // The server sends the questions again that were skipped before.
      this.open.update();
    }
  };

  /** The question stays in the deck of all questions. */
  readonly ignore: SkipPress = async (question, card) => {
    const ignored = taken(QaController.skipAskedQuestion(idOf(question)));
    if (await this.requests.letGo(question, card, ignored)) {
      this.requests.update();
    }
  };

  readonly openProfile = (userId: number | null): void => {
    if (userId) {
      this.given.navigation.navigate(Path.PATH_THEIRPROFILE, { userId, visitSource: "VS_QA" });
    }
  };

  readonly seeMore = this.action("put the best matches first", async () => {
    try {
      await this.whileHere(QaController.setSearchFilterToSeeMoreMatches());
    } catch (error) {
      tellFailure(error);
      throw error;
    }
    this.given.navigation.navigate(Path.PATH_SEARCH);
  });
}
