import { type ReactNode, useEffect, useId } from "react";
import { type StyleProp, Text, type TextInputProps, type TextStyle, View } from "react-native";
import { announce } from "../../platform/screenReader";

interface FieldErrors {
  /** For the input: a browser reads them out with it. */
  readonly state: TextInputProps;
  /** Stands under the input, one line for each. */
  readonly lines: ReactNode;
}

/**
 * Tells what is wrong with a field, also to those who hear the screen: phones say it when it appears. Give
 * the same list until the next attempt, or it is said again.
 */
export function useFieldErrors(
  errors: readonly string[],
  style: StyleProp<TextStyle>,
): FieldErrors {
  const id = useId();
  const hasErrors = errors.length > 0;

  useEffect(() => {
    if (errors.length > 0) {
      announce(errors.join("\n"));
    }
  }, [errors]);

  const state = { "aria-invalid": hasErrors, "aria-describedby": hasErrors ? id : null };
  return {
    state: state as TextInputProps,
    lines: hasErrors && (
      <View id={id} role="alert">
        {errors.map((error) => (
          <Text key={error} style={style}>
            {error}
          </Text>
        ))}
      </View>
    ),
  };
}
