import type { Question } from "../catalogue/questions";
import type * as Records from "../records";
import type { GivenAnswer, Member } from "../world/members";

/** A question with nobody's answer in it. */
export function questionRecord(question: Question): Records.QaQuestion {
  return {
    questionId: question.id,
    question: question.text,
    category: question.category,
    isYesNo: question.isYesNo,
    answers: Object.fromEntries(question.answers.map((text, index) => [`${index + 1}`, text])),
  };
}

const answerRecord = (given: GivenAnswer | undefined): Records.QaQuestion => ({
  accepted: given?.accepted ?? [],
  ...(given && {
    answer: given.answer,
    importance: given.importance,
    explanation: given.explanation,
    isPrivate: given.isPrivate ? 1 : 0,
  }),
});

/** A question with the member's own answer, if there is one. */
export const ownQuestionRecord = (me: Member, question: Question): Records.QaQuestion => ({
  ...questionRecord(question),
  ...answerRecord(me.answers.get(question.id)),
});

/**
 * A question as another member answered it, with the answer of `me` beside it, unless that is
 * private and somebody else reads it.
 */
export function sharedQuestionRecord(
  me: Member,
  other: Member,
  question: Question,
  reader: Member,
): Records.QaQuestion {
  const mine = me.answers.get(question.id);
  const isShown = reader === me || !mine?.isPrivate;
  return {
    ...ownQuestionRecord(other, question),
    ...(mine &&
      isShown && {
        myAnswer: mine.answer,
        myAccepted: mine.accepted,
        myImportance: mine.importance,
        myExplanation: mine.explanation,
        myPrivate: mine.isPrivate ? 1 : 0,
      }),
  };
}
