/*
 * Fits a strip of question cards to requests from others: each card shows who asks, and has the
 * same buttons as the cards of unanswered questions. A press on a button is turned into an answer
 * number before it reaches the caller. An empty list shows nothing.
 */
import { memo } from "react";
import { StyleSheet, Text, View } from "react-native";
import { listed } from "../../../core/texts/isolate";
import { Translation } from "../../../core/texts/Translation";
import { User } from "../../../model/members";
import type { QaQuestion } from "../../../model/questions";
import { UserAvatar } from "../../../ui/kit";
import type { CardEvent } from "../../../ui/kit/CardListItem";
import DefaultStyle from "../../../ui/theme";
import type { AnswerPress, SkipPress } from "../QuestionDeck";
import { CardStrip } from "./CardStrip";
import { answerButtons, answerOf } from "./QuestionCards";

const { color, font, mixin, spacing } = DefaultStyle;

const AVATAR = 64;

interface Props {
  /** Null while they load. */
  readonly requests: readonly QaQuestion[] | null;
  /**
   * Gets the number of the answer for a yes or no question: button 0, "No", gives 2 and button 1,
   * "Yes", gives 1. For other questions it gets null, as their single button names no answer.
   */
  readonly onAnswerPress: AnswerPress;
  readonly onIgnorePress: SkipPress;
}

/**
 * Defined outside the component because the strip would draw every card anew for a new function.
 */
function renderAsker({ item: { requestUsers } }: CardEvent<QaQuestion>) {
  // Only the first asker is shown, even if there are more. Without one, an empty user stands in
  // for the avatar.
  const [asker] = requestUsers ?? [];
  return (
    <View style={styles.asker}>
      <UserAvatar user={asker ?? new User()} imageStyle={styles.avatar} />
      <Text style={styles.name}>{listed(asker?.firstName, asker?.age)}</Text>
    </View>
  );
}

/** Cards with questions that other members have asked the member to answer. */
export const RequestCards = memo(function RequestCards(props: Props) {
  const { requests, onAnswerPress, onIgnorePress } = props;
  return (
    <CardStrip
      questions={requests}
      renderIcon={renderAsker}
      buttonsOf={answerButtons}
      skipText={Translation.get("questions.request_skip")}
      onPress={(button, card) => onAnswerPress(card.item, answerOf(card.item, button), card)}
      onSkip={(card) => onIgnorePress(card.item, card)}
    />
  );
});

const styles = StyleSheet.create({
  asker: { alignItems: "center", gap: spacing.x1 },
  avatar: { width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2 },
  name: { ...font.caption, color: mixin.color(color.black, 0.54) },
});
