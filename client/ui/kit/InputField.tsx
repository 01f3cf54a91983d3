import { useId, useState } from "react";
import {
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  View,
  type ViewStyle,
} from "react-native";
import { Utils } from "../../core/Utils";
import { putCaretAtEnd } from "../../platform/textFields";
import DefaultStyle from "../theme";

const { color, font, mixin, spacing } = DefaultStyle;

interface Props extends Omit<TextInputProps, "value" | "style"> {
  readonly value?: string | null;
  readonly onValueChange?: (text: string) => void;
  /** For the view around the input; the input keeps its own looks. */
  readonly style?: StyleProp<ViewStyle>;
}

/**
 * The ref of the input. It stands outside the component: React would call a new function after each
 * letter, and the caret would jump to the end.
 */
function startAtEnd(input: TextInput | null): void {
  if (input) {
    putCaretAtEnd(input);
  }
}

/** A text input of one line. Properties that it doesn't know go to the input. */
export function InputField({ value, onValueChange, style, ...input }: Props) {
  const [isFocused, setIsFocused] = useState(false);
  // Browsers fill in a field automatically only when it has an id of its own.
  const id = useId();
  const line = [styles.line, isFocused && styles.focused];
  return (
    <View style={[Utils.isIos() && line, style]}>
      <TextInput
        ref={startAtEnd}
        placeholderTextColor={color.secondaryText}
        id={`${input.autoComplete ?? "text"}${id}`}
        value={value === null ? "" : value}
        onChangeText={onValueChange}
        {...input}
        onFocus={(event) => {
          setIsFocused(true);
          input.onFocus?.(event);
        }}
        onBlur={(event) => {
          setIsFocused(false);
          input.onBlur?.(event);
        }}
        style={[styles.input, Utils.isAndroid() && line]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  input: { ...font.subheading, minHeight: spacing.x5, color: color.body },
  line: { borderBottomWidth: 1, borderBottomColor: mixin.color(color.black, 0.12) },
  focused: { borderBottomColor: color.brand },
});
