import { isRefusedWith } from "../../../api/refusals";
import { QaController } from "../../../controllers";
import type { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import type { PageProps } from "../../../core/pageParams";
import type { Person } from "../../../model/members";
import type {
  GivenAnswer,
  QaQuestion,
  QaQuestionsForUserWithFilter,
  QaQuestionsToAskToUser,
  QaUnansweredQuestionsWithFilter,
} from "../../../model/questions";
import { tell } from "../../common/tell";
import { answerAtOnce, onAnswer, openQuestion, taken } from "../answering";
import { type AnswerPress, DECK_SIZE, QuestionDeck, type SkipPress } from "../QuestionDeck";
import { idOf, QuestionList } from "../QuestionList";
import { AnswerComments } from "./AnswerComments";
import { chooseDeck, type DeckKind } from "./introOf";

const PAGE_SIZE = 25;

interface State {
  readonly other: Person | null;
  readonly hasOtherFailed: boolean;
  /**
   * Which deck the page has. It is chosen once, by who has answered more: the member would lose
   * their place if it changed.
   */
  readonly kind: DeckKind | null;
  /** The filter of the answers; null for the first one that the server offers. */
  readonly filter: string | null;
}

/** Another member's answers beside the member's own, and questions that improve the match. */
export class TheirQuestionsPresenter extends Presenter<State> {
  readonly answers = new QuestionList<QaQuestionsForUserWithFilter>({
    name: "the answers of another member",
    ask: (start) =>
      QaController.getQuestionsForUserWithFilter(
        this.given.userId,
        start,
        PAGE_SIZE,
        this.state.filter,
      ),
    questionsOf: ({ questions }) => questions,
    pageSize: PAGE_SIZE,
  });
  readonly open = new QuestionDeck<QaUnansweredQuestionsWithFilter>(
    "the questions to answer",
    () => QaController.getUnansweredQuestionsWithFilter(DECK_SIZE, null),
    ({ questions }) =>
      // Questions that others have asked are on the page of the member's own questions.
      this.state.kind === "any"
        ? (questions ?? []).filter(({ requestUsers }) => !requestUsers?.length)
        : questions,
  );
  readonly toAsk = new QuestionDeck<QaQuestionsToAskToUser>(
    "the questions to ask another member",
    () => QaController.getQuestionsToAskToUser(this.given.userId),
    ({ askToAnswerQuestions }) => askToAnswerQuestions,
  );
  readonly comments: AnswerComments;

  constructor(private readonly given: PageProps<typeof Path.PATH_THEIRPROFILE_QA>) {
    super({ other: null, hasOtherFailed: false, kind: null, filter: null });
    this.comments = new AnswerComments(given.navigation);
  }

  protected override onStart(): void {
    this.untilEnd(this.comments.start());
    this.untilEnd(() => this.given.onResult?.());
    this.untilEnd(onAnswer(this.take));
    this.onEachShowing(this.given.navigation, this.load);
    if (this.given.questionId) {
      openQuestion(this.given.navigation, this.given.questionId);
    }
  }

  /** The deck that the page shows, once `kind` is known. */
  get deck(): QuestionDeck<unknown> {
    return this.state.kind === "ask" ? this.toAsk : this.open;
  }

  /** Loads what isn't there yet: the first time that is everything. */
  readonly load = async (): Promise<void> => {
    await Promise.all([this.state.other ?? this.loadOther(), this.loadAnswers()]);
  };

  private async loadOther(): Promise<void> {
    this.change({ hasOtherFailed: false });
    try {
      const other = await QaController.getPerson(this.given.userId);
      this.change({ other, hasOtherFailed: other === null });
    } catch (error) {
      this.change({ hasOtherFailed: true });
      if (isRefusedWith(error, "ERROR_PROFILE_USERNOTFOUND")) {
        tell("shared.error_user_not_found");
      } else {
        console.error("Could not load whose answers these are", error);
      }
    }
  }

  private async loadAnswers(): Promise<void> {
    if (!this.answers.newest) {
      await this.answers.load();
    }
    const { newest } = this.answers;
    if (newest) {
      this.change({ kind: this.state.kind ?? chooseDeck(newest) });
      if (!this.deck.newest) {
        await this.deck.load();
      }
    }
  }

  readonly selectFilter = (filter: string): void => {
    this.change({ filter });
    this.answers.restart();
  };

  readonly answer: AnswerPress = async (question, answer, card) => {
    if (answer === null) {
      this.answerBelow(question);
    } else {
      await this.open.letGo(question, card, answerAtOnce(question, answer));
    }
  };

  /** Opens a question from the answers below, to answer it or to change the member's answer. */
  readonly answerBelow = (question: QaQuestion): void =>
    openQuestion(this.given.navigation, idOf(question));

  /**
   * Takes in an answer that was given on whatever page. The question may be in the deck and in the
   * list below: it is changed in both.
   */
  private readonly take = (given: GivenAnswer): void => {
    this.answers.alter(given.questionid, (theirs) =>
      Object.assign(theirs.clone(), {
        myAnswer: given.answer,
        myAccepted: given.accepted,
        myImportance: given.importance,
        myExplanation: given.explanation,
        myPrivate: given.isPrivate ? 1 : 0,
      }),
    );
    this.answers.update();
    this.finish(given.questionid);
  };

  private finish(questionId: number): void {
    this.open.settle(questionId);
    if (this.open.isLow && this.deck === this.open) {
      this.open.update();
    }
  }

  readonly skip: SkipPress = async (question, card) => {
    if (this.state.kind !== "any") {
      // The server isn't told: a question that the other member has answered may come again.
      await this.open.letGo(question, card, Promise.resolve());
      return;
    }
    const skipped = taken(QaController.skipQuestionAndGetNext(idOf(question)));
    if (await this.open.letGo(question, card, skipped)) {
      this.finish(idOf(question));
    }
  };

  readonly ask: SkipPress = async (question, card) => {
    const asked = taken(QaController.askToAnswer(this.given.userId, idOf(question)));
    if (await this.toAsk.letGo(question, card, asked)) {
      this.toAsk.settle(idOf(question));
    }
    // The answer also tells whether the member has asked enough for today.
    await this.toAsk.update();
  };

  readonly skipToAsk: SkipPress = async (question, card) => {
    await this.toAsk.letGo(question, card, Promise.resolve());
  };

  readonly comment = (question: QaQuestion): void => {
    const { other } = this.state;
    if (other) {
      this.comments.write(other, question);
    }
  };
}
