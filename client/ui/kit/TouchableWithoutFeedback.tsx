import { cloneElement, type ReactElement } from "react";
import {
  TouchableWithoutFeedback as Toolkit,
  type TouchableWithoutFeedbackProps,
  type ViewProps,
} from "react-native";
import { useTouchTarget } from "../../platform/touchTarget";
import { isPressable } from "./isPressable";

interface Props extends TouchableWithoutFeedbackProps {
  /** The view that is made pressable. */
  readonly children: ReactElement<ViewProps>;
}

/** Makes a view pressable without changing its looks. */
export function TouchableWithoutFeedback({ children, ...props }: Props) {
  const { hitSlop, onLayout, ...target } = useTouchTarget(props);
  if (!isPressable(props)) {
    return children;
  }
  // React Native for browsers passes on only a few properties, so the others go to the view.
  const view = cloneElement(children, {
    ...target,
    "aria-hidden": props["aria-hidden"] ?? children.props["aria-hidden"],
    style: [target.style, children.props.style],
  });
  return (
    <Toolkit accessibilityRole="button" {...props} hitSlop={hitSlop} onLayout={onLayout}>
      {view}
    </Toolkit>
  );
}
