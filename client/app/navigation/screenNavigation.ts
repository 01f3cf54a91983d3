import {
  CommonActions,
  type NavigationProp,
  type ParamListBase,
  type RouteProp,
  StackActions,
} from "@react-navigation/core";
import type { Navigation } from "../../core/Navigation";
import { memberScreens } from "./later";
import type { Open } from "./OpenContext";
import { RouteParams } from "./RouteParams";

/** What the navigator library hands to a route. */
export interface LibraryProps {
  readonly navigation: NavigationProp<ParamListBase>;
  readonly route: RouteProp<ParamListBase>;
}

/** The way of one screen to the others. */
export function screenNavigation(
  navigation: LibraryProps["navigation"],
  key: string,
  open: Open,
): Navigation {
  return {
    navigate: (target: string, params?: Readonly<Record<string, unknown>>) => open(target, params),
    goBack: () => navigation.goBack(),
    pop: (count) => navigation.dispatch(StackActions.pop(count)),
    popToTop: () => navigation.dispatch(StackActions.popToTop()),
    setParams: (params) => {
      const route = navigation.getState().routes.find((own) => own.key === key);
      if (!route) {
        return;
      }
      const changed = CommonActions.replaceParams(RouteParams.changed(route, params));
      navigation.dispatch({ ...changed, source: key });
    },
    loadAhead: () => {
      memberScreens.get();
    },
    isFocused: () => navigation.isFocused(),
    addListener: (event, listener) => navigation.addListener(event, listener),
  };
}
