/*
 * Fits a strip of question cards to asking: each card has one button, which asks the question, and
 * a way to skip it. An empty list shows nothing, as no replacement is passed.
 */
import { memo } from "react";
import { Translation } from "../../../core/texts/Translation";
import type { QaQuestion } from "../../../model/questions";
import type { SkipPress } from "../QuestionDeck";
import { CardStrip } from "./CardStrip";

interface Props {
  /** Null while they load. */
  readonly questions: readonly QaQuestion[] | null;
  readonly onAskQuestion: SkipPress;
  readonly onSkipPress: SkipPress;
}

/**
 * Kept outside the component so that it stays the same function between renders, as the strip
 * requires.
 */
const askButton = () => [Translation.get("questions.ask_this_question_lowercase")];

/** Cards with questions that the member may ask another one to answer. */
export const AskCards = memo(function AskCards(props: Props) {
  const { questions, onAskQuestion, onSkipPress } = props;
  return (
    <CardStrip
      questions={questions}
      buttonsOf={askButton}
      skipText={Translation.get("questions.question_skip_lowercase")}
      onPress={(_, card) => onAskQuestion(card.item, card)}
      onSkip={(card) => onSkipPress(card.item, card)}
    />
  );
});
