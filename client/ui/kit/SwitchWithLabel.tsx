import { StyleSheet, Switch, type SwitchProps, Text, View } from "react-native";
import { Utils } from "../../core/Utils";
import DefaultStyle from "../theme";

const { color, font, mixin } = DefaultStyle;

const IOS_COLORS = { trackColor: { true: color.brand } };
const ANDROID_COLORS = {
  trackColor: { true: mixin.color(color.brand, 0.4), false: mixin.color(color.black, 0.26) },
};

/** A browser has a colour of its own for the knob while it is on. */
function colorsOf(isOn: boolean) {
  if (Utils.isIos()) {
    return IOS_COLORS;
  }
  const thumbColor = isOn ? color.brand : color.backgroundColor;
  return { ...ANDROID_COLORS, thumbColor, activeThumbColor: thumbColor };
}

interface Props extends SwitchProps {
  readonly label: string;
  readonly value: boolean;
  readonly onValueChange: (value: boolean) => void;
}

/** A label beside the system's own switch. */
export function SwitchWithLabel({ label, value, onValueChange, ...control }: Props) {
  return (
    <View style={styles.row}>
      <View style={styles.label}>
        <Text style={styles.text}>{label}</Text>
      </View>
      <View style={styles.switch}>
        <Switch
          aria-label={label}
          {...colorsOf(value)}
          {...control}
          value={value}
          onValueChange={onValueChange}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: "row", alignItems: "center", justifyContent: "center" },
  label: { flex: 10, justifyContent: "center" },
  text: { ...font.body, color: color.body },
  switch: { flex: 2, alignItems: "flex-end" },
});
