import type { FocusEvent, View } from "react-native";

/** Lets who goes by keys go on at a view when what they were on has gone. It needs a tab index. */
export function takeLostFocus(view: View | null): void {
  const { activeElement, body } = document;
  if (!activeElement || activeElement === body || activeElement.closest("[inert]")) {
    (view as HTMLElement | null)?.focus({ preventScroll: true });
  }
}

let noted: Element | null = null;

/** For a view whose place another will take, with `passFocusOn`. */
export function noteFocus({ target }: FocusEvent): void {
  noted = target as unknown as Element;
}

/**
 * For a view that takes the place of one which has left with the focus in it: the same button gets it, so that
 * who can't see or point presses on. Whoever was in a text field goes on at the view, which needs a tab index.
 */
export function passFocusOn(view: View | null): void {
  if (!noted?.matches("button, textarea") || (noted.isConnected && !noted.closest("[inert]"))) {
    return;
  }
  const name = CSS.escape(noted.getAttribute("aria-label") ?? "");
  const place = view as unknown as HTMLElement | null;
  const button = place?.querySelector<HTMLElement>(`button[aria-label="${name}"]:enabled`);
  (button ?? place)?.focus({ preventScroll: true });
}
