import { useCallback, useLayoutEffect, useRef } from "react";
import { Text, type TextProps } from "react-native";

const SMALLEST = 0.7;
const STEP = 0.05;

const isCut = (box: Element) =>
  box.scrollWidth > box.clientWidth || box.scrollHeight > box.clientHeight;

/** Gets smaller, within limits, where it would be cut after `numberOfLines`. */
export function FittingText({ numberOfLines = 1, children, ...text }: TextProps) {
  const words = useRef<Text>(null);
  const fit = useCallback(() => {
    const element = words.current as unknown as HTMLElement | null;
    const box = element?.parentElement;
    if (!element || !box) {
      return;
    }
    element.style.fontSize = "";
    for (let size = 1 - STEP; size >= SMALLEST && isCut(box); size -= STEP) {
      element.style.fontSize = `${size}em`;
    }
  }, []);
  useLayoutEffect(fit, [children]);
  return (
    <Text numberOfLines={numberOfLines} onLayout={fit} {...text}>
      <Text ref={words}>{children}</Text>
    </Text>
  );
}
