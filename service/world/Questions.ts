import {
  type Question,
  type QuestionCategory,
  questionCategories,
  questions,
} from "../catalogue/questions";
import type { GivenAnswer, Member } from "./members";

const questionsById = new Map(questions.map((question) => [question.id, question]));

/** How often, in percent, the two answer their common questions as the other hopes. */
function score(me: Member, other: Member, category: QuestionCategory | null = null): number {
  let accepted = 0;
  const common = commonQuestions(me, other).filter(
    (question) => category === null || question.category === category,
  );
  for (const { id } of common) {
    const mine = me.answers.get(id) as GivenAnswer;
    const theirs = other.answers.get(id) as GivenAnswer;
    if (mine.accepted.includes(theirs.answer)) {
      accepted++;
    }
    if (theirs.accepted.includes(mine.answer)) {
      accepted++;
    }
  }
  return common.length === 0 ? 0 : Math.round((accepted / (2 * common.length)) * 100);
}

function commonQuestions(me: Member, other: Member): Question[] {
  return questions.filter(({ id }) => me.answers.has(id) && other.answers.has(id));
}

/**
 * The highest match in percent that is possible with so many answers: the more, the surer it is.
 */
const certainty = (answers: number) => (answers / (answers + 1)) * 100;

/** The answers of members to the questions, and how well two of them match. */
export const Questions = {
  withId: (id: number): Question | null => questionsById.get(id) ?? null,

  /** A few common answers say little, so the score stays below what their number allows. */
  matchScore(me: Member, other: Member): number {
    return Math.floor((score(me, other) * certainty(commonQuestions(me, other).length)) / 100);
  },

  common: commonQuestions,

  /** The match in percent for each category. */
  scores(me: Member, other: Member): Record<string, number> {
    return Object.fromEntries(
      questionCategories.map((category) => [category, score(me, other, category)]),
    );
  },

  highestPossibleScore: (me: Member): number => Math.floor(certainty(me.answers.size)),
};
