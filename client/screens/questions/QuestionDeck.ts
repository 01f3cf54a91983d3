import { useMemo } from "react";
import { useStateOf } from "../../core/usePresenter";
import type { QaQuestion } from "../../model/questions";
import type { CardEvent } from "../../ui/kit/CardListItem";
import { tellFailure } from "../common/tellFailure";
import { idOf, QuestionList } from "./QuestionList";

/** As many cards lie beside each other. */
const SHOWN = 15;
/** Further ones are held back: when a card goes, the next one is there at once. */
const HELD_BACK = 10;
export const DECK_SIZE = SHOWN + HELD_BACK;

/** The card of a question, as far as it can be moved. */
export type QuestionCard = Pick<CardEvent<QaQuestion>, "animateDelete" | "resetAnimateDelete">;

/** Told the number of the answer, or null for a question that has more than yes and no. */
export type AnswerPress = (question: QaQuestion, answer: number | null, card: QuestionCard) => void;
export type SkipPress = (question: QaQuestion, card: QuestionCard) => void;

/** Questions as cards, each of which leaves once the member has dealt with it. */
export class QuestionDeck<Answer> extends QuestionList<Answer> {
  private readonly settled = new Set<number>();
  /** Their cards are on the way out. */
  private readonly leaving = new Set<number>();

  constructor(
    name: string,
    ask: () => Promise<Answer | null>,
    questionsOf: (answer: Answer) => readonly QaQuestion[] | null,
  ) {
    super({
      name,
      ask,
      questionsOf: (answer) => this.withNew(questionsOf(answer) ?? []),
      pageSize: Number.POSITIVE_INFINITY,
    });
  }

  /** Nothing is held back any more. */
  get isLow(): boolean {
    return this.state.rows.length <= SHOWN;
  }

  /** How many cards there will be once those on the way out have gone. */
  get staying(): number {
    return this.state.rows.filter((question) => !this.leaving.has(idOf(question))).length;
  }

  /**
   * Lets a card go while the server is told why. When that fails the card comes back, and the member
   * hears of it. Answers whether it has worked.
   */
  async letGo(question: QaQuestion, card: QuestionCard, told: Promise<unknown>): Promise<boolean> {
    const questionId = idOf(question);
    let hasFailed = false;
    this.leaving.add(questionId);
    told.catch((error: unknown) => {
      hasFailed = true;
      card.resetAnimateDelete();
      console.error("Could not tell what the member does with a question", error);
      tellFailure(error);
    });
    await new Promise<void>((resolve) => card.animateDelete(() => resolve()));
    this.leaving.delete(questionId);
    if (!hasFailed) {
      this.remove(questionId, told);
    }
    return told.then(
      () => true,
      () => false,
    );
  }

  /**
   * For a question that is answered, here or elsewhere: it never comes back. Tells whether its card was
   * still here; one on its way out leaves by itself.
   */
  settle(questionId: number): boolean {
    this.settled.add(questionId);
    const isHere =
      !this.leaving.has(questionId) &&
      this.state.rows.some((question) => idOf(question) === questionId);
    if (isHere) {
      this.remove(questionId);
    }
    return isHere;
  }

  /** What lies there stays in its place: the member may be about to press. */
  private withNew(questions: readonly QaQuestion[]): readonly QaQuestion[] {
    const { rows } = this.state;
    const known = new Set([...this.settled, ...rows.map(idOf)]);
    return [...rows, ...questions.filter((question) => !known.has(idOf(question)))];
  }
}

/** The cards that lie beside each other; null until they are known. */
export function useCards(deck: QuestionDeck<unknown>): readonly QaQuestion[] | null {
  const { rows, isLoaded } = useStateOf(deck);
  return useMemo(() => (isLoaded ? rows.slice(0, SHOWN) : null), [rows, isLoaded]);
}
