import { isGivingFocus } from "./giveFocus";

/**
 * The keys that lead through a page. Others, such as those for
 * the volume, don't show that the member uses the keyboard.
 */
const WAYS = ["Tab", "Enter", " ", "ArrowUp", "ArrowDown", "ArrowLeft", "ArrowRight"];

const isTextField = (target: EventTarget | null) =>
  target instanceof Element && target.matches("input, textarea");

/**
 * A page or dialog as a whole (its `tabIndex` is -1)
 * gets the focus from the app, not from a screen reader.
 */
const isReached = (element: EventTarget | null): element is HTMLElement =>
  element instanceof HTMLElement && element.tabIndex >= 0;

/**
 * Whether a press hits what has the focus. A screen reader moves the focus there before it presses.
 */
function isWithinFocus({ target }: Event): boolean {
  const { activeElement } = document;
  return isReached(activeElement) && target instanceof Node && activeElement.contains(target);
}

/**
 * Browsers don't tell whether there is a screen reader, but its members can be recognised. On a
 * computer they use keys. On a phone it moves the focus without keys, and clicks without a pointer.
 */
export function followOwnPace(listener: (isOwnPace: boolean) => void): () => void {
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  let focused = document.activeElement;
  let isPointing = false;
  const onKey = ({ key, target }: KeyboardEvent) => {
    // In a text field everybody uses keys.
    if (WAYS.includes(key) && (key === "Tab" || !isTextField(target))) {
      listener(true);
    }
  };
  const onFocus = ({ target }: FocusEvent) => {
    // When the member comes back to the window, the focus is where it was.
    const hasMoved = target !== focused;
    focused = target as Element;
    const isGiven = isPointing || isGivingFocus();
    if (hasMoved && !isGiven && isReached(target) && !isTextField(target)) {
      listener(true);
    }
  };
  const onPress = (event: PointerEvent) => {
    if (!isWithinFocus(event)) {
      listener(false);
    }
  };
  const onClick = ({ detail, isTrusted }: MouseEvent) => {
    // Clicks by the app itself aren't trusted, such as the one that opens the library of photos.
    if (detail === 0 && isTrusted) {
      listener(true);
    }
  };
  // A mouse moves the focus between these two events.
  const onMouse = ({ type }: MouseEvent) => {
    isPointing = type === "mousedown";
  };
  document.addEventListener("keydown", onKey, options);
  document.addEventListener("focusin", onFocus, options);
  document.addEventListener("pointerdown", onPress, options);
  document.addEventListener("click", onClick, options);
  document.addEventListener("mousedown", onMouse, options);
  document.addEventListener("mouseup", onMouse, options);
  return () => listening.abort();
}
