import { type GestureResponderEvent, Image, StyleSheet, View } from "react-native";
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

/**
 * A check image that reports presses. Both images are always there: on a slow line a browser would show nothing
 * in place of the box until the other one has come.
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
