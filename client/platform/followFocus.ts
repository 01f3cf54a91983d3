import { giveFocus } from "./giveFocus";

/** The views around an element that can take its focus, the innermost first. One without a role would be read out whole. */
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
 * The view around an element gets the focus when that can't keep it: a button that has done its work and gone, a
 * field that lets the keyboard down. Keys and screen readers would begin anew at the top. For browsers alone.
 */
export function followFocus(page: HTMLElement): () => void {
  let around: HTMLElement[] = [];
  const goOn = () => {
    if (document.activeElement === document.body) {
      giveFocus(around.find((each) => each.isConnected) ?? null);
    }
  };
  // Sizes tell also of what has been removed; not every browser tells that it has lost the focus.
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
    // What has been put out of reach, such as a card that leaves, has given its place to another.
    if (target instanceof Element && !target.closest("[inert]")) {
      // The next element has the focus only after this.
      setTimeout(goOn);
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
