import {
  CommonActions,
  type NavigationProp,
  type ParamListBase,
  type RouteProp,
  StackActions,
} from "@react-navigation/core";
import type { Navigation } from "../../core/Navigation";
import type { Open } from "./OpenContext";
import { RouteParams } from "./RouteParams";

/** What the navigation library hands to a route. */
export interface LibraryProps {
  readonly navigation: NavigationProp<ParamListBase>;
  readonly route: RouteProp<ParamListBase>;
}

interface Surroundings {
  readonly open: Open;
  /** The page that holds this one as a tab. */
  readonly parent: Navigation;
}

/** What one screen can do with the others. */
export function screenNavigation(
  navigation: LibraryProps["navigation"],
  key: string,
  { open, parent }: Surroundings,
): Navigation {
  const isThere = () => navigation.getState().routes.some((route) => route.key === key);
  /**
   * Closes this page, or with a higher count also those below. The call may come late,
   * after an answer of the server: pages that the member has opened meanwhile stay.
   */
  const pop = (count = 1) => {
    const { type, key: target, routes, index } = navigation.getState();
    if (!isThere()) {
      return;
    }
    if (type === "stack") {
      navigation.dispatch({ ...StackActions.pop(count), source: key, target });
    } else if (routes[index]?.key === key) {
      parent.pop(count);
    }
  };
  /**
   * Whether another page lies above this one. A page that
   * has just closed itself isn't covered: it may lead on.
   */
  const isCovered = () => isThere() && !navigation.isFocused();
  return {
    navigate: (target: string, params?: Readonly<Record<string, unknown>>) =>
      open(target, params, isCovered()),
    goBack: () => pop(),
    pop,
    popToTop: () => pop(Number.MAX_SAFE_INTEGER),
    setParams: (params) => {
      const route = navigation.getState().routes.find((own) => own.key === key);
      if (!route) {
        return;
      }
      const changed = CommonActions.replaceParams(RouteParams.changed(route, params));
      navigation.dispatch({ ...changed, source: key });
    },
    isFocused: () => navigation.isFocused(),
    addListener: (event, listener) => navigation.addListener(event, listener),
  };
}
