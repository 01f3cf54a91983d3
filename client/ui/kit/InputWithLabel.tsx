/*
 * Puts a label above a plain `TextInput` and hands on whatever other properties it gets.
 */
import { StyleSheet, Text, TextInput, type TextInputProps, View } from "react-native";
import { fieldWithLabel } from "../../platform/fieldLabels";
import DefaultStyle from "../theme";

const { color, font, mixin } = DefaultStyle;

interface Props extends TextInputProps {
  readonly label?: string;
}

/** A label above a text input. */
export function InputWithLabel({ label, value, onChangeText, ...input }: Props) {
  // The order of the input's properties matters: the rest comes after `aria-label` and `style`, so
  // a caller can replace both. A `style` from the caller takes the place of the whole default
  // style and isn't merged with it.
  return (
    <View {...fieldWithLabel} style={styles.field}>
      <Text style={styles.label}>{label}</Text>
      <TextInput
        aria-label={label}
        style={styles.input}
        {...input}
        value={value}
        onChangeText={onChangeText}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  field: { justifyContent: "center", minHeight: 60 },
  label: { ...font.body, flexGrow: 1, color: color.body },
  input: {
    ...font.caption,
    flexGrow: 1,
    borderBottomWidth: 1,
    borderBottomColor: mixin.color(color.black, 0.12),
    color: "#999",
  },
});
