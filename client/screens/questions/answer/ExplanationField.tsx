/*
 * Draws a label and, in a box below it, a text field that grows with its content. The text itself
 * belongs to the parent: each change goes out through `onChange` and comes back as `value`.
 */
import { StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { fieldWithLabel } from "../../../platform/fieldLabels";
import { TextareaAutoGrow } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

/**
 * The height at which the field starts, before any text makes it grow.
 */
const LEAST_HEIGHT = 44;

interface Props {
  readonly value: string;
  readonly onChange: (text: string) => void;
}

/** The field in which the member explains their answer. It grows with the text. */
export function ExplanationField({ value, onChange }: Props) {
  // Used twice: as the visible text, and as the name that a screen reader tells for the field.
  const label = Translation.get("questions.explain_your_answer");
  return (
    <View {...fieldWithLabel}>
      <Text style={styles.label}>{label}</Text>
      <View style={styles.box}>
        <TextareaAutoGrow
          accessibilityLabel={label}
          initialHeight={LEAST_HEIGHT}
          value={value}
          onChangeText={onChange}
          style={styles.input}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  label: { ...font.caption, marginBottom: spacing.x0_5, color: mixin.color(color.black, 0.54) },
  box: { padding: spacing.x1_5, borderRadius: spacing.x1, backgroundColor: color.borderGrey },
  input: { ...font.subheading, padding: 0, color: color.body },
});
