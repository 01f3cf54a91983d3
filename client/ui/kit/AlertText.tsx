import { useContext, useEffect, useRef } from "react";
import { Text, type TextProps } from "react-native";
import { announce } from "../../platform/screenReader";
import { ShowInForm } from "./ShowInForm";

interface Props extends TextProps {
  readonly children: string;
}

/** A text that nobody may miss: screen readers say it as soon as it appears, and forms show it. */
export function AlertText({ children, ...props }: Props) {
  const text = useRef<Text>(null);
  const show = useContext(ShowInForm);
  useEffect(() => {
    // The role "alert" makes browsers say the text, but not phones.
    announce(children);
    show(text.current);
  }, [children, show]);
  return (
    <Text ref={text} role="alert" {...props}>
      {children}
    </Text>
  );
}
