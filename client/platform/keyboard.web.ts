import type { KeyboardListener } from "./keyboard";
import { hasMouse } from "./mouse";

/** A smaller change is a bar of the browser that folds away, not a keyboard. */
const LEAST_HEIGHT = 120;

/** The height of the keyboard. Browsers only tell how much of the page stays visible. */
function keyboardHeight(): number {
  const visible = window.visualViewport;
  if (!visible) {
    return 0;
  }
  const height = Math.round(window.innerHeight - visible.height * visible.scale);
  return height < LEAST_HEIGHT ? 0 : height;
}

/**
 * If nobody types, there is no keyboard. This is asked before
 * `keyboardHeight`, which makes the browser lay out the page.
 */
const isTyping = () => document.activeElement?.matches("input, textarea") ?? false;

export function onKeyboard(event: "show" | "hide", listener: KeyboardListener): () => void {
  let shown = isTyping() && keyboardHeight() > 0;
  const look = () => {
    const height = keyboardHeight();
    if (height > 0 === shown) {
      return;
    }
    shown = height > 0;
    if (shown === (event === "show")) {
      listener(height);
    }
  };
  window.visualViewport?.addEventListener("resize", look);
  return () => window.visualViewport?.removeEventListener("resize", look);
}

/** Takes the focus only from a text field. Members who use keys need it where it is. */
export function dismissKeyboard(): void {
  const { activeElement } = document;
  if (activeElement instanceof HTMLElement && isTyping()) {
    activeElement.blur();
  }
}

export const hasScreenKeyboard = (): boolean => !hasMouse();

/** Without a keyboard on the screen, the focus stays in the field: what was typed can be corrected. */
export function dismissScreenKeyboard(): void {
  if (hasScreenKeyboard()) {
    dismissKeyboard();
  }
}

/** Longer than a keyboard takes to move. A physical one never tells that it has. */
const MOVE_MS = 500;

/**
 * The visible part of the page changes, whether the keyboard covers the page or makes it smaller.
 */
export function untilKeyboard(_event: "show" | "hide"): Promise<void> {
  return new Promise((resolve) => {
    const settle = () => {
      window.visualViewport?.removeEventListener("resize", settle);
      clearTimeout(timer);
      resolve();
    };
    const timer = setTimeout(settle, MOVE_MS);
    window.visualViewport?.addEventListener("resize", settle);
  });
}

export async function hideKeyboard(): Promise<void> {
  const isShown = hasScreenKeyboard() && isTyping();
  dismissKeyboard();
  if (isShown) {
    await untilKeyboard("hide");
  }
}
