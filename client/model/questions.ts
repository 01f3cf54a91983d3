import { enumeration } from "./BaseEnum";
import { record } from "./BaseModel";
import { listOf, mapOf, type ValueOf } from "./fieldTypes";
import { Person } from "./members";

export const QaQuestionCategory = enumeration("QaQuestionCategory", [
  "SEX",
  "DATING",
  "LIFESTYLE",
  "ETHICS",
  "RELIGION",
]);
export type QaQuestionCategory = ValueOf<typeof QaQuestionCategory>;

export class QaQuestion extends record("QaQuestion", () => ({
  questionId: Number,
  question: String,
  /** A `QaQuestionCategory`, or a text that is shown as `LIFESTYLE`. */
  category: String,
  isYesNo: Boolean,
  /** By their numbers, "1" to "4". */
  answers: mapOf(String),
  /** Number of the answer given; whose it is depends on the call. */
  answer: Number,
  /** Numbers of the answers that would please. */
  accepted: listOf(Number),
  /** A `QaQuestionImportance`. */
  importance: Number,
  explanation: String,
  /** 1 or 0. */
  isPrivate: Number,
  /** The signed-in member's own, beside the answer of another. */
  myAnswer: Number,
  myAccepted: listOf(Number),
  myImportance: Number,
  myExplanation: String,
  /** 1 or 0. */
  myPrivate: Number,
  /** The members who have asked for the answer. */
  requestUsers: listOf(Person),
})) {}

export class QaSettingsValueText extends record("QaSettingsValueText", () => ({
  /** Sent as the filter. */
  value: String,
  /** The label. */
  text: String,
})) {}

export class QaSettingsFilters extends record("QaSettingsFilters", () => ({
  forMe: listOf(QaSettingsValueText),
  forTheir: listOf(QaSettingsValueText),
})) {}

export class QaAskedQuestions extends record("QaAskedQuestions", () => ({
  askedQuestionsCount: Number,
  askToAnswerQuestions: listOf(QaQuestion),
  askToAnswerFromUserCount: Number,
  success: Boolean,
})) {}

export class QaAskToAnswer extends record("QaAskToAnswer", () => ({
  success: Boolean,
  limitReached: Boolean,
})) {}

export class QaGetQuestion extends record("QaGetQuestion", () => ({
  question: QaQuestion,
})) {}

export class QaHighestMatchPossible extends record("QaHighestMatchPossible", () => ({
  /** Percent. */
  score: Number,
  highestMatches: listOf(Person),
  totalCount: Number,
})) {}

export class QaQuestionsForMeWithFilter extends record("QaQuestionsForMeWithFilter", () => ({
  questions: listOf(QaQuestion),
  totalCount: Number,
  totalCountFiltered: Number,
})) {}

export class QaQuestionsForUserWithFilter extends record("QaQuestionsForUserWithFilter", () => ({
  questions: listOf(QaQuestion),
  totalCount: Number,
  totalCountFiltered: Number,
  matchScore: Number,
  mutualCount: Number,
  mutualCountFiltered: Number,
  notAnsweredQuestions: Number,
  myTotalCount: Number,
  myTotalCountFiltered: Number,
})) {}

export class QaQuestionsToAskToUser extends record("QaQuestionsToAskToUser", () => ({
  hasPassedAskLimit: Boolean,
  canAsk: Boolean,
  askToAnswerQuestions: listOf(QaQuestion),
})) {}

export class QaSuccessNextQuestion extends record("QaSuccessNextQuestion", () => ({
  success: Boolean,
  nextQuestion: QaQuestion,
})) {}

export class QaUnansweredQuestionsWithFilter extends record(
  "QaUnansweredQuestionsWithFilter",
  () => ({
    questions: listOf(QaQuestion),
    totalCount: Number,
    totalCountFiltered: Number,
  }),
) {}

/** What the member says about a question. Answers are told by their numbers. */
export interface GivenAnswer {
  readonly questionid: number;
  readonly answer: number;
  /** The answers of others that would please the member. */
  readonly accepted: number[];
  /** A `QaQuestionImportance`. */
  readonly importance: number;
  readonly explanation: string;
  /** 1 and true for yes. */
  readonly isPrivate: boolean | number | null;
}
