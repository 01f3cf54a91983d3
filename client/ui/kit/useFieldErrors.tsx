import { type ReactNode, useContext, useEffect, useId, useRef } from "react";
import { type StyleProp, Text, type TextInputProps, type TextStyle, View } from "react-native";
import { announce } from "../../platform/screenReader";
import { ShowInForm } from "./ShowInForm";

interface FieldErrors {
  /** For the input: browsers then read the errors out with it. */
  readonly state: TextInputProps;
  /** Stands under the input, with one line for each error. */
  readonly lines: ReactNode;
}

/**
 * Shows what is wrong with a field. Phones also say it aloud, and forms scroll to it, whenever
 * `errors` is another list: keep the same one until the member tries again.
 */
export function useFieldErrors(
  errors: readonly string[],
  style: StyleProp<TextStyle>,
): FieldErrors {
  const id = useId();
  const hasErrors = errors.length > 0;
  const box = useRef<View>(null);
  const show = useContext(ShowInForm);

  useEffect(() => {
    if (errors.length > 0) {
      announce(errors.join("\n"));
      show(box.current);
    }
  }, [errors, show]);

  const state = { "aria-invalid": hasErrors, "aria-describedby": hasErrors ? id : null };
  return {
    state: state as TextInputProps,
    lines: hasErrors && (
      <View ref={box} id={id} role="alert">
        {errors.map((error) => (
          <Text key={error} style={style}>
            {error}
          </Text>
        ))}
      </View>
    ),
  };
}
