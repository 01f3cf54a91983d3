import { TouchableHighlight as Toolkit, type TouchableHighlightProps, View } from "react-native";
import { useTouchTarget } from "../../platform/touchTarget";
import DefaultStyle from "../theme";
import { isPressable } from "./isPressable";

/** Shows its underlay colour while pressed. Without a handler it is a plain view. */
export function TouchableHighlight(props: TouchableHighlightProps) {
  const target = useTouchTarget(props);
  if (!isPressable(props)) {
    return <View {...props} />;
  }
  return (
    <Toolkit
      accessibilityRole="button"
      underlayColor={DefaultStyle.color.pressFeedback}
      {...props}
      {...target}
      style={[target.style, props.style]}
    />
  );
}
