import { useEffect, useRef } from "react";
import type { MovingValue } from "../platform/movement";
import { openLayer } from "../platform/openLayers";
import { TOAST_MS } from "./PopupFactory";

/** What the host gives to the view of each kind of popup. */
export interface PopupViewProps<Popup> {
  readonly popup: Popup;
  /** No dialog lies above it. */
  readonly isTopLayer: boolean;
  readonly onPopupResolve: (action: "press" | "close" | "autoClose") => void;
  /** From 0 to 1 as it comes, and back as it goes. */
  readonly shown: MovingValue;
}

/**
 * Closes the popup by itself after a while. The time begins anew when a dialog that covered it has
 * closed, since nobody could read it meanwhile. But a short toast that was there before the dialog
 * closes at once: "Payment successful!" would seem to belong to the next offer. With a time of 0
 * the popup stays until the member closes it.
 */
export function useAutoClose(
  { isTopLayer, onPopupResolve }: Omit<PopupViewProps<unknown>, "popup">,
  delayMs: number,
): void {
  const resolve = useRef(onPopupResolve);
  useEffect(() => {
    resolve.current = onPopupResolve;
  });
  const wasOnTop = useRef(false);
  useEffect(() => {
    if (delayMs <= 0) {
      return openLayer();
    }
    if (!isTopLayer) {
      if (wasOnTop.current && delayMs <= TOAST_MS) {
        resolve.current("autoClose");
      }
      return;
    }
    wasOnTop.current = true;
    const timer = setTimeout(() => resolve.current("autoClose"), delayMs);
    return () => clearTimeout(timer);
  }, [isTopLayer, delayMs]);
}
