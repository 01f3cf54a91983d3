/*
 * Handles the calls about match questions: listing, answering and skipping them, asking others to
 * answer, and comparing two members' answers. A member's answers live in a map from question id to
 * answer, which saveAnswer fills after checking the input. The requests between members and the
 * order of open questions are kept by world.questionRequests. Calls that answer or skip change
 * this state first and then build their reply from it. Private answers are filtered out before
 * anything about another member is counted or sent.
 */
import { pageOf } from "../answers/paging";
import { personRecord } from "../answers/people";
import { ownQuestionRecord, questionRecord, sharedQuestionRecord } from "../answers/questions";
import { ok } from "../answers/results";
import { type Methods, method } from "../api/method";
import { refuse } from "../api/refusal";
import { type Question, questions } from "../catalogue/questions";
import type { Account, GivenAnswer, Member } from "../world/members";
import { Questions } from "../world/Questions";
import type { World } from "../world/World";

/**
 * The highest importance that saveAnswer takes, so the range is the whole numbers from 0 to 4.
 */
const MANDATORY = 4;
const BEST_MATCHES = 10;
const ASK_DECK = 15;
/**
 * The page size for replies to answering or skipping an asked question, where the client sends no
 * paging of its own.
 */
const ASKED_PAGE = 25;

/**
 * An unknown id ends the call with 400, so callers can use the result without a check.
 */
const questionWithId = (id: number): Question =>
  Questions.withId(id) ?? refuse(400, "No such question");

/** The questions that somebody has answered, the latest first. */
function answered(member: Member, test: (answer: GivenAnswer, id: number) => boolean): Question[] {
  // A map yields its entries in the order in which their keys were first set. The spread makes a
  // copy, so reversing it leaves the member's own map alone. An answer whose question isn't in the
  // catalogue is skipped.
  return [...member.answers]
    .reverse()
    .flatMap(([id, answer]) => (test(answer, id) ? (Questions.withId(id) ?? []) : []));
}

const answerShape = {
  questionid: "number",
  answer: "number",
  accepted: "numbers",
  importance: "number",
  explanation: "text?",
  private: "number?",
} as const;

/**
 * The parameters of answerShape after reading: a field marked with a question mark there can be
 * null here. The two have to change together.
 */
interface SentAnswer {
  questionid: number;
  answer: number;
  accepted: number[];
  importance: number;
  explanation: string | null;
  private: number | null;
}

function saveAnswer(world: World, me: Account, sent: SentAnswer): void {
  const question = questionWithId(sent.questionid);
  // Choices are numbered from 1, so answer 1 is at index 0. An answer of 0 looks at index -1 and
  // 1.5 at index 0.5; both find nothing and count as no answer.
  const isAnswer = (answer: number) => question.answers[answer - 1] !== undefined;
  const isImportance = Number.isInteger(sent.importance) && sent.importance >= 0;
  // An empty accepted list passes, because every is true for an empty list.
  if (!isAnswer(sent.answer) || !sent.accepted.every(isAnswer)) {
    refuse(400, "No such answer");
  }
  if (!isImportance || sent.importance > MANDATORY) {
    refuse(400, "No such importance");
  }
  // Nothing is stored until all the checks have passed. A second answer to the same question
  // replaces the first, and the Set removes repeats, so [1, 1, 2] is kept as [1, 2].
  me.answers.set(question.id, {
    answer: sent.answer,
    accepted: [...new Set(sent.accepted)],
    importance: sent.importance,
    explanation: (sent.explanation ?? "").trim(),
    isPrivate: sent.private === 1,
  });
  // An answered question needs no more asking, so the requests for it are dropped, whichever call
  // the answer came through.
  world.questionRequests.ignore(me, question);
}

function nextQuestion(world: World, me: Account) {
  // With no open question next is undefined, and the reply then has success but no nextQuestion
  // field. The same goes for a member who is alone.
  const [next] = world.questionRequests.unanswered(me);
  return { success: true, ...(next && !me.isAlone ? { nextQuestion: questionRecord(next) } : {}) };
}

function askedQuestions(world: World, me: Account, start = 0, limit = ASKED_PAGE) {
  const asked = world.questionRequests.asked(me);
  // Somebody who asked three questions counts once here, while asked.length counts questions. Both
  // numbers cover the whole list and not just the page that is sent.
  const people = new Set(asked.flatMap(({ from }) => from));
  return {
    success: true,
    askedQuestionsCount: asked.length,
    askToAnswerFromUserCount: people.size,
    askToAnswerQuestions: pageOf(asked, start, limit).map(({ question, from }) => ({
      ...questionRecord(question),
      requestUsers: from.map((other) => personRecord(world, me, other)),
    })),
  };
}

export const questionMethods: Methods = {
  "qa.getUnansweredQuestionsWithFilter": method(
    { limit: "number", filter: "text?" },
    ({ world, me, params }) => {
      const open = me.isAlone ? [] : world.questionRequests.unanswered(me);
      // A null or empty filter lets every category through. With 40 open questions of which 6 are
      // in the category, totalCount is 40 and totalCountFiltered is 6.
      const fitting = open.filter(({ category }) => !params.filter || category === params.filter);
      return {
        questions: pageOf(fitting, 0, params.limit).map(questionRecord),
        totalCount: open.length,
        totalCountFiltered: fitting.length,
      };
    },
  ),

  "qa.answerQuestionAndGetNext": method(answerShape, ({ world, me, params }) => {
    // Saving comes first, so the next question is chosen with this answer already in place.
    saveAnswer(world, me, params);
    return nextQuestion(world, me);
  }),

  "qa.skipQuestionAndGetNext": method({ questionid: "number" }, ({ world, me, params }) => {
    world.questionRequests.skip(me, questionWithId(params.questionid));
    return nextQuestion(world, me);
  }),

  "qa.getAskedQuestions": method({ start: "number", limit: "number" }, ({ world, me, params }) =>
    askedQuestions(world, me, params.start, params.limit),
  ),

  "qa.answerAskedQuestion": method(answerShape, ({ world, me, params }) => {
    saveAnswer(world, me, params);
    return askedQuestions(world, me);
  }),

  "qa.skipAskedQuestion": method({ questionid: "number" }, ({ world, me, params }) => {
    // Drops the requests in the same way as saveAnswer, but stores no answer.
    world.questionRequests.ignore(me, questionWithId(params.questionid));
    return askedQuestions(world, me);
  }),

  "qa.markAsSeenAskToAnswer": method({}, () => ok),

  "qa.askToAnswer": method({ userid: "number", questionid: "number" }, ({ world, me, params }) => {
    const other = world.relations.reach(me, params.userid);
    const question = questionWithId(params.questionid);
    // The limit is tested before the question itself, so somebody who has reached it gets
    // limitReached even for a question that the other has already answered.
    if (world.questionRequests.hasAskedEnough(me, other)) {
      return { success: false, limitReached: true };
    }
    // Asking oneself, the helpdesk or somebody who has answered already gives success false
    // without limitReached, and no request is made.
    const canAsk = other !== me && !other.isHelpdesk && !other.answers.has(question.id);
    if (canAsk) {
      world.questionRequests.ask(me, other, question);
    }
    return { success: canAsk, limitReached: false };
  }),

  "qa.GetQuestionsToAskToUser": method({ userid: "number" }, ({ world, me, params }) => {
    const other = world.relations.reach(me, params.userid);
    const canAsk = other !== me && !other.isHelpdesk && world.relations.canMeet(me, other);
    const hasPassedAskLimit = world.questionRequests.hasAskedEnough(me, other);
    // The list stays empty if either flag stands in the way; the client can tell the reason from
    // the flags, which are sent as well.
    const open = canAsk && !hasPassedAskLimit ? world.questionRequests.toAsk(me, other) : [];
    return {
      canAsk,
      hasPassedAskLimit,
      askToAnswerQuestions: open.slice(0, ASK_DECK).map(questionRecord),
    };
  }),

  "qa.commentOnQuestion": method(
    { userid: "number", questionid: "number", comment: "text" },
    ({ world, me, params }) => {
      const other = world.relations.reach(me, params.userid);
      const question = questionWithId(params.questionid);
      const answer = other.answers.get(question.id);
      // A private answer is refused in the same words as a missing one, so the reply doesn't give
      // away that it exists.
      if (other === me || !answer || answer.isPrivate) {
        refuse(400, "There is no such answer");
      }
      world.gestures.commentAnswer(me, other, question, params.comment);
      return ok;
    },
  ),

  "qa.getQuestionForMe": method({ questionid: "number" }, ({ me, params }) => ({
    question: ownQuestionRecord(me, questionWithId(params.questionid)),
  })),

  "qa.getQuestionsForMeWithFilter": method(
    { start: "number", limit: "number", filter: "text?" },
    ({ me, params }) => {
      const { start, limit, filter } = params;
      // "public" drops the private answers and "private" keeps only those. Any other filter, or
      // none, shows both kinds, which is fine here as the answers are the caller's own.
      const isShown = ({ isPrivate }: GivenAnswer) =>
        (filter !== "public" || !isPrivate) && (filter !== "private" || isPrivate);
      const fitting = answered(me, isShown);
      return {
        questions: pageOf(fitting, start, limit).map((question) => ownQuestionRecord(me, question)),
        totalCount: me.answers.size,
        totalCountFiltered: fitting.length,
      };
    },
  ),

  "qa.getQuestionsForUserWithFilter": method(
    { userid: "number", start: "number", limit: "number", filter: "text?" },
    ({ world, me, params }) => {
      const other = world.relations.reach(me, params.userid);
      // Records that the caller has looked at this member's answers, after which the questions
      // answered by that member are offered to the caller first.
      world.questionRequests.noteReading(me, other);
      const { start, limit, filter } = params;
      const isMutual = (id: number) => me.answers.has(id) && other.answers.has(id);
      // Private answers are left out here, before any count is taken, so the totals below don't
      // include them either.
      const theirs = answered(other, ({ isPrivate }) => !isPrivate);
      const mutual = theirs.filter(({ id }) => isMutual(id));
      // If the other shows 10 answers and the caller has answered 4 of those questions, "mutual"
      // pages through 4 and every other filter through 10.
      const fitting = filter === "mutual" ? mutual : theirs;
      const mine = [...me.answers.keys()];
      // The counts come from the full lists, whatever the page. In notAnsweredQuestions a private
      // answer counts as not answered: 50 questions in the catalogue and 10 public answers give
      // 40.
      return {
        questions: pageOf(fitting, start, limit).map((question) =>
          sharedQuestionRecord(me, other, question, me),
        ),
        totalCount: theirs.length,
        totalCountFiltered: fitting.length,
        matchScore: Questions.matchScore(me, other),
        mutualCount: mutual.length,
        mutualCountFiltered: mutual.length,
        myTotalCount: mine.length,
        myTotalCountFiltered: filter === "mutual" ? mutual.length : mine.length,
        notAnsweredQuestions: questions.length - theirs.length,
      };
    },
  ),

  "qa.getHighestMatchPossible": method({}, ({ world, me }) => {
    // Members with a score of 0 are no match and are dropped. Equal scores are ordered by the
    // lower id, which keeps the order the same between calls: 80 for id 3 comes before 80 for id
    // 7.
    const best = world.discovery
      .candidates(me)
      .map((other) => ({ other, score: Questions.matchScore(me, other) }))
      .filter(({ score }) => score > 0)
      .sort((a, b) => b.score - a.score || a.other.id - b.other.id);
    // At most ten people are sent, but totalCount tells how many matched in all.
    return {
      score: Questions.highestPossibleScore(me),
      highestMatches: best
        .slice(0, BEST_MATCHES)
        .map(({ other }) => personRecord(world, me, other)),
      totalCount: best.length,
    };
  }),
};
