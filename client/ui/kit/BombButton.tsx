/*
 * Draws a white circle with a tinted icon inside a larger invisible target, and passes presses to
 * its caller.
 */
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { MessagesResources } from "../images/MessagesResources";
import DefaultStyle from "../theme";
import { TouchableOpacity } from "./TouchableOpacity";

const { color, mixin } = DefaultStyle;

interface Props {
  readonly onPress: () => void;
  /**
   * Goes to the outer target after its own styles, so a caller can place the button and override
   * its measures.
   */
  readonly style?: StyleProp<ViewStyle>;
}

/** The round button in the inbox that opens the message bomb. */
export function BombButton({ onPress, style }: Props) {
  // There is no text to read out, so the label is all that a screen reader can say.
  return (
    <TouchableOpacity
      accessibilityLabel={Translation.get("messages.bomb_header_title")}
      onPress={onPress}
      style={[styles.target, style]}
    >
      <View style={styles.circle}>
        <Image source={MessagesResources.images.bombIcon()} style={styles.icon} />
      </View>
    </TouchableOpacity>
  );
}

/**
 * The target is 70 wide and the circle 50, so presses up to 10 points outside the circle still
 * count. Each radius is half its side; change them together to keep both round.
 */
const styles = StyleSheet.create({
  target: {
    width: 70,
    height: 70,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 35,
  },
  circle: {
    width: 50,
    height: 50,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 25,
    backgroundColor: color.white,
    boxShadow: `0px 1px 4px ${mixin.color(color.black, 0.2)}`,
  },
  icon: { width: 32, height: 32, tintColor: color.messageBombColor },
});
