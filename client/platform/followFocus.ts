import { focusOnceEnabled } from "./focusOnceEnabled";
import { giveFocus } from "./giveFocus";

/**
 * The views around an element that can take over its focus, the innermost first. They
 * need a role: of a view without one, screen readers would read out the whole content.
 */
function findAround(element: HTMLElement, page: HTMLElement): HTMLElement[] {
  const around: HTMLElement[] = [];
  for (let each = element; each !== page && each.parentElement; ) {
    each = each.parentElement;
    if (each.matches("[tabindex][role]")) {
      around.push(each);
    }
  }
  return around;
}

/**
 * For browsers: when an element loses the focus and no other gets it, the view around it
 * does. It may be a button that disappears after its work, or a text field that closes the
 * keyboard. Otherwise keys and screen readers would begin again at the top of the page.
 */
export function followFocus(page: HTMLElement): () => void {
  let around: HTMLElement[] = [];
  const goOn = () => {
    if (document.activeElement === document.body) {
      giveFocus(around.find((each) => each.isConnected) ?? null);
    }
  };
  // Not every browser tells when a removed element loses the focus. But its size changes.
  const sizes = new ResizeObserver(([entry]) => {
    if (!entry?.target.isConnected) {
      goOn();
    }
  });
  const onFocus = ({ target }: FocusEvent) => {
    sizes.disconnect();
    if (target instanceof HTMLElement) {
      around = findAround(target, page);
      sizes.observe(target);
    }
  };
  const onBlur = ({ target }: FocusEvent) => {
    // A card that leaves is inert. `passFocusOn` moves its focus to the next card.
    if (target instanceof HTMLElement && !target.closest("[inert]")) {
      // The next element gets the focus only after this event.
      setTimeout(goOn);
      focusOnceEnabled(target);
    }
  };
  page.addEventListener("focusin", onFocus);
  page.addEventListener("focusout", onBlur);
  return () => {
    sizes.disconnect();
    page.removeEventListener("focusin", onFocus);
    page.removeEventListener("focusout", onBlur);
  };
}
