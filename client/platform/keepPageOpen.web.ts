import { isLeftBehind } from "./otherTabs";

/**
 * Has the browser ask before it closes the page, for what would be lost with it. The result ends it. After
 * a sign-out in another tab the page has to go without a question: who sits there now may be somebody else.
 */
export function keepPageOpen(): () => void {
  const ask = (event: BeforeUnloadEvent) => {
    if (!isLeftBehind()) {
      event.preventDefault();
    }
  };
  window.addEventListener("beforeunload", ask);
  return () => window.removeEventListener("beforeunload", ask);
}
