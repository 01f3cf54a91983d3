/*
 * Draws a dialog's title, marked as a header for screen readers, and draws nothing when the title
 * is null.
 */
import { type StyleProp, Text, type TextStyle } from "react-native";
import type { GenericDialogRequestText } from "../model/dialogs";

interface Props {
  readonly title: GenericDialogRequestText | null;
  readonly style: StyleProp<TextStyle>;
}

export function DialogTitle({ title, style }: Props) {
  return (
    title && (
      <Text accessibilityRole="header" style={[style, { color: title.color ?? undefined }]}>
        {title.text}
      </Text>
    )
  );
}
