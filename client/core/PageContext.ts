import { createContext, useCallback, useContext, useSyncExternalStore } from "react";
import { currentAppState, onAppStateChange } from "../platform/appState";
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
  loadAhead: nothing,
  isFocused: () => true,
  addListener: () => nothing,
};

/** The way to other pages for all that a page holds, however deep. */
export const PageContext = createContext(NO_PAGE);

export const useNavigation = (): Navigation => useContext(PageContext);

/** Whether the member sees the page around a view: no other covers it, and the app is in front. */
export function useIsInFront(): boolean {
  const navigation = useNavigation();
  const subscribe = useCallback(
    (onChange: () => void) => {
      const ends = [
        navigation.addListener("focus", onChange),
        navigation.addListener("blur", onChange),
        onAppStateChange(onChange),
      ];
      return () => {
        for (const end of ends) {
          end();
        }
      };
    },
    [navigation],
  );
  return useSyncExternalStore(
    subscribe,
    () => navigation.isFocused() && currentAppState() === "active",
  );
}
