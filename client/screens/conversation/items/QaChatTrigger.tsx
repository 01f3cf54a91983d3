/*
 * Draws a shared question as a box with both answers, above the sender's words. The question is
 * read from the notice's options first; its result decides only whether the box appears, while the
 * words are drawn in either case.
 */
import { useMemo } from "react";
import { StyleSheet, Text, View } from "react-native";
import { optionsOf } from "../../../model/noticeOptions";
import DefaultStyle from "../../../ui/theme";
import { QaAnswerComparison } from "../../common/QaAnswerComparison";
import { PreparedText } from "./BalloonNotice";
import { sharedQuestion } from "./sharedQuestion";
import { type NoticeProps, sideOf } from "./ThreadItemProps";

const { color, font, mixin, spacing } = DefaultStyle;

/**
 * A question with the answers of both members, and what the sender has written about it. The text
 * stays when the question can't be read.
 */
export function QaChatTrigger({ threadItem, user, person, onPressAvatar }: NoticeProps) {
  // Records don't change in place, so a new record is the only reason to read again. Without the
  // memo, a broken question would be logged at each render.
  const question = useMemo(() => {
    try {
      return sharedQuestion(optionsOf(threadItem).question);
    } catch (error) {
      console.error(`Could not read the question of message ${threadItem.messageId}`, error);
      // Letting the error through would make `NotificationDispatcher` drop the whole notice.
      return null;
    }
  }, [threadItem]);
  const side = sideOf(threadItem);
  // The comparison is made from the sender's view: for a message of the other member, `me` is
  // `person` and `other` is the signed-in `user`, who may be null.
  const [sender, receiver] = side === "Owner" ? [user, person] : [person, user];
  return (
    <View style={styles.item}>
      {question && (
        <View style={[styles.box, styles[side]]}>
          <Text style={styles.question}>{question.question}</Text>
          <QaAnswerComparison me={sender} other={receiver} answer={question} />
        </View>
      )}
      <PreparedText {...{ threadItem, person, onPressAvatar }} />
    </View>
  );
}

const styles = StyleSheet.create({
  item: { gap: 2 },
  box: {
    gap: spacing.x2,
    padding: 15,
    borderWidth: 2,
    borderRadius: 18,
    backgroundColor: color.white,
  },
  Owner: {
    marginLeft: 76,
    marginRight: 8,
    borderColor: color.messagesBalloonOwner,
  },
  /** In line with the balloons, beside the faces. */
  Other: { marginLeft: 56, marginRight: 36, borderColor: color.messagesBalloonOther },
  question: { ...font.body, color: mixin.color(color.black, 0.54) },
});
