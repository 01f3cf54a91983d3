/** So late after the finger has gone a browser may still make a click of it. */
const CLICK_MS = 400;

function swallow(event: Event): void {
  event.preventDefault();
  event.stopPropagation();
}

/**
 * For a long press that brings something up under the finger: in a browser lifting it would press that,
 * though nobody has aimed at it.
 */
export function ignoreLift(): void {
  document.addEventListener("click", swallow, true);
  const end = () => {
    removeEventListener("pointerup", end, true);
    removeEventListener("pointercancel", end, true);
    // The next finger means what it touches.
    const stop = () => {
      clearTimeout(timer);
      removeEventListener("pointerdown", stop, true);
      document.removeEventListener("click", swallow, true);
    };
    const timer = setTimeout(stop, CLICK_MS);
    addEventListener("pointerdown", stop, true);
  };
  addEventListener("pointerup", end, true);
  addEventListener("pointercancel", end, true);
}
