import { type ComponentProps, useEffect, useRef, useState } from "react";
import type { Animated } from "react-native";
import { openLayer } from "../platform/openLayers";

/** What the host gives to the view of each kind of popup. */
export interface PopupViewProps<Popup> {
  readonly popup: Popup;
  /** No dialog lies above it. */
  readonly isTopLayer: boolean;
  readonly onPopupResolve: (action: "press" | "close" | "autoClose") => void;
  /** How it comes and goes. */
  readonly style: ComponentProps<typeof Animated.View>["style"];
}

/**
 * Closes the popup by itself. Its time begins once no dialog lies above it, since nobody could read it before, and
 * then goes on: word of one payment would otherwise stand below the next offer, as if that had been paid. Without
 * a positive time it stays until the member closes it.
 */
export function useAutoClose(
  { isTopLayer, onPopupResolve }: Omit<PopupViewProps<unknown>, "popup">,
  delayMs: number,
): void {
  const resolve = useRef(onPopupResolve);
  useEffect(() => {
    resolve.current = onPopupResolve;
  });
  const [hasBegun, setHasBegun] = useState(isTopLayer);
  if (isTopLayer && !hasBegun) {
    setHasBegun(true);
  }
  useEffect(() => {
    if (delayMs <= 0) {
      return openLayer();
    }
    if (!hasBegun) {
      return;
    }
    const timer = setTimeout(() => resolve.current("autoClose"), delayMs);
    return () => clearTimeout(timer);
  }, [hasBegun, delayMs]);
}
