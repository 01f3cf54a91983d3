import type { FocusEvent, View } from "react-native";
import { giveFocus } from "./giveFocus";

/** What is around a view, such as the whole page, has it only while nothing in there does. */
function isLostFor(view: View | null): boolean {
  const { activeElement } = document;
  return (
    !activeElement ||
    activeElement.contains(view as Node | null) ||
    activeElement.closest("[inert]") !== null
  );
}

/** Lets who goes by keys go on at a view when what they were on has gone. It needs a tab index. */
export function takeLostFocus(view: View | null): void {
  if (isLostFor(view)) {
    giveFocus(view as HTMLElement | null);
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
    !(isLostFor(view) || (noted.closest("[inert]") && document.activeElement?.contains(noted)))
  ) {
    return;
  }
  const name = CSS.escape(noted.getAttribute("aria-label") ?? "");
  const place = view as unknown as HTMLElement | null;
  const button = place?.querySelector<HTMLElement>(`button[aria-label="${name}"]:enabled`);
  giveFocus(button ?? place);
}
