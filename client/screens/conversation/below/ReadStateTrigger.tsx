/*
 * Draws a single line of text in one of two forms. If the read state isn't available it is an
 * offer that can be pressed, and otherwise a plain sentence about whether the person has read the
 * message. Only the offer uses onPress, and only the sentence uses isRead and person.
 */
import { memo } from "react";
import { StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import type { Person } from "../../../model/members";
import { TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";

const { color, font, spacing } = DefaultStyle;

interface Props {
  readonly onPress: () => void;
  /** Only premium members are told. */
  readonly available: boolean;
  readonly isRead: boolean;
  readonly person: Person;
}

/** Tells whether the other member has read the last message, or offers to. */
export const ReadStateTrigger = memo(function ReadStateTrigger(props: Props) {
  const { onPress, available, isRead, person } = props;
  const { get } = Translation;
  // Returns before isRead is looked at, so the offer doesn't give away the answer.
  if (!available) {
    return (
      <TouchableOpacity onPress={onPress} style={styles.block}>
        <Text style={[styles.text, styles.offer]}>{get("messages.trigger_premium_read")}</Text>
      </TouchableOpacity>
    );
  }
  // BelowNewest passes isRead as otherUnread === 0, so a single unread message already picks the
  // second text.
  const key = isRead ? "messages.read_trigger_isRead" : "messages.read_trigger_isNotRead";
  return (
    <View style={styles.block}>
      <Text style={styles.text}>{get(key, { firstName: person.firstName, user: person })}</Text>
    </View>
  );
});

const styles = StyleSheet.create({
  block: { alignSelf: "center", marginVertical: spacing.x1, marginHorizontal: spacing.x2 },
  text: { ...font.body, textAlign: "center", color: color.grey },
  offer: { color: color.brand },
});
