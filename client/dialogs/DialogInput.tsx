import { type StyleProp, View, type ViewStyle } from "react-native";
import type { GenericDialogRequest } from "../model/dialogs";
import { InputField } from "../ui/kit/InputField";
import type { InputValue } from "./inputValue";
import { StarRating } from "./StarRating";

interface Props {
  readonly dialog: GenericDialogRequest;
  readonly value: InputValue;
  readonly onChange: (value: InputValue) => void;
  readonly style: StyleProp<ViewStyle>;
}

/** The text or the stars that a dialog asks for. */
export function DialogInput({ dialog, value, onChange, style }: Props) {
  const { input, title } = dialog;
  if (input?.type === "TEXT") {
    return (
      <View style={style}>
        <InputField
          autoFocus
          accessibilityLabel={input.placeholder ?? title?.text ?? undefined}
          placeholder={input.placeholder ?? undefined}
          value={typeof value === "string" ? value : ""}
          onValueChange={onChange}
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
