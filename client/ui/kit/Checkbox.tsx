import { type GestureResponderEvent, Image, View } from "react-native";
import DefaultStyle from "../theme";
import { TouchableWithoutFeedback } from "./TouchableWithoutFeedback";

const { color } = DefaultStyle;
const checkedImage = require("../../../resources/images/shared/checkboxChecked.png");
const uncheckedImage = require("../../../resources/images/shared/checkboxUnchecked.png");

interface Props {
  readonly checked?: boolean;
  /** Told the state that the member wishes; the owner decides whether the box takes it. */
  readonly onToggle: (checked: boolean, event: GestureResponderEvent) => void;
  /** What is checked, for those who hear the screen. */
  readonly accessibilityLabel?: string;
}

/** A check image that reports presses. */
export function Checkbox({ checked = false, onToggle, accessibilityLabel }: Props) {
  return (
    <TouchableWithoutFeedback
      accessibilityRole="checkbox"
      onPress={(event) => onToggle(!checked, event)}
    >
      <View aria-checked={checked} aria-label={accessibilityLabel}>
        <Image
          source={checked ? checkedImage : uncheckedImage}
          tintColor={checked ? color.brand : color.unchecked}
        />
      </View>
    </TouchableWithoutFeedback>
  );
}
