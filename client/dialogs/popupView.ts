import { type ComponentProps, useEffect, useRef } from "react";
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
 * Closes the popup by itself. The time begins anew after a dialog lay above it, since nobody could
 * read it meanwhile. Without a positive time it stays until the member closes it.
 */
export function useAutoClose(
  { isTopLayer, onPopupResolve }: Omit<PopupViewProps<unknown>, "popup">,
  delayMs: number,
): void {
  const resolve = useRef(onPopupResolve);
  useEffect(() => {
    resolve.current = onPopupResolve;
  });
  useEffect(() => {
    if (delayMs <= 0) {
      return openLayer();
    }
    if (!isTopLayer) {
      return;
    }
    const timer = setTimeout(() => resolve.current("autoClose"), delayMs);
    return () => clearTimeout(timer);
  }, [isTopLayer, delayMs]);
}
