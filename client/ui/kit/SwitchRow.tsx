/*
 * Hands the press for the whole row to `OptionRow` and reports the opposite of the value that was
 * given. The switch inside gets no touches and only shows the state. Nothing is stored here, so
 * the knob moves only when the owner passes a new `value`.
 */
import { StyleSheet, View } from "react-native";
import DefaultStyle from "../theme";
import { OptionRow } from "./OptionRow";
import { Switch } from "./Switch";

const { color, mixin } = DefaultStyle;

interface Props {
  readonly label?: string;
  readonly value?: boolean | null;
  readonly onValueChange?: ((value: boolean) => void) | null;
}

/** A text with a switch. */
export function SwitchRow({ label, value, onValueChange }: Props) {
  // Null and undefined count as off, so the first press then reports true.
  const isOn = Boolean(value);
  // Without a handler the row gets no `onPress` at all, rather than one that does nothing.
  const toggle = onValueChange ? () => onValueChange(!isOn) : undefined;
  return (
    <OptionRow role="switch" label={label} isOn={isOn} onPress={toggle}>
      <View pointerEvents="none" style={styles.switch}>
        <Switch
          active={isOn}
          enableSlide={false}
          buttonRadius={10}
          switchWidth={36}
          switchHeight={16}
          activeButtonColor={color.brand}
          inactiveButtonColor={color.backgroundColor}
          activeBackgroundColor={mixin.color(color.brand, 0.4)}
          inactiveBackgroundColor={mixin.color(color.black, 0.26)}
        />
      </View>
    </OptionRow>
  );
}

const styles = StyleSheet.create({
  /** Puts the knob in line with the marks of other rows. */
  switch: { marginRight: -6 },
});
