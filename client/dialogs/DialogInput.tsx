import { type StyleProp, View, type ViewStyle } from "react-native";
import type { GenericDialogRequestInput } from "../model/dialogs";
import { InputField } from "../ui/kit/InputField";
import type { InputValue } from "./inputValue";
import { StarRating } from "./StarRating";

interface Props {
  readonly input: GenericDialogRequestInput | null;
  readonly value: InputValue;
  readonly onChange: (value: InputValue) => void;
  readonly style: StyleProp<ViewStyle>;
}

/** The text or the stars that a dialog asks for. */
export function DialogInput({ input, value, onChange, style }: Props) {
  if (input?.type === "TEXT") {
    return (
      <View style={style}>
        <InputField
          autoFocus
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
