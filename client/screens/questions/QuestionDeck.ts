import { useMemo } from "react";
import { useStateOf } from "../../core/usePresenter";
import type { QaQuestion } from "../../model/questions";
import type { CardEvent } from "../../ui/kit/CardListItem";
import { tellFailure } from "../common/tellFailure";
import { idOf, QuestionList } from "./QuestionList";

/** How many cards lie beside each other. */
const SHOWN = 15;
/** How many further questions are loaded: when a card goes, the next one is there at once. */
const HELD_BACK = 10;
export const DECK_SIZE = SHOWN + HELD_BACK;

/** What moves the card of a question out, and back again. */
export type QuestionCard = Pick<CardEvent<QaQuestion>, "animateDelete" | "resetAnimateDelete">;

/** `answer` is the number of the answer, or null for a question that needs more than yes or no. */
export type AnswerPress = (question: QaQuestion, answer: number | null, card: QuestionCard) => void;
export type SkipPress = (question: QaQuestion, card: QuestionCard) => void;

/** Questions on cards. A card leaves once the member has dealt with it. */
export class QuestionDeck<Answer> extends QuestionList<Answer> {
  private readonly settled = new Set<number>();
  /** The questions whose cards are moving out. */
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

  /** Whether no further questions are loaded than are shown. */
  get isLow(): boolean {
    return this.state.rows.length <= SHOWN;
  }

  /** How many cards there will be once those that are moving out have gone. */
  get staying(): number {
    return this.state.rows.filter((question) => !this.leaving.has(idOf(question))).length;
  }

  /**
   * Moves a card out while `told`, the call to the server, is under way. If that fails, the card
   * comes back, and the member hears of it. Returns whether it has worked.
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
   * Called for a question that was answered, here or on another page: it never comes back into the
   * deck. Returns whether its card was still here; one that is moving out leaves by itself.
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

  /**
   * Adds new questions behind the cards that are there. These stay in their places: the member may
   * be about to press one.
   */
  private withNew(questions: readonly QaQuestion[]): readonly QaQuestion[] {
    const { rows } = this.state;
    const known = new Set([...this.settled, ...rows.map(idOf)]);
    return [...rows, ...questions.filter((question) => !known.has(idOf(question)))];
  }
}

/** The questions on the cards that are shown; null until they are loaded. */
export function useCards(deck: QuestionDeck<unknown>): readonly QaQuestion[] | null {
  const { rows, isLoaded } = useStateOf(deck);
  return useMemo(() => (isLoaded ? rows.slice(0, SHOWN) : null), [rows, isLoaded]);
}
