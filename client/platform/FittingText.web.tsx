import { useCallback, useLayoutEffect, useRef } from "react";
import { Text, type TextProps } from "react-native";

/** In hundredths, since steps of 0.05 never add up to the last one. */
const SMALLEST = 70;
const STEP = 5;

/** The widths that the browser rounds hide a last letter that is cut by less than a pixel. */
const isCut = (box: Element, words: Element) =>
  words.getBoundingClientRect().width > box.getBoundingClientRect().width ||
  box.scrollHeight > box.clientHeight;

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
    for (let size = 100 - STEP; size >= SMALLEST && isCut(box, element); size -= STEP) {
      element.style.fontSize = `${size}%`;
    }
  }, []);
  useLayoutEffect(fit, [children]);
  return (
    <Text numberOfLines={numberOfLines} onLayout={fit} {...text}>
      <Text ref={words}>{children}</Text>
    </Text>
  );
}
