import { type Ref, useId, useState } from "react";
import { StyleSheet, Text, TextInput, type TextInputProps, View } from "react-native";
import { fieldWithLabel } from "../../../platform/fieldLabels";
import type { Look } from "../../../platform/Look";
import { MovingView } from "../../../platform/MovingView";
import { useMovingValue } from "../../../platform/useMovingValue";
import { useFieldErrors } from "../../../ui/kit/useFieldErrors";
import DefaultStyle from "../../../ui/theme";

const { color, font, spacing } = DefaultStyle;

const APPEARS_MS = 250;
const GOES_MS = 100;
const FADING: Look = { at: [0, 1], opacity: [0, 1] };

interface Props extends Omit<TextInputProps, "placeholder" | "style"> {
  /** Stands in the empty field, and above it while the member types. */
  readonly label: string;
  /** Stand under the field, one line each. */
  readonly errors: readonly string[];
  readonly ref?: Ref<TextInput>;
}

/** A field for a password. It shows dots in place of the letters. */
export function PasswordField({ label, errors, ...input }: Props) {
  const [isFocused, setIsFocused] = useState(false);
  const shown = useMovingValue(0);
  // Browsers fill in a field automatically only when it has an id of its own.
  const id = useId();
  const { state, lines } = useFieldErrors(errors, styles.error);
  const turn = (isOn: boolean) => {
    setIsFocused(isOn);
    shown.run({ to: isOn ? 1 : 0, ms: isOn ? APPEARS_MS : GOES_MS });
  };

  return (
    <View {...fieldWithLabel}>
      <MovingView follows={shown} look={FADING} aria-hidden>
        <Text style={styles.label}>{label}</Text>
      </MovingView>
      <TextInput
        aria-label={label}
        id={`${input.autoComplete ?? "password"}${id}`}
        {...state}
        {...input}
        secureTextEntry
        autoCapitalize="none"
        autoCorrect={false}
        placeholder={isFocused ? undefined : label}
        placeholderTextColor={color.lightGrey}
        onFocus={() => turn(true)}
        onBlur={() => turn(false)}
        style={[styles.input, isFocused && styles.focused]}
      />
      {lines}
    </View>
  );
}

const styles = StyleSheet.create({
  /** Takes up its space from the start, so that nothing moves when the label appears. */
  label: { ...font.caption, marginTop: spacing.x2, color: color.brand },
  input: {
    ...font.subheading,
    minHeight: spacing.x5,
    paddingHorizontal: 0,
    paddingBottom: 1.5,
    borderBottomWidth: 0.5,
    borderBottomColor: color.lighterGrey,
    color: color.body,
  },
  focused: { paddingBottom: 0, borderBottomWidth: 2, borderBottomColor: color.brand },
  error: { ...font.caption, marginTop: spacing.x0_5, color: "red" },
});
