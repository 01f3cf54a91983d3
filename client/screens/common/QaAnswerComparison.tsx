/*
 * Puts the answers of two members below each other, `other` first and `me` second, each with an
 * avatar and an optional explanation. The question holds the keys of both choices, and the texts
 * are looked up in its `answers`. Only the second row can change colour: `colorOf` checks the
 * choice of `me` against the answers that the question lists as accepted.
 */
import { StyleSheet, Text, View } from "react-native";
import type { Person, User } from "../../model/members";
import type { QaQuestion } from "../../model/questions";
import { UserAvatar } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";

const { color, mixin, spacing } = DefaultStyle;

const AVATAR = 32;

interface Props {
  /** The member whose answer is `myAnswer`. */
  readonly me: User | Person | null;
  /** The member whose answer is `answer`. */
  readonly other: User | Person | null;
  readonly answer: QaQuestion;
}

interface RowProps {
  readonly user: User | Person | null;
  readonly text: string | undefined;
  readonly textColor: string;
  readonly explanation: string | null;
}

function Row({ user, text, textColor, explanation }: RowProps) {
  // Without a user or a first name the group has no label. A null or empty explanation adds no
  // second line, and any other is put in quotation marks.
  return (
    <View role="group" aria-label={user?.firstName ?? undefined} style={styles.row}>
      <UserAvatar user={user} imageStyle={styles.avatar} />
      <View style={styles.words}>
        <Text style={[styles.text, { color: textColor }]}>{text}</Text>
        {!!explanation && (
          <Text style={[styles.text, styles.explanation]}>{`"${explanation}"`}</Text>
        )}
      </View>
    </View>
  );
}

const NEUTRAL = mixin.color(color.black, 0.54);

/** No answer is marked as wrong while it isn't known which ones `other` accepts. */
function colorOf({ accepted, myAnswer }: QaQuestion): string {
  // An empty list passes this check, unlike null: then no answer is accepted and the second row is
  // marked.
  if (!accepted) {
    return NEUTRAL;
  }
  // With `accepted` [1, 3] a `myAnswer` of 3 gets the colour of an accepted answer, with [1] the
  // other one. A `myAnswer` of null counts as not accepted.
  const isAccepted = myAnswer !== null && accepted.includes(myAnswer);
  return isAccepted ? color.questionsMyAnswer : color.questionsUnacceptedAnswer;
}

/**
 * The answers of two members to a question. The colour of the second shows if `other` accepts it.
 */
export function QaAnswerComparison({ me, other, answer: question }: Props) {
  // The prop is renamed to `question` because the question has a field `answer` of its own, the
  // key of what `other` chose.
  const { answers, answer, explanation, myAnswer, myExplanation } = question;
  return (
    <View style={styles.rows}>
      <Row
        user={other}
        text={answers?.[answer ?? ""]}
        textColor={NEUTRAL}
        explanation={explanation}
      />
      <Row
        user={me}
        text={answers?.[myAnswer ?? ""]}
        textColor={colorOf(question)}
        explanation={myExplanation}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { gap: spacing.x1 },
  row: { flexDirection: "row", alignItems: "center", gap: spacing.x1 },
  avatar: { width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2 },
  words: { flex: 1 },
  text: { fontSize: 14 },
  explanation: { fontStyle: "italic", color: NEUTRAL },
});
