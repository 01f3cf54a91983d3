/*
 * Sets a visible label and a `SystemSwitch` side by side, sharing the width ten parts to two. Both
 * use the same props: `label` is drawn as text here, and it also reaches the switch as its name
 * for screen readers.
 */
import { StyleSheet, Text, View } from "react-native";
import DefaultStyle from "../theme";
import { SystemSwitch, type SystemSwitchProps } from "./SystemSwitch";

const { color, font } = DefaultStyle;

/** A label beside the system's own switch. */
export const SwitchWithLabel = (control: SystemSwitchProps) => (
  <View style={styles.row}>
    <View style={styles.label}>
      <Text style={styles.text}>{control.label}</Text>
    </View>
    <View style={styles.switch}>
      <SystemSwitch {...control} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: "row", alignItems: "center", justifyContent: "center" },
  label: { flex: 10, justifyContent: "center" },
  text: { ...font.body, color: color.body },
  switch: { flex: 2, alignItems: "flex-end" },
});
