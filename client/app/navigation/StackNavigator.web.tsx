import { StackRouter, useNavigationBuilder } from "@react-navigation/core";
import { useMemo } from "react";
import { StackedPage } from "../../platform/StackedPage";
import type { Routes } from "./routeEntries";
import { screensOf } from "./screensOf";
import { titleOf } from "./titled";

/** Screens on top of each other. A new one comes in quickly; the one below is there at once. */
export function StackNavigator({ routes }: { readonly routes: Routes }) {
  const children = useMemo(() => screensOf(routes), [routes]);
  const { state, descriptors, render } = useNavigationBuilder(StackRouter, { children });
  return render(
    state.routes.map((route, index) => (
      <StackedPage
        key={route.key}
        title={titleOf(routes, route)}
        isShown={index === state.index}
        isFirst={index === 0}
      >
        {descriptors[route.key]?.render()}
      </StackedPage>
    )),
  );
}
