/*
 * Puts a small label over an `InputField` and passes value and changes straight through. It keeps
 * no text itself, so the owner has to store what `onValueChange` reports.
 */
import { StyleSheet, Text, View } from "react-native";
import { fieldWithLabel } from "../../platform/fieldLabels";
import DefaultStyle from "../theme";
import { InputField } from "./InputField";

const { color, font, mixin } = DefaultStyle;

interface Props {
  /**
   * Used twice: as the visible text and as the input's name for screen readers.
   */
  readonly label?: string;
  readonly value?: string | null;
  readonly onValueChange?: (text: string) => void;
}

/** An input under its small label. */
export function InputFieldRow({ label, value, onValueChange }: Props) {
  return (
    <View {...fieldWithLabel} style={styles.row}>
      <Text style={styles.label}>{label}</Text>
      <InputField aria-label={label} value={value} onValueChange={onValueChange} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 60, paddingRight: 3 },
  label: { ...font.caption, color: mixin.color(color.black, 0.54) },
});
