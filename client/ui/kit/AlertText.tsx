import { useEffect } from "react";
import { Text, type TextProps } from "react-native";
import { announce } from "../../platform/screenReader";

interface Props extends TextProps {
  readonly children: string;
}

/** A text that nobody may miss: screen readers say it as soon as it appears. */
export function AlertText({ children, ...props }: Props) {
  // The role "alert" makes browsers say the text, but not phones.
  useEffect(() => announce(children), [children]);
  return (
    <Text role="alert" {...props}>
      {children}
    </Text>
  );
}
