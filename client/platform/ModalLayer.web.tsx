import { useContext, useEffect, useInsertionEffect, useRef } from "react";
import { View } from "react-native";
import { ViewsAround } from "./CoveredView";
import { giveFocus, isGivingFocus } from "./giveFocus";
import type { ModalLayerProps } from "./ModalLayer";
import { openLayer } from "./openLayers";
import { takeLostFocus } from "./takeLostFocus";

const FOCUSABLE =
  ":is(a[href], button, input, textarea, select, iframe, [tabindex='0']):not(:disabled)";

/** Otherwise the focus ring would run around the whole screen. */
const UNMARKED = { outlineWidth: 0 };

/** All open layers, the top one last. Only that one may have the focus. */
const layers: HTMLElement[] = [];

function focusableIn(layer: HTMLElement): HTMLElement[] {
  return [...layer.querySelectorAll<HTMLElement>(FOCUSABLE)].filter(
    (element) => element.tabIndex >= 0 && element.checkVisibility({ visibilityProperty: true }),
  );
}

/**
 * After the last element, the Tab key leads to the first again: it must not reach the page below.
 */
function moveFocus(layer: HTMLElement, event: KeyboardEvent): void {
  const elements = focusableIn(layer);
  const edge = event.shiftKey ? elements[0] : elements.at(-1);
  const { activeElement } = document;
  if (
    !edge ||
    activeElement === edge ||
    activeElement === layer ||
    !layer.contains(activeElement)
  ) {
    event.preventDefault();
    (event.shiftKey ? elements.at(-1) : elements[0])?.focus();
  }
}

/** Lies over everything else, and keeps the focus and the screen reader within it while it does. */
export function ModalLayer({ name, contentsId, onEscape, style, children }: ModalLayerProps) {
  const view = useRef<View>(null);
  const leave = useRef(onEscape);
  const focusedBefore = useRef<Element>(null);

  // Noted before a text field in here takes the focus.
  useInsertionEffect(() => {
    focusedBefore.current = document.activeElement;
  }, []);

  const within = useContext(ViewsAround);
  useEffect(() => openLayer(within), [within]);

  useEffect(() => {
    leave.current = onEscape;
  });

  useEffect(() => {
    const layer = view.current as unknown as HTMLElement;
    const isOnTop = () => layers.at(-1) === layer;
    const onKey = (event: KeyboardEvent) => {
      if (!isOnTop() || event.isComposing) {
        return;
      }
      if (event.key === "Tab") {
        moveFocus(layer, event);
      }
      if (event.key === "Escape") {
        leave.current();
      }
    };
    const onFocus = ({ target }: FocusEvent) => {
      // A layer that closes is gone a moment before it stops listening.
      const isHere = layer.isConnected && isOnTop();
      if (isHere && target instanceof Element && !layer.contains(target)) {
        if (isGivingFocus()) {
          // The page below has changed: the focus belongs there as soon as this has closed.
          focusedBefore.current = target;
        }
        giveFocus(layer);
      }
    };
    layers.push(layer);
    // In the capture phase: text fields keep their key events from bubbling up.
    document.addEventListener("keydown", onKey, true);
    document.addEventListener("focusin", onFocus);
    return () => {
      layers.splice(layers.indexOf(layer), 1);
      document.removeEventListener("keydown", onKey, true);
      document.removeEventListener("focusin", onFocus);
      // The focus returns to where it was, unless a page that has opened meanwhile has taken it.
      takeLostFocus(focusedBefore.current as unknown as View);
    };
  }, []);

  useEffect(() => {
    const layer = view.current as unknown as HTMLElement;
    const { activeElement } = document;
    if (activeElement === layer || !layer.contains(activeElement)) {
      // Screen readers read out the name only when the focus arrives.
      layer.blur();
      giveFocus(layer);
    }
  }, [contentsId]);

  useEffect(() => {
    const layer = view.current as unknown as HTMLElement;
    let takesClicks = false;
    const onClick = (event: MouseEvent) => {
      // `detail` counts the clicks in a row. The second half of a double
      // click on the button that opened the layer would answer it, and
      // might buy or delete something. It would also select text.
      takesClicks ||= event.detail < 2;
      if (!takesClicks) {
        event.stopPropagation();
        event.preventDefault();
      }
    };
    layer.addEventListener("mousedown", onClick, true);
    layer.addEventListener("click", onClick, true);
    return () => {
      layer.removeEventListener("mousedown", onClick, true);
      layer.removeEventListener("click", onClick, true);
    };
  }, [contentsId]);

  return (
    <View
      ref={view}
      role="dialog"
      aria-modal
      aria-label={name}
      tabIndex={-1}
      style={[style, UNMARKED]}
    >
      {children}
    </View>
  );
}
