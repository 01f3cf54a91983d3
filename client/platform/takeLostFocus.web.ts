import type { FocusEvent, View } from "react-native";
import { focusOnceEnabled } from "./focusOnceEnabled";
import { giveFocus } from "./giveFocus";

/**
 * Whether the focus is nowhere, on something around the view,
 * such as the whole page, or on something that is out of reach.
 */
function isLostFor(view: View | null): boolean {
  const { activeElement } = document;
  return (
    !activeElement ||
    activeElement.contains(view as Node | null) ||
    activeElement.closest("[inert]") !== null
  );
}

/**
 * Moves the focus to a view if the element that had it has gone,
 * so that keys lead on from there. The view needs a tab index.
 */
export function takeLostFocus(view: View | null): void {
  if (isLostFor(view)) {
    const element = view as HTMLElement | null;
    giveFocus(element);
    focusOnceEnabled(element);
  }
}

let noted: Element | null = null;

/**
 * Notes which element in a view has the focus. For a view that
 * another one will replace, which then calls `passFocusOn`.
 */
export function noteFocus({ target, currentTarget }: FocusEvent): void {
  if (target !== currentTarget) {
    noted = target as unknown as Element;
  }
}

/**
 * For a view that has replaced another one, which had the focus in it. The button
 * with the same name gets the focus, so that members who can't see or point can press
 * on. Without such a button the view itself gets it, for which it needs a tab index.
 */
export function passFocusOn(view: View | null): void {
  // After something was written on a card, the focus may be on the whole card while it leaves.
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
