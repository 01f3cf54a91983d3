import type { View } from "react-native";

/** Lets who goes by keys go on at a view when what they were on has gone. It needs a tab index. */
export function takeLostFocus(view: View | null): void {
  const { activeElement, body } = document;
  if (!activeElement || activeElement === body || activeElement.closest("[inert]")) {
    (view as HTMLElement | null)?.focus({ preventScroll: true });
  }
}
