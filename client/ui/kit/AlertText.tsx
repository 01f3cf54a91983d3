import { useEffect } from "react";
import { Text, type TextProps } from "react-native";
import { announce } from "../../platform/screenReader";

interface Props extends TextProps {
  readonly children: string;
}

/** A text that nobody may miss: whoever hears the screen is told of it as soon as it appears. */
export function AlertText({ children, ...props }: Props) {
  // Phones don't say it because of the role, as browsers do.
  useEffect(() => announce(children), [children]);
  return (
    <Text role="alert" {...props}>
      {children}
    </Text>
  );
}
