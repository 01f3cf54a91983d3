import { useContext, useEffect, useInsertionEffect, useRef } from "react";
import { View } from "react-native";
import { ViewsAround } from "./CoveredView";
import { giveFocus } from "./giveFocus";
import type { ModalLayerProps } from "./ModalLayer";
import { openLayer } from "./openLayers";
import { takeLostFocus } from "./takeLostFocus";

const FOCUSABLE =
  ":is(a[href], button, input, textarea, select, iframe, [tabindex='0']):not(:disabled)";

/** The focus ring would run around the whole screen. */
const UNMARKED = { outlineWidth: 0 };

/** Those that lie over others come later. Only the last one has the focus. */
const layers: HTMLElement[] = [];

function focusableIn(layer: HTMLElement): HTMLElement[] {
  return [...layer.querySelectorAll<HTMLElement>(FOCUSABLE)].filter(
    (element) => element.tabIndex >= 0 && element.checkVisibility({ visibilityProperty: true }),
  );
}

/** After the last element comes the first again: the page below can't be reached. */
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

  // Before an input in here takes the focus.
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
      if (isOnTop() && target instanceof Node && !layer.contains(target)) {
        giveFocus(layer);
      }
    };
    layers.push(layer);
    // On the way down: text inputs let no key come up.
    document.addEventListener("keydown", onKey, true);
    document.addEventListener("focusin", onFocus);
    return () => {
      layers.splice(layers.indexOf(layer), 1);
      document.removeEventListener("keydown", onKey, true);
      document.removeEventListener("focusin", onFocus);
      // A page that has opened meanwhile keeps it.
      takeLostFocus(focusedBefore.current as unknown as View);
    };
  }, []);

  useEffect(() => {
    const layer = view.current as unknown as HTMLElement;
    const { activeElement } = document;
    if (activeElement === layer || !layer.contains(activeElement)) {
      // A screen reader tells the name only when the focus arrives.
      layer.blur();
      giveFocus(layer);
    }
  }, [contentsId]);

  useEffect(() => {
    const layer = view.current as unknown as HTMLElement;
    let isMeant = false;
    const onClick = (event: MouseEvent) => {
      // `detail` counts the clicks in a row: the second half of a double click on what has brought the
      // contents would answer them, and may buy or delete. It also would select all that is shown later.
      isMeant ||= event.detail < 2;
      if (!isMeant) {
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
