import { useCallback, useLayoutEffect, useRef } from "react";
import { Text, type TextProps } from "react-native";

/** In percent: with fractions, rounding errors could skip the smallest size. */
const SMALLEST = 70;
const STEP = 5;

/**
 * Compares exact widths. The rounded ones miss a last letter that is cut off by less than a pixel.
 */
const isCut = (box: Element, words: Element) =>
  words.getBoundingClientRect().width > box.getBoundingClientRect().width ||
  box.scrollHeight > box.clientHeight;

/** A text that gets smaller, within limits, if it would be cut off after `numberOfLines`. */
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
