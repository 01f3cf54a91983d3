/*
 * Puts together a card for one of the member's own answers: the question with a pencil, a row for
 * each possible answer, and the member's explanation in quotes if there is one.
 */
import { memo } from "react";
import { StyleSheet, Text, View } from "react-native";
import type { QaQuestion } from "../../../model/questions";
import { Card } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { AnsweredCardHead } from "./AnsweredCardHead";
import { AnsweredQuestionAnswerLine } from "./AnsweredQuestionAnswerLine";

const { color, font, spacing } = DefaultStyle;

/**
 * Answers are counted from 1. A number without a text draws no row, so a question with two answers
 * shows two.
 */
const NUMBERS = [1, 2, 3, 4];

interface Props {
  readonly answer: QaQuestion;
  readonly onEditPress: (answer: QaQuestion) => void;
}

/** A question with the member's own answer. */
export const YourAnsweredQuestionCard = memo(function YourAnsweredQuestionCard(props: Props) {
  const { answer, onEditPress } = props;
  // The explanation is turned into a boolean first: an empty string would otherwise itself become
  // a child of the card, outside a Text.
  return (
    <Card>
      <AnsweredCardHead
        question={answer}
        isPrivate={Boolean(answer.isPrivate)}
        onEditPress={() => onEditPress(answer)}
      />
      <View style={styles.answers}>
        {NUMBERS.map((number) => (
          <AnsweredQuestionAnswerLine key={number} answer={answer} index={number} />
        ))}
      </View>
      {!!answer.explanation && <Text style={styles.explanation}>{`"${answer.explanation}"`}</Text>}
    </Card>
  );
});

const styles = StyleSheet.create({
  answers: { marginTop: spacing.x2 },
  explanation: { ...font.body, marginTop: spacing.x2, fontStyle: "italic", color: color.body },
});
