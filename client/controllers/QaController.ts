/*
 * Hands most calls straight to the question module, separately for the member's own questions and
 * those of others. Two methods do more: setSearchFilterToSeeMoreMatches rewrites the order of the
 * stored search filter, and commentOnQuestion asks a rule before it sends anything. No state is
 * kept between calls.
 */
import { PersonModule } from "../api/PersonModule";
import { QaModule } from "../api/QaModule";
import { SearchFilterModule } from "../api/SearchFilterModule";
import type { GivenAnswer } from "../model/questions";
import { GenericApiSuccessResponse } from "../model/results";
import { RuleEngine, type RuleResult } from "../rules/RuleEngine";
import { RuleId } from "../rules/RuleId";
import { succeeded } from "./succeeded";

const BY_MATCH = "matchscore";

/** Questions that members answer, ask each other, and are matched by. */
export class QaController {
  // The member's own

  static getQuestionForMe(questionId: number) {
    return QaModule.getQuestionForMe(questionId);
  }

  static getUnansweredQuestionsWithFilter(limit: number, filter: string | null) {
    return QaModule.getUnansweredQuestionsWithFilter(limit, filter);
  }

  static getAskedQuestions(start: number, limit: number) {
    return QaModule.getAskedQuestions(start, limit);
  }

  static getQuestionsForMeWithFilter(start: number, limit: number, filter: string | null) {
    return QaModule.getQuestionsForMeWithFilter(start, limit, filter);
  }

  static getHighestMatchPossible() {
    return QaModule.getHighestMatchPossible();
  }

  /** Also changes an earlier answer. Once the server has taken it, the answers are counted anew. */
  static answerQuestionAndGetNext(answer: GivenAnswer) {
    return QaModule.answerQuestionAndGetNext(answer);
  }

  static skipQuestionAndGetNext(questionId: number) {
    return QaModule.skipQuestionAndGetNext(questionId);
  }

  static skipAskedQuestion(questionId: number) {
    return QaModule.skipAskedQuestion(questionId);
  }

  /** Has the search show those first who match the member best. */
  static async setSearchFilterToSeeMoreMatches(): Promise<boolean> {
    const filter = await SearchFilterModule.get();
    if (!filter) {
      return false;
    }
    // No filter at all answers false, but a filter without an order throws, so callers have to
    // expect a rejection too.
    if (!filter.orderBy) {
      throw new Error("The search can't be put in order");
    }
    // Order and filter are cloned, so the object that `get` returned keeps its old order even if
    // saving fails. The list is replaced and not extended: whatever was selected before,
    // "matchscore" is the only entry afterwards.
    const orderBy = Object.assign(filter.orderBy.clone(), { selectedOptions: [BY_MATCH] });
    return succeeded(SearchFilterModule.set(Object.assign(filter.clone(), { orderBy })));
  }

  // Another member's

  static getPerson(userId: number) {
    return PersonModule.get(userId);
  }

  static getQuestionsForUserWithFilter(
    userId: number,
    start: number,
    limit: number,
    filter: string | null,
  ) {
    return QaModule.getQuestionsForUserWithFilter(userId, start, limit, filter);
  }

  static getQuestionsToAskToUser(userId: number) {
    return QaModule.getQuestionsToAskToUser(userId);
  }

  static askToAnswer(userId: number, questionId: number) {
    return QaModule.askToAnswer(userId, questionId);
  }

  /** Leads the member to what has to come before a comment. */
  static canComment(userId: number): Promise<RuleResult> {
    // Returns the engine's own result, which is not always a boolean; compare it with true.
    return RuleEngine.enforceRule(userId, RuleId.ID_PROFILE_QACOMMENT);
  }

  static async commentOnQuestion(userId: number, questionId: number, comment: string) {
    // Asked here again, even if the screen has called canComment already. Any result other than
    // true stops the comment, including truthy ones.
    if ((await QaController.canComment(userId)) !== true) {
      // A refusal has the form of an unsuccessful server answer, so callers handle both in one
      // way.
      return Object.assign(new GenericApiSuccessResponse(), { success: false });
    }
    return QaModule.commentOnQuestion(userId, questionId, comment);
  }
}
