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

/** A text field of one line. Properties that it doesn't know go to the input. */
export function LandingInputField({ errors = NO_ERRORS, style, ...input }: Props) {
  const [isFocused, setIsFocused] = useState(false);
  // Browsers fill in a field automatically only when it has an id of its own.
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
  /** The input itself draws the box, so that all of it can be tapped, and tinted by a browser. */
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
