import { TouchableOpacity as Toolkit, type TouchableOpacityProps, View } from "react-native";
import { useTouchTarget } from "../../platform/touchTarget";
import { isPressable } from "./isPressable";

const PRESSED_OPACITY = 0.5;

/** A button that has lost its handlers because it is disabled still has to be read out as one. */
const DISABLED = { accessible: true, accessibilityRole: "button" } as const;

/** Dims while pressed. Without a handler it is a plain view. */
export function TouchableOpacity(props: TouchableOpacityProps) {
  const target = useTouchTarget(props);
  if (!isPressable(props)) {
    return <View {...(props["aria-disabled"] && DISABLED)} {...props} />;
  }
  return (
    <Toolkit
      accessibilityRole="button"
      activeOpacity={PRESSED_OPACITY}
      {...props}
      {...target}
      style={[target.style, props.style]}
    />
  );
}
