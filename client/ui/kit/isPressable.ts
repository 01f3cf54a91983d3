import type { TouchableWithoutFeedbackProps } from "react-native";

type PressHandlers = Pick<
  TouchableWithoutFeedbackProps,
  "onPress" | "onLongPress" | "onPressIn" | "onPressOut"
>;

/** Without any handler a touchable is drawn as a plain view: touches go to what lies below. */
export function isPressable({ onPress, onLongPress, onPressIn, onPressOut }: PressHandlers) {
  return Boolean(onPress || onLongPress || onPressIn || onPressOut);
}
