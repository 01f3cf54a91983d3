import { type GestureResponderEvent, Image, StyleSheet, View } from "react-native";
import DefaultStyle from "../theme";
import { TouchableWithoutFeedback } from "./TouchableWithoutFeedback";

const { color } = DefaultStyle;
const checkedImage = require("../../../resources/images/shared/checkboxChecked.png");
const uncheckedImage = require("../../../resources/images/shared/checkboxUnchecked.png");

interface Props {
  readonly checked?: boolean;
  /** Called with the state that the member wants. The box changes only when `checked` does. */
  readonly onToggle: (checked: boolean, event: GestureResponderEvent) => void;
  /** What is checked, for screen readers. */
  readonly accessibilityLabel?: string;
}

/**
 * A check box made of two images. Both are always there: if the second loaded only at the press, a
 * browser on a slow line would show no box at all until it has come.
 */
export function Checkbox({ checked = false, onToggle, accessibilityLabel }: Props) {
  return (
    <TouchableWithoutFeedback
      accessibilityRole="checkbox"
      onPress={(event) => onToggle(!checked, event)}
    >
      <View aria-checked={checked} aria-label={accessibilityLabel}>
        <Image
          source={uncheckedImage}
          tintColor={color.unchecked}
          style={checked && styles.hidden}
        />
        <Image
          source={checkedImage}
          tintColor={color.brand}
          style={[styles.over, !checked && styles.hidden]}
        />
      </View>
    </TouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({
  over: { position: "absolute" },
  hidden: { opacity: 0 },
});
