import { TabActions, TabRouter, useNavigationBuilder } from "@react-navigation/core";
import { useEffect, useMemo, useRef, useState } from "react";
import { Animated, StyleSheet, View } from "react-native";
import { PageLayer, PageLayers } from "../../platform/PageLayer";
import type { TabBarProps } from "../../ui/kit/TabBarProps";
import { RouteParams } from "./RouteParams";
import type { TabBars, TabsEntry } from "./routeEntries";
import { screensOf } from "./screensOf";

/** How long a bar's indicator takes to the next tab. The pages change at once. */
const INDICATOR_MS = 200;

function useRunningPosition(index: number): Animated.Value {
  const position = useRef(new Animated.Value(index)).current;
  useEffect(() => {
    // Colours and widths follow it, which the phone can't animate by itself.
    const run = Animated.timing(position, {
      toValue: index,
      duration: INDICATOR_MS,
      useNativeDriver: false,
    });
    run.start();
    return () => run.stop();
  }, [index, position]);
  return position;
}

interface Props {
  readonly entry: TabsEntry;
  readonly bars: TabBars;
}

/** Pages beside each other with a bar that leads to them. Back never moves between them. */
export function TabNavigator({ entry, bars: { top: Top, bottom: Bottom } }: Props) {
  const { routes, mountsAll } = entry;
  const children = useMemo(() => screensOf(routes), [routes]);
  const { state, descriptors, navigation, render } = useNavigationBuilder(TabRouter, {
    children,
    backBehavior: "none",
  });
  const position = useRunningPosition(state.index);

  const [seen, setSeen] = useState<readonly string[]>([]);
  const shown = state.routes[state.index]?.key ?? "";
  if (!seen.includes(shown)) {
    setSeen([...seen, shown]);
  }

  const bar: TabBarProps = {
    tabs: state.routes.map((route) => {
      const params = RouteParams.of(route);
      const tab = routes[route.name];
      const title = tab && "options" in tab ? tab.options.title?.(params) : undefined;
      return { name: route.name, title: title ?? "", params };
    }),
    index: state.index,
    position,
    // Only within these tabs: a bar may change them while the member is on a page above.
    onPressTab: (name) => navigation.dispatch({ ...TabActions.jumpTo(name), target: state.key }),
  };

  return render(
    <View style={styles.fill}>
      {Top && <Top {...bar} />}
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
      {Bottom && <Bottom {...bar} />}
    </View>,
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
