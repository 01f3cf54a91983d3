/*
 * Draws the two small rows, an icon with a caption in the same colour, that can stand under a
 * message: orange for a highlighted one, blue for a pending one. Neither decides whether it
 * belongs there; whoever renders it does. The `style` passed in comes after the shared `note`
 * style in the array, so its values win where both set the same property.
 */
import { Image, type StyleProp, StyleSheet, Text, View, type ViewStyle } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { MessagesResources } from "../../../ui/images/MessagesResources";
import DefaultStyle from "../../../ui/theme";

const { color, font, spacing } = DefaultStyle;
const { images } = MessagesResources;

interface Props {
  readonly style?: StyleProp<ViewStyle>;
}

/** Stands below a message that was paid for to be noticed. */
export const HighlightedNote = ({ style }: Props) => (
  <View style={[styles.note, style]}>
    <Image source={images.priority()} style={styles.priority} />
    <Text style={styles.highlighted}>{Translation.get("messages.message_highlighted")}</Text>
  </View>
);

/** Stands below a message that the server holds back. */
export const PendingNote = ({ style }: Props) => (
  <View style={[styles.note, style]}>
    <Image source={images.pendingClock()} style={styles.clock} />
    <Text style={styles.pending}>{Translation.get("messages.delivery_pending")}</Text>
  </View>
);

/**
 * Each icon is tinted to match its caption, so the two colours of a pair have to change together.
 */
const styles = StyleSheet.create({
  note: { flexDirection: "row", alignItems: "center", gap: spacing.x0_5 },
  priority: { width: 14, height: 12, tintColor: color.orange },
  highlighted: { ...font.caption, color: color.orange },
  clock: { width: 16, height: 16, tintColor: color.blue },
  pending: { ...font.caption, color: color.blue },
});
