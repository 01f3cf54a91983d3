import { createContext, useContext } from "react";
import { type StyleProp, View, type ViewStyle } from "react-native";
import type { DialogContentProps } from "../model/DialogContentProps";
import { emailInput } from "../ui/kit/emailInput";
import { InputField } from "../ui/kit/InputField";
import { type InputValue, isWaitingForInput } from "./inputValue";
import { StarRating } from "./StarRating";

/**
 * Called when the member writes. From then on a tap beside the dialog doesn't close it: it may only
 * have missed the field, and the text would be lost.
 */
export const WritingContext = createContext(() => {});

const MORE_THAN_A_LINE = /[\r\n]|.{30}/;
const SHOWN_LINES = 4;

interface Props extends DialogContentProps {
  readonly value: InputValue;
  readonly onChange: (value: InputValue) => void;
  readonly style: StyleProp<ViewStyle>;
}

/** The text or the stars that a dialog asks for. */
export function DialogInput({ dialog, onDialogResolve, value, onChange, style }: Props) {
  const { input, title, buttons } = dialog;
  const onWrite = useContext(WritingContext);
  /** The first button is the one that takes the text. */
  const submit = () => {
    const key = buttons?.[0]?.key ?? null;
    if (!isWaitingForInput(dialog, key, value)) {
      onDialogResolve(key ?? undefined, value ?? undefined);
    }
  };
  if (input?.type === "TEXT") {
    // A hint longer than a line expects an answer longer than a line.
    const texts = [input.data, input.placeholder];
    const isLong = input.isLong || texts.some((text) => MORE_THAN_A_LINE.test(String(text ?? "")));
    return (
      <View style={style}>
        <InputField
          {...(input.isEmail && emailInput)}
          autoFocus
          // A field of one line would glue the lines of a text together, and show its end only.
          multiline={isLong}
          numberOfLines={isLong ? SHOWN_LINES : undefined}
          returnKeyType={isLong ? undefined : "go"}
          submitBehavior={isLong ? "newline" : "submit"}
          // The same for browsers: they would leave the field even if there is nothing to send.
          blurOnSubmit={false}
          onSubmitEditing={submit}
          accessibilityLabel={input.placeholder ?? title?.text ?? undefined}
          placeholder={input.placeholder ?? undefined}
          value={typeof value === "string" ? value : ""}
          onValueChange={(text) => {
            onWrite();
            input.onWrite?.(text);
            onChange(text);
          }}
        />
      </View>
    );
  }
  if (input?.type === "RATING") {
    return (
      <View style={style}>
        <StarRating rating={Number(value)} onChange={onChange} />
      </View>
    );
  }
  return null;
}
