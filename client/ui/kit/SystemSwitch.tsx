import { StyleSheet, Switch, type SwitchProps } from "react-native";
import { Utils } from "../../core/Utils";
import DefaultStyle from "../theme";

const { color, mixin } = DefaultStyle;

const IOS_COLORS = { trackColor: { true: color.brand } };
const ANDROID_COLORS = {
  trackColor: { true: mixin.color(color.brand, 0.4), false: mixin.color(color.black, 0.26) },
};

/** Browsers take the knob's colour for "on" from a property of its own, `activeThumbColor`. */
function colorsOf(isOn: boolean) {
  if (Utils.isIos()) {
    return IOS_COLORS;
  }
  const thumbColor = isOn ? color.brand : color.backgroundColor;
  return { ...ANDROID_COLORS, thumbColor, activeThumbColor: thumbColor };
}

export interface SystemSwitchProps extends SwitchProps {
  /** What is switched, for screen readers. */
  readonly label: string;
  readonly value: boolean;
  readonly onValueChange: (value: boolean) => void;
}

/** The system's own switch in the colours of the brand. */
export const SystemSwitch = ({ label, ...control }: SystemSwitchProps) => (
  <Switch
    accessibilityLabel={label}
    {...colorsOf(control.value)}
    style={Utils.isIos() ? styles.onIos : control.disabled && styles.disabled}
    {...control}
  />
);

const styles = StyleSheet.create({
  /** React Native would move the switch to the upper edge of its row, but only on iOS. */
  onIos: { alignSelf: "auto" },
  /** A disabled switch with colours of its own is dimmed only by iOS itself. */
  disabled: { opacity: 0.4 },
});
