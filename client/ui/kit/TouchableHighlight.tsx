import {
  type AccessibilityState,
  TouchableHighlight as Toolkit,
  type TouchableHighlightProps,
  View,
} from "react-native";
import { useTouchTarget } from "../../platform/touchTarget";
import DefaultStyle from "../theme";
import { isPressable } from "./isPressable";

/** Unlike the other touchables of React Native, this one ignores "aria-checked" and the like. */
function stateOf(props: TouchableHighlightProps): AccessibilityState {
  return {
    busy: props["aria-busy"],
    checked: props["aria-checked"],
    disabled: props["aria-disabled"],
    expanded: props["aria-expanded"],
    selected: props["aria-selected"],
  };
}

/** Shows its `underlayColor` while pressed. Without a handler it is a plain view. */
export function TouchableHighlight(props: TouchableHighlightProps) {
  const target = useTouchTarget(props);
  if (!isPressable(props)) {
    return <View {...props} />;
  }
  return (
    <Toolkit
      accessibilityRole="button"
      accessibilityState={stateOf(props)}
      underlayColor={DefaultStyle.color.pressFeedback}
      {...props}
      {...target}
      style={[target.style, props.style]}
    />
  );
}
