/** How long after the finger has gone a browser may still send a click. */
const CLICK_MS = 400;

function swallow(event: Event): void {
  event.preventDefault();
  event.stopPropagation();
}

/**
 * For a long press that makes something appear under the
 * finger: in a browser, lifting the finger would press that.
 */
export function ignoreLift(): void {
  document.addEventListener("click", swallow, true);
  const end = () => {
    removeEventListener("pointerup", end, true);
    removeEventListener("pointercancel", end, true);
    // The next touch counts again.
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
