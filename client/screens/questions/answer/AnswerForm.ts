import { QaQuestionImportance } from "../../../core/QaQuestionImportance";
import type { QaQuestion } from "../../../model/questions";

const { IRRELEVANT } = QaQuestionImportance;

/** What the member has filled in about a question so far. */
export interface AnswerForm {
  /** Counted from 1; null or 0 until they have chosen one. */
  readonly answer: number | null;
  /** The numbers of the answers that the member would accept from others. */
  readonly accepted: readonly number[];
  /** A `QaQuestionImportance`; null until they have chosen one. */
  readonly importance: number | null;
  readonly explanation: string;
  readonly isPrivate: boolean;
}

/** The numbers of a question's answers in rising order, however the server sends them. */
export const numbersOf = ({ answers }: QaQuestion): number[] =>
  Object.keys(answers ?? {})
    .map(Number)
    .sort((a, b) => a - b);

export const acceptsAll = (question: QaQuestion, accepted: readonly number[]): boolean =>
  numbersOf(question).every((number) => accepted.includes(number));

/** The importance that fits the accepted answers. If all are accepted, none matters. */
function weigh(
  question: QaQuestion,
  accepted: readonly number[],
  importance: number | null,
): number | null {
  if (accepted.length > 0 && acceptsAll(question, accepted)) {
    return IRRELEVANT;
  }
  return importance === IRRELEVANT ? null : importance;
}

/** The form as it opens, also for a question that was answered before. */
export function formOf(question: QaQuestion): AnswerForm {
  const accepted = question.accepted ?? [];
  // For a question without an answer the server tells an importance that nobody has chosen.
  const importance = accepted.length > 0 ? question.importance : null;
  return {
    answer: question.answer,
    accepted,
    importance: weigh(question, accepted, importance),
    explanation: question.explanation ?? "",
    isPrivate: Boolean(question.isPrivate),
  };
}

/** Accepts one more answer, or one less. */
export function toggleAccepted(
  question: QaQuestion,
  { accepted: before, importance }: AnswerForm,
  number: number,
): Pick<AnswerForm, "accepted" | "importance"> {
  const accepted = before.includes(number)
    ? before.filter((each) => each !== number)
    : [...before, number];
  return { accepted, importance: weigh(question, accepted, importance) };
}

/** Accepts any answer, or none yet. */
export const toggleAll = (
  question: QaQuestion,
  { accepted }: AnswerForm,
): Pick<AnswerForm, "accepted" | "importance"> =>
  acceptsAll(question, accepted)
    ? { accepted: [], importance: null }
    : { accepted: numbersOf(question), importance: IRRELEVANT };

export const isComplete = ({ answer, accepted, importance }: AnswerForm): boolean =>
  Boolean(answer) && accepted.length > 0 && importance !== null;
