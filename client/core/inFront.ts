import { currentAppState, onAppStateChange } from "../platform/appState";
import type { Navigation } from "./Navigation";

/** Whether the member sees the page: no other covers it, and the app is in front. */
export const isInFront = (page: Navigation): boolean =>
  page.isFocused() && currentAppState() === "active";

/** Calls the listener when a page may have come to the front or been covered, with the cause. */
export function onFrontChange(
  page: Navigation,
  listener: (cause: "focus" | "blur" | "app") => void,
): () => void {
  const ends = [
    page.addListener("focus", () => listener("focus")),
    page.addListener("blur", () => listener("blur")),
    onAppStateChange(() => listener("app")),
  ];
  return () => {
    for (const end of ends) {
      end();
    }
  };
}
