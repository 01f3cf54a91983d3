import { StackRouter, useNavigationBuilder } from "@react-navigation/core";
import { useMemo } from "react";
import type { Routes } from "./routeEntries";
import { screensOf } from "./screensOf";

/**
 * Shows one section at a time, and keeps no other. A section begins anew
 * each time, and nothing of the last member stays mounted behind the log-in.
 */
export function SwitchNavigator({ routes }: { readonly routes: Routes }) {
  const children = useMemo(() => screensOf(routes), [routes]);
  const { state, descriptors, render } = useNavigationBuilder(StackRouter, { children });
  const shown = state.routes[state.index];
  return render(shown && descriptors[shown.key]?.render());
}
