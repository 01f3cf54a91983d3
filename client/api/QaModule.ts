/*
 * Turns what the member does with questions into server calls and reads back lists of questions,
 * keeping no state of its own. Giving an answer and skipping a question each go through one
 * private helper, which takes the method's name and the type of what comes back. A stored answer
 * is also announced to the app, and the member's own profile is loaded anew. Where a call has an
 * `isTaken` check, that check reads from the server again to see whether the change is there.
 */
import { EventHandler } from "../core/EventHandler";
import { isSame } from "../core/isSame";
import { isSameText } from "../core/texts/isSameText";
import { type FieldType, listOf } from "../model/fieldTypes";
import {
  type GivenAnswer,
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
import { dropAfterMessage } from "./cache/dropAfterMessage";
import { orWhenUsedUp } from "./refusals";
import { UserModule } from "./UserModule";

/** Doesn't wait for the reload: the member is at the next question by then. */
function tellAnswered(given: GivenAnswer): void {
  EventHandler.emit("QUESTION_ANSWERED", given);
  // Nobody awaits this promise, so a failure has to be caught here, or it would be an unhandled
  // rejection. The answer itself still counts as given.
  UserModule.getSelf(true).catch((error) => {
    console.error("Could not read how many questions the member has answered", error);
  });
}

/** Questions that members answer, ask each other, and are matched by. */
export class QaModule extends BaseApiModule {
  // Questions that wait for the member

  /** `filter` is a category; null for all of them. */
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

  /**
   * A skip emits no QUESTION_ANSWERED and starts no reload, unlike an answer.
   */
  static skipQuestionAndGetNext(questionid: number) {
    return this.tell("qa.skipQuestionAndGetNext", QaSuccessNextQuestion, questionid);
  }

  /** The questions that others have asked the member to answer. */
  static getAskedQuestions(start: number, limit: number) {
    return this._api({
      method: "qa.getAskedQuestions",
      returns: QaAskedQuestions,
      types: { start: Number, limit: Number },
      params: { start, limit },
    });
  }

  /**
   * Comes back with asked questions instead of a next question, but is checked and announced like
   * any other answer.
   */
  static answerAskedQuestion(answer: GivenAnswer) {
    return this.answer("qa.answerAskedQuestion", QaAskedQuestions, answer);
  }

  static skipAskedQuestion(questionid: number) {
    return this.tell("qa.skipAskedQuestion", QaAskedQuestions, questionid);
  }

  static markAsSeenAskToAnswer() {
    return this._api({ method: "qa.markAsSeenAskToAnswer", returns: GenericApiSuccessResponse });
  }

  /**
   * `returns` differs by caller, while the fields sent, the check and the announcement are the
   * same for both.
   */
  private static answer<Returns extends FieldType>(
    method: string,
    returns: Returns,
    given: GivenAnswer,
  ) {
    // `private` is a reserved word in class code, so the value keeps the name `isPrivate` here and
    // gets the server's name only in `params`.
    const { questionid, answer, accepted, importance, explanation, isPrivate } = given;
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
      // Compares every field, since an earlier answer to the same question may differ in just one.
      // Both lists are copied before sorting, which leaves the caller's `accepted` in its order;
      // [3, 1] and [1, 3] count as equal. Without a question the first comparison fails and the
      // rest isn't reached. A missing `isPrivate` equals false, just as it is sent as 0.
      isTaken: async () => {
        const { question } = (await this.getQuestionForMe(questionid)) ?? {};
        return (
          question?.answer === answer &&
          isSame([...(question.accepted ?? [])].sort(), [...accepted].sort()) &&
          question.importance === importance &&
          isSameText(question.explanation, explanation) &&
          Boolean(question.isPrivate) === Boolean(isPrivate)
        );
      },
      onSuccess: async () => tellAnswered(given),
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
    // Also serves as the check in `answer`, which needs the member's stored answer with all its
    // fields.
    return this._api({
      method: "qa.getQuestionForMe",
      returns: QaGetQuestion,
      types: { questionid: Number },
      params: { questionid },
      isUrgent: true,
    });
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
    const attempt = this._api({
      method: "qa.commentOnQuestion",
      returns: GenericApiSuccessResponse,
      types: { userid: Number, questionid: Number, comment: String },
      params: { userid, questionid, comment },
      // The comment stands in the conversation of the two, and may begin it.
      onSuccess: () => dropAfterMessage(userid),
    });
    // A used-up daily limit gives the caller an answer with `success` false instead of an error.
    return orWhenUsedUp(
      attempt,
      "ERROR_MESSAGE_DAILYLIMIT",
      Object.assign(new GenericApiSuccessResponse(), { success: false }),
    );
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
      // The question counts as asked once it is gone from those that can still be asked: for
      // question 7, [3, 5] gives true and [3, 7] false. An empty list gives true as well. A
      // missing list gives undefined, which the comparison with true makes false.
      isTaken: async () => {
        const open = (await this.getQuestionsToAskToUser(userid))?.askToAnswerQuestions;
        return open?.every(({ questionId }) => questionId !== questionid) === true;
      },
    });
  }
}
