import { StyleSheet, Text, View } from "react-native";
import type { Person, User } from "../../model/members";
import type { QaQuestion } from "../../model/questions";
import { UserAvatar } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";

const { color, mixin, spacing } = DefaultStyle;

const AVATAR = 32;

interface Props {
  /** Whose answer is `myAnswer`. */
  readonly me: User | Person | null;
  /** Whose answer is `answer`. */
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
  return (
    <View style={styles.row}>
      <UserAvatar user={user} imageStyle={styles.avatar} />
      <View style={styles.words}>
        <Text style={[styles.text, { color: textColor }]}>{text}</Text>
        {explanation && <Text style={[styles.text, styles.explanation]}>{`"${explanation}"`}</Text>}
      </View>
    </View>
  );
}

/** What two members have answered to a question, and whether the second answer pleases the first. */
export function QaAnswerComparison({ me, other, answer: question }: Props) {
  const { answers, answer, explanation, accepted, myAnswer, myExplanation } = question;
  const isAccepted = myAnswer !== null && accepted?.includes(myAnswer);
  return (
    <View style={styles.rows}>
      <Row
        user={other}
        text={answers?.[answer ?? ""]}
        textColor={mixin.color(color.black, 0.54)}
        explanation={explanation}
      />
      <Row
        user={me}
        text={answers?.[myAnswer ?? ""]}
        textColor={isAccepted ? color.questionsMyAnswer : color.questionsUnacceptedAnswer}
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
  explanation: { fontStyle: "italic", color: mixin.color(color.black, 0.54) },
});
