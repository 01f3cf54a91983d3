import type { ReactElement } from "react";
import { type GestureResponderEvent, StyleSheet, Text, View, type ViewProps } from "react-native";
import DefaultStyle from "../theme";
import { TouchableWithoutFeedback } from "./TouchableWithoutFeedback";

const { color, font, spacing } = DefaultStyle;

interface Props extends Pick<ViewProps, "tabIndex"> {
  readonly role: "checkbox" | "radio" | "switch";
  readonly label?: string | null;
  readonly isOn: boolean;
  readonly onPress?: (event: GestureResponderEvent) => void;
  /** The mark at the end of the row. It takes no presses: the row does. */
  readonly children: ReactElement;
}

/** A text with a mark at its end. They are pressed, and read aloud, as one. */
export function OptionRow({ role, label, isOn, onPress, children, ...row }: Props) {
  return (
    <TouchableWithoutFeedback accessibilityRole={role} onPress={onPress}>
      <View
        {...row}
        accessible
        role={role}
        aria-checked={isOn}
        aria-disabled={!onPress}
        style={styles.row}
      >
        <Text style={styles.label}>{label}</Text>
        {children}
      </View>
    </TouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    minHeight: spacing.x6,
    paddingRight: 3,
  },
  label: { ...font.body, flex: 1, marginRight: spacing.x1, color: color.body },
});
