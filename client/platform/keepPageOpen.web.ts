import { isLeftBehind } from "./otherTabs";

/**
 * Makes the browser ask before it closes the page, as long as something
 * would be lost. The result ends that. After a sign-out in another tab
 * the page closes without a question: somebody else may sit there by now.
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
