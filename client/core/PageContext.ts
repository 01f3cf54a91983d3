import { createContext, useCallback, useContext, useEffect, useSyncExternalStore } from "react";
import { isInFront, onFrontChange } from "./inFront";
import type { Navigation } from "./Navigation";

const nothing = () => {};

/** For views outside all pages, such as dialogs: nothing covers them, and they lead nowhere. */
const NO_PAGE: Navigation = {
  navigate: () => {
    throw new Error("There is no page around this view");
  },
  goBack: nothing,
  pop: nothing,
  popToTop: nothing,
  setParams: nothing,
  isFocused: () => true,
  addListener: () => nothing,
};

/** The way to other pages for all that a page holds, however deep. */
export const PageContext = createContext(NO_PAGE);

export const useNavigation = (): Navigation => useContext(PageContext);

/** Whether the member sees the page around a view: no other covers it, and the app is in front. */
export function useIsInFront(): boolean {
  const page = useNavigation();
  const subscribe = useCallback((listener: () => void) => onFrontChange(page, listener), [page]);
  return useSyncExternalStore(subscribe, () => isInFront(page));
}

/**
 * Runs when the page around a view appears and whenever it comes back, without drawing the view
 * anew. `run` must stay the same function, or each drawing counts as a showing.
 */
export function useEachShowing(run: () => void): void {
  const page = useNavigation();
  useEffect(() => {
    // A page that has just been opened gets its focus event after its views have appeared: that is
    // the same showing.
    let isShown = false;
    const show = () => {
      if (isInFront(page)) {
        isShown = true;
        run();
      }
    };
    show();
    return onFrontChange(page, (cause) => {
      if (cause === "blur") {
        isShown = false;
      } else if (cause === "app" || !isShown) {
        show();
      }
    });
  }, [page, run]);
}
