import { type Ref, useId, useState } from "react";
import { StyleSheet, TextInput, type TextInputProps, View } from "react-native";
import { useFieldErrors } from "../../ui/kit/useFieldErrors";
import DefaultStyle from "../../ui/theme";

const { color } = DefaultStyle;

const NO_ERRORS: readonly string[] = [];

interface Props extends TextInputProps {
  /** Stand under the field, one line each. */
  readonly errors?: readonly string[];
  readonly ref?: Ref<TextInput>;
}

/** A text field of one line. Whatever it doesn't use itself goes to the input. */
export function LandingInputField({ errors = NO_ERRORS, style, ...input }: Props) {
  const [isFocused, setIsFocused] = useState(false);
  // Browsers fill in only fields that can be told apart.
  const id = useId();
  const { state, lines } = useFieldErrors(errors, styles.error);

  return (
    <View>
      <TextInput
        aria-label={input.placeholder}
        id={`${input.autoComplete ?? "text"}${id}`}
        {...state}
        {...input}
        placeholderTextColor={color.lightGrey}
        onFocus={(event) => {
          setIsFocused(true);
          input.onFocus?.(event);
        }}
        onBlur={(event) => {
          setIsFocused(false);
          input.onBlur?.(event);
        }}
        style={[
          styles.input,
          Boolean(input.value) && styles.filled,
          isFocused && styles.focused,
          errors.length > 0 && styles.faulty,
          style,
        ]}
      />
      {lines}
    </View>
  );
}

const styles = StyleSheet.create({
  /** The box is the input itself: all of it takes a tap, and a browser's own tint fills all of it. */
  input: {
    minHeight: 43,
    marginBottom: 4,
    paddingHorizontal: 10,
    paddingVertical: 0,
    borderWidth: 1,
    borderColor: color.inputBackgroundColor,
    borderRadius: 6,
    backgroundColor: color.inputBackgroundColor,
    color: color.lightGrey,
    fontSize: 17,
  },
  filled: { color: color.body },
  focused: { borderColor: color.lightGrey },
  faulty: { borderColor: color.coralRed },
  error: { marginBottom: 5, color: color.coralRed, fontSize: 12 },
});
