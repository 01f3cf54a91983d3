import type { KeyboardListener } from "./keyboard";
import { hasMouse } from "./mouse";

/** Less than this is a browser bar that folds away, not a keyboard. */
const LEAST_HEIGHT = 120;

/** What the keyboard takes from the page: browsers tell only the part that stays visible. */
function keyboardHeight(): number {
  const visible = window.visualViewport;
  if (!visible) {
    return 0;
  }
  const height = Math.round(window.innerHeight - visible.height * visible.scale);
  return height < LEAST_HEIGHT ? 0 : height;
}

/** Without anybody typing there is no keyboard, and no need to lay the page out to see. */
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

/** Only a text field loses the focus: whoever goes by keys needs it where it is. */
export function dismissKeyboard(): void {
  const { activeElement } = document;
  if (activeElement instanceof HTMLElement && isTyping()) {
    activeElement.blur();
  }
}

export const hasScreenKeyboard = (): boolean => !hasMouse();

/** Longer than it takes. One that is part of the machine never tells. */
const MOVE_MS = 500;

/** Whether it covers the page or makes it smaller, the visible part changes. */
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
