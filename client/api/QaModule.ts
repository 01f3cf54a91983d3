import { type FieldType, listOf } from "../model/fieldTypes";
import {
  QaAskedQuestions,
  QaAskToAnswer,
  QaGetQuestion,
  QaHighestMatchPossible,
  QaQuestionsForMeWithFilter,
  QaQuestionsForUserWithFilter,
  QaQuestionsToAskToUser,
  QaSuccessNextQuestion,
  QaUnansweredQuestionsWithFilter,
} from "../model/questions";
import { GenericApiSuccessResponse } from "../model/results";
import { BaseApiModule } from "./BaseApiModule";
import { UserModule } from "./UserModule";

/** What the member says about a question. Answers are told by their numbers. */
export interface GivenAnswer {
  readonly questionid: number;
  readonly answer: number;
  /** Those that would please. */
  readonly accepted: number[];
  /** A `QaQuestionImportance`. */
  readonly importance: number;
  readonly explanation: string;
  /** As in `QaQuestion`, or a flag. */
  readonly isPrivate: boolean | number | null;
}

/** Questions that members answer, ask each other, and are matched by. */
export class QaModule extends BaseApiModule {
  // Questions that wait for the member

  /** `filter`: a category; all of them without. */
  static getUnansweredQuestionsWithFilter(limit: number, filter: string | null) {
    return this._api({
      method: "qa.getUnansweredQuestionsWithFilter",
      returns: QaUnansweredQuestionsWithFilter,
      types: { limit: Number, filter: String },
      params: { limit, filter },
    });
  }

  /** Also changes an earlier answer. */
  static answerQuestionAndGetNext(answer: GivenAnswer) {
    return this.answer("qa.answerQuestionAndGetNext", QaSuccessNextQuestion, answer);
  }

  static skipQuestionAndGetNext(questionid: number) {
    return this.tell("qa.skipQuestionAndGetNext", QaSuccessNextQuestion, questionid);
  }

  /** Those that other members have asked the member to answer. */
  static getAskedQuestions(start: number, limit: number) {
    return this._api({
      method: "qa.getAskedQuestions",
      returns: QaAskedQuestions,
      types: { start: Number, limit: Number },
      params: { start, limit },
    });
  }

  static answerAskedQuestion(answer: GivenAnswer) {
    return this.answer("qa.answerAskedQuestion", QaAskedQuestions, answer);
  }

  static skipAskedQuestion(questionid: number) {
    return this.tell("qa.skipAskedQuestion", QaAskedQuestions, questionid);
  }

  static markAsSeenAskToAnswer() {
    return this._api({ method: "qa.markAsSeenAskToAnswer", returns: GenericApiSuccessResponse });
  }

  private static answer<Returns extends FieldType>(
    method: string,
    returns: Returns,
    { questionid, answer, accepted, importance, explanation, isPrivate }: GivenAnswer,
  ) {
    return this._api({
      method,
      returns,
      types: {
        questionid: Number,
        answer: Number,
        accepted: listOf(Number),
        importance: Number,
        explanation: String,
        private: Number,
      },
      params: {
        questionid,
        answer,
        accepted,
        importance,
        explanation,
        private: isPrivate ? 1 : 0,
      },
      onSuccess: () => UserModule.getSelf(true),
    });
  }

  private static tell<Returns extends FieldType>(
    method: string,
    returns: Returns,
    questionid: number,
  ) {
    return this._api({ method, returns, types: { questionid: Number }, params: { questionid } });
  }

  // The member's answers

  static getQuestionForMe(questionid: number) {
    return this.tell("qa.getQuestionForMe", QaGetQuestion, questionid);
  }

  static getQuestionsForMeWithFilter(start: number, limit: number, filter: string | null) {
    return this._api({
      method: "qa.getQuestionsForMeWithFilter",
      returns: QaQuestionsForMeWithFilter,
      types: { start: Number, limit: Number, filter: String },
      params: { start, limit, filter },
    });
  }

  /** How well the member could match anybody, by their answers so far. */
  static getHighestMatchPossible() {
    return this._api({ method: "qa.getHighestMatchPossible", returns: QaHighestMatchPossible });
  }

  // Another member

  /** Their answers beside the signed-in member's own. */
  static getQuestionsForUserWithFilter(
    userid: number,
    start: number,
    limit: number,
    filter: string | null,
  ) {
    return this._api({
      method: "qa.getQuestionsForUserWithFilter",
      returns: QaQuestionsForUserWithFilter,
      types: { userid: Number, start: Number, limit: Number, filter: String },
      params: { userid, start, limit, filter },
    });
  }

  static commentOnQuestion(userid: number, questionid: number, comment: string) {
    return this._api({
      method: "qa.commentOnQuestion",
      returns: GenericApiSuccessResponse,
      types: { userid: Number, questionid: Number, comment: String },
      params: { userid, questionid, comment },
    });
  }

  static getQuestionsToAskToUser(userid: number) {
    return this._api({
      method: "qa.GetQuestionsToAskToUser",
      returns: QaQuestionsToAskToUser,
      types: { userid: Number },
      params: { userid },
    });
  }

  static askToAnswer(userid: number, questionid: number) {
    return this._api({
      method: "qa.askToAnswer",
      returns: QaAskToAnswer,
      types: { userid: Number, questionid: Number },
      params: { userid, questionid },
    });
  }
}
