/*
 * Draws one row of an answered question: a mark and the text of the answer with the given number.
 * The number is compared with the member's own answer and with the accepted ones, and the result
 * picks the picture, its size and colour, and the words for a screen reader.
 */
import { Image, type ImageStyle, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import type { QaQuestion } from "../../../model/questions";
import { QuestionResources } from "../../../ui/images/QuestionResources";
import DefaultStyle from "../../../ui/theme";

const { color, font, spacing } = DefaultStyle;

/**
 * All marks are centred in a square of this size, so texts start at the same place beside an 18
 * wide check and a 12 wide cross.
 */
const MARK_ROOM = 24;
const FADED = 0.38;

interface Props {
  readonly answer: QaQuestion;
  /** The number of the answer on this line. */
  readonly index: number;
}

/**
 * One of the possible answers, marked as the member's own, as one that they accept, or as one that
 * they don't.
 */
export function AnsweredQuestionAnswerLine({ answer: question, index }: Props) {
  const text = question.answers?.[index];
  // A number without a text gives no row, so a caller may ask for more numbers than the question
  // has answers.
  if (!text) {
    return null;
  }
  const { check, cross } = QuestionResources.images;
  const isOwn = index === question.answer;
  // The own answer gets the check even if the accepted list lacks it. With answer 2 and accepted
  // [1], rows 1 and 2 show a check and row 3 a cross.
  const isAccepted = isOwn || (question.accepted ?? []).includes(index);
  // The own answer is tested first because it also counts as accepted. The last case has no name,
  // which keeps its cross from being announced.
  const [mark, name]: [ImageStyle, string?] = isOwn
    ? [styles.ownMark, "your_response"]
    : isAccepted
      ? [styles.acceptedMark, "answers_you_would_accept"]
      : [styles.otherMark];
  return (
    <View style={styles.line}>
      <View style={styles.markRoom}>
        <Image
          accessible={name !== undefined}
          accessibilityLabel={name && Translation.get(`questions.${name}`)}
          source={isAccepted ? check() : cross()}
          style={mark}
        />
      </View>
      <Text style={[styles.text, isOwn && styles.ownText]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: "row", alignItems: "center", gap: spacing.x1 },
  markRoom: {
    width: MARK_ROOM,
    height: MARK_ROOM,
    alignItems: "center",
    justifyContent: "center",
  },
  ownMark: { width: 18, height: 18, tintColor: color.questionsMyAnswer },
  acceptedMark: { width: 18, height: 18, opacity: FADED },
  otherMark: { width: 12, height: 12, tintColor: color.questionsUnacceptedAnswer },
  text: { ...font.body, flex: 1, color: color.body, opacity: FADED },
  ownText: { color: color.questionsMyAnswer, opacity: 1 },
});
