import { createNavigatorFactory } from "@react-navigation/core";
import type { ComponentType, ReactElement } from "react";
import { View } from "react-native";
import { RouteView } from "./RouteView";
import type { Routes } from "./routeEntries";
import type { LibraryProps } from "./screenNavigation";

interface ScreenProps {
  readonly name: string;
  readonly children: (props: LibraryProps) => ReactElement;
}

/**
 * Only this `Screen` can tell the library what a navigator
 * holds. The navigator that is made for it here is never drawn.
 */
const { Screen }: { readonly Screen: ComponentType<ScreenProps> } = createNavigatorFactory(View)();

/** The routes as the children that the library wants for a navigator. */
export const screensOf = (routes: Routes): ReactElement[] =>
  Object.entries(routes).map(([name, entry]) => (
    <Screen key={name} name={name}>
      {(props) => <RouteView entry={entry} {...props} />}
    </Screen>
  ));
