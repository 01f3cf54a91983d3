import type { BlurEvent, FocusEvent, View } from "react-native";
import { giveFocus } from "./giveFocus";

/** A whole page has it only while nothing on it does. */
function isLost(): boolean {
  const { activeElement, body } = document;
  return (
    !activeElement ||
    activeElement === body ||
    activeElement.matches("[role=region]") ||
    activeElement.closest("[inert]") !== null
  );
}

/** Lets who goes by keys go on at a view when what they were on has gone. It needs a tab index. */
export function takeLostFocus(view: View | null): void {
  if (isLost()) {
    giveFocus(view as HTMLElement | null);
  }
}

/** For a view with a text field: whoever has written goes on there. It needs a tab index. */
export function keepAfterWriting({ currentTarget, nativeEvent }: BlurEvent): void {
  const { target, relatedTarget } = nativeEvent as unknown as globalThis.FocusEvent;
  // Whoever leaves the window finds the field as it was.
  if (!relatedTarget && document.hasFocus() && (target as Element).matches("input, textarea")) {
    giveFocus(currentTarget as unknown as HTMLElement);
  }
}

let noted: Element | null = null;

/** For a view whose place another will take, with `passFocusOn`. */
export function noteFocus({ target, currentTarget }: FocusEvent): void {
  if (target !== currentTarget) {
    noted = target as unknown as Element;
  }
}

/**
 * For a view that takes the place of one which has left with the focus in it: the same button gets it, so that
 * who can't see or point presses on. Whoever was in a text field goes on at the view, which needs a tab index.
 */
export function passFocusOn(view: View | null): void {
  // A card that is leaving may have it as a whole, after something was written there.
  if (
    !noted ||
    !(isLost() || (noted.closest("[inert]") && document.activeElement?.contains(noted)))
  ) {
    return;
  }
  const name = CSS.escape(noted.getAttribute("aria-label") ?? "");
  const place = view as unknown as HTMLElement | null;
  const button = place?.querySelector<HTMLElement>(`button[aria-label="${name}"]:enabled`);
  giveFocus(button ?? place);
}
