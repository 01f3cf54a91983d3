import { TabActions, TabRouter, useNavigationBuilder } from "@react-navigation/core";
import { useMemo, useState } from "react";
import { PageLayer, PageLayers } from "../../platform/PageLayer";
import { type TabBars, TabFrame } from "../../ui/kit/TabFrame";
import { RouteParams } from "./RouteParams";
import type { TabsEntry } from "./routeEntries";
import { screensOf } from "./screensOf";
import { titleOf } from "./titled";

interface Props {
  readonly entry: TabsEntry;
  readonly bars: TabBars;
}

/** Pages beside each other with a bar that leads to them. Back never moves between them. */
export function TabNavigator({ entry, bars }: Props) {
  const { routes, mountsAll } = entry;
  const children = useMemo(() => screensOf(routes), [routes]);
  const { state, descriptors, navigation, render } = useNavigationBuilder(TabRouter, {
    children,
    backBehavior: "none",
  });

  const [seen, setSeen] = useState<readonly string[]>([]);
  const shown = state.routes[state.index]?.key ?? "";
  if (!seen.includes(shown)) {
    setSeen([...seen, shown]);
  }

  const tabs = state.routes.map((route) => ({
    name: route.name,
    title: titleOf(routes, route),
    params: RouteParams.of(route),
  }));
  // `target` limits this to these tabs: the bar may
  // change them while the member is on a page above.
  const onPressTab = (name: string) =>
    navigation.dispatch({ ...TabActions.jumpTo(name), target: state.key });

  return render(
    <TabFrame {...bars} tabs={tabs} index={state.index} onPressTab={onPressTab}>
      <PageLayers>
        {state.routes.map(
          ({ key }) =>
            (mountsAll || key === shown || seen.includes(key)) && (
              <PageLayer key={key} isShown={key === shown}>
                {descriptors[key]?.render()}
              </PageLayer>
            ),
        )}
      </PageLayers>
    </TabFrame>,
  );
}
