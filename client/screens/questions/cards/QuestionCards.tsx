import { memo } from "react";
import { Translation } from "../../../core/texts/Translation";
import type { QaQuestion } from "../../../model/questions";
import type { AnswerPress, SkipPress } from "../QuestionDeck";
import { CardStrip } from "./CardStrip";
import { NoQuestions } from "./NoQuestions";

/** The numbers under which the server knows the answers on the two buttons, "No" and "Yes". */
const NO_AND_YES = [2, 1] as const;

interface Props {
  /** Null while they load. */
  readonly questions: readonly QaQuestion[] | null;
  readonly onAnswerPress: AnswerPress;
  readonly onSkipPress: SkipPress;
}

export const answerButtons = ({ isYesNo }: QaQuestion): string[] =>
  (isYesNo ? ["no", "yes"] : ["answer"]).map((answer) =>
    Translation.get(`questions.question_${answer}_lowercase`),
  );

export const answerOf = ({ isYesNo }: QaQuestion, button: number): number | null =>
  isYesNo ? (NO_AND_YES[button] ?? null) : null;

/** Cards with questions that the member hasn't answered yet. */
export const QuestionCards = memo(function QuestionCards(props: Props) {
  const { questions, onAnswerPress, onSkipPress } = props;
  return (
    <CardStrip
      questions={questions}
      buttonsOf={answerButtons}
      skipText={Translation.get("questions.question_skip_lowercase")}
      onPress={(button, card) => onAnswerPress(card.item, answerOf(card.item, button), card)}
      onSkip={(card) => onSkipPress(card.item, card)}
      empty={<NoQuestions text={Translation.get("questions.no_questions_category")} />}
    />
  );
});
