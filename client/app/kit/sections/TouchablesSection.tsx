/*
 * Sets the three touchables side by side, so that their answers to a press can be compared, and
 * adds one that has no handler. The first three share one counter, which is shown in the title:
 * pressing each of them once gives 3.
 */
import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { TouchableHighlight } from "../../../ui/kit/TouchableHighlight";
import { TouchableOpacity } from "../../../ui/kit/TouchableOpacity";
import { TouchableWithoutFeedback } from "../../../ui/kit/TouchableWithoutFeedback";
import DefaultStyle from "../../../ui/theme";
import { Example } from "../Example";

const { color, font, spacing } = DefaultStyle;

export default function TouchablesSection() {
  const [presses, setPresses] = useState(0);
  const press = () => setPresses(presses + 1);
  // The first two touchables take the style themselves. TouchableWithoutFeedback gets a View as
  // its child instead, and that View carries the style.
  return (
    <>
      <Example name={`Dims, shows an underlay, shows nothing: pressed ${presses} times`}>
        <View style={styles.row}>
          <TouchableOpacity onPress={press} style={styles.small}>
            <Text style={styles.text}>Dims</Text>
          </TouchableOpacity>
          <TouchableHighlight
            onPress={press}
            underlayColor={color.pressFeedback}
            style={styles.small}
          >
            <Text style={styles.text}>Underlay</Text>
          </TouchableHighlight>
          <TouchableWithoutFeedback onPress={press}>
            <View style={styles.small}>
              <Text style={styles.text}>Still</Text>
            </View>
          </TouchableWithoutFeedback>
        </View>
      </Example>
      <Example name="Without a handler: a plain view">
        <View style={styles.row}>
          <TouchableOpacity style={styles.small}>
            <Text style={styles.text}>Inert</Text>
          </TouchableOpacity>
        </View>
      </Example>
    </>
  );
}

/**
 * All four touchables use `small`, so they look alike at rest and differ only in what a press
 * does.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: spacing.x3 },
  small: {
    height: spacing.x3,
    justifyContent: "center",
    paddingHorizontal: spacing.x1_5,
    borderRadius: spacing.x1_5,
    backgroundColor: color.mercury,
  },
  text: { ...font.caption, color: color.body },
});
