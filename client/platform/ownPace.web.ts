import { isGivingFocus } from "./giveFocus";

/** Those that lead through a page. Whoever turns the volume up or takes a screenshot doesn't go by keys. */
const WAYS = ["Tab", "Enter", " ", "ArrowUp", "ArrowDown", "ArrowLeft", "ArrowRight"];

const isTextField = (target: EventTarget | null) =>
  target instanceof Element && target.matches("input, textarea");

/** A page or a dialog has the focus as a whole only after somebody has been brought there. */
const isReached = (element: EventTarget | null): element is HTMLElement =>
  element instanceof HTMLElement && element.tabIndex >= 0;

/** A screen reader's touch arrives where it has brought the focus to before. */
function isWithinFocus({ target }: Event): boolean {
  const { activeElement } = document;
  return isReached(activeElement) && target instanceof Node && activeElement.contains(target);
}

/**
 * A browser tells of no screen reader. On a computer whoever has one goes by keys, on a phone it moves the focus
 * without any, and clicks without a pointer.
 */
export function followOwnPace(listener: (isOwnPace: boolean) => void): () => void {
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  let focused = document.activeElement;
  let isPointing = false;
  const onKey = ({ key, target }: KeyboardEvent) => {
    // Words go into a field by keys, whatever the member does the rest with.
    if (WAYS.includes(key) && (key === "Tab" || !isTextField(target))) {
      listener(true);
    }
  };
  const onFocus = ({ target }: FocusEvent) => {
    // Whoever comes back to the window finds the focus where it was.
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
    // The app's own clicks aren't trusted, such as the one that opens the library of photos.
    if (detail === 0 && isTrusted) {
      listener(true);
    }
  };
  // The focus comes between the two.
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
