import { type Ref, useEffect, useId, useState } from "react";
import { StyleSheet, Text, TextInput, type TextInputProps, View } from "react-native";
import { announce } from "../../platform/screenReader";
import DefaultStyle from "../../ui/theme";

const { color } = DefaultStyle;

interface Props extends TextInputProps {
  /** Stand under the field, one line each. */
  readonly errors?: readonly string[];
  readonly ref?: Ref<TextInput>;
}

/** A text field of one line. Whatever it doesn't use itself goes to the input. */
export function LandingInputField({ errors = [], style, ...input }: Props) {
  const [isFocused, setIsFocused] = useState(false);
  // Browsers fill in only fields that can be told apart.
  const id = useId();
  const hasErrors = errors.length > 0;
  // Read out with the field in a browser; phones hear of the errors when they appear.
  const state = {
    "aria-invalid": hasErrors,
    "aria-describedby": hasErrors ? `${id}-errors` : null,
  };

  useEffect(() => {
    if (errors.length > 0) {
      announce(errors.join("\n"));
    }
  }, [errors]);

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
          hasErrors && styles.faulty,
          style,
        ]}
      />
      {hasErrors && (
        <View id={`${id}-errors`} role="alert">
          {errors.map((error) => (
            <Text key={error} style={styles.error}>
              {error}
            </Text>
          ))}
        </View>
      )}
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
