/*
 * Shows another member's answer in one of two forms, chosen by whether the member has answered the
 * same question. Before that, the whole card is one button that leads to answering. Afterwards it
 * compares both answers and offers a pencil to change the own one and a button to comment.
 */
import { memo } from "react";
import { ActivityIndicator, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import type { Person, User } from "../../../model/members";
import type { QaQuestion } from "../../../model/questions";
import { Card, TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { QaAnswerComparison } from "../../common/QaAnswerComparison";
import { AnsweredCardHead } from "./AnsweredCardHead";

const { color, font, spacing } = DefaultStyle;

interface Props {
  readonly me: User;
  readonly other: Person;
  /** The other member's answer, with the member's own beside it. */
  readonly answer: QaQuestion;
  readonly isCommentOnWay: boolean;
  /**
   * Gets the answer as an argument, so one function can serve all cards of a list. If it stays the
   * same between renders, memo can skip the cards whose other props haven't changed either.
   */
  readonly onAnswerPress: (answer: QaQuestion) => void;
  readonly onCommentPress: (answer: QaQuestion) => void;
}

/** Another member's answer. It shows once the member has answered the question, too. */
export const TheirAnsweredQuestionCard = memo(function TheirAnsweredQuestionCard(props: Props) {
  const { me, other, answer, isCommentOnWay, onAnswerPress, onCommentPress } = props;
  const { get } = Translation;
  // Used for the first answer as well as for a change, so the caller receives the same call in
  // both cases.
  const edit = () => onAnswerPress(answer);
  // Null and 0 both count as not answered.
  if (!answer.myAnswer) {
    // The head gets no edit function here and so draws no pencil, which would be a button within a
    // button. It isn't private, as there is no own answer to hide yet.
    return (
      <TouchableOpacity
        accessibilityLabel={`${get("questions.answer_question")}: ${answer.question}`}
        onPress={edit}
        style={styles.whole}
      >
        <Card>
          <AnsweredCardHead question={answer} isPrivate={false} />
          <View style={[styles.action, styles.answer]}>
            <Text style={styles.actionText}>{get("questions.question_answer")}</Text>
          </View>
        </Card>
      </TouchableOpacity>
    );
  }
  // Privacy here comes from myPrivate, which belongs to the member's own answer beside the
  // other's.
  return (
    <Card>
      <AnsweredCardHead
        question={answer}
        isPrivate={Boolean(answer.myPrivate)}
        onEditPress={edit}
      />
      <View style={styles.comparison}>
        <QaAnswerComparison me={me} other={other} answer={answer} />
      </View>
      <TouchableOpacity
        accessibilityLabel={get("questions.COMMENT")}
        aria-busy={isCommentOnWay}
        onPress={() => onCommentPress(answer)}
        style={styles.action}
      >
        {/* The text keeps its room: without it the cards below would move. */}
        <Text style={[styles.actionText, isCommentOnWay && styles.replaced]}>
          {get("questions.COMMENT")}
        </Text>
        {isCommentOnWay && (
          <ActivityIndicator size="small" color={color.brand} style={StyleSheet.absoluteFill} />
        )}
      </TouchableOpacity>
    </Card>
  );
});

/**
 * The hidden text is made transparent rather than removed, so the button keeps its size and the
 * spinner can fill that same area.
 */
const styles = StyleSheet.create({
  whole: { flex: 1 },
  comparison: { marginTop: spacing.x2 },
  action: { alignSelf: "flex-end", marginTop: spacing.x1 },
  answer: { marginTop: spacing.x2 },
  replaced: { opacity: 0 },
  actionText: { ...font.bodyMedium, color: color.brand },
});
