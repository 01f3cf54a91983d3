/*
 * Shows a row of tabs, a line that slides under the selected one, and that tab's page below. The
 * index of the selected tab is the shared state: a press or a new `selectedTab` sets it, and the
 * marked tab, the page and the line's movement all follow from it. The order of the tabs is fixed
 * at mounting, while their labels and pages are read from the present children at each render.
 */
import { Children, cloneElement, type ReactElement, useEffect, useState } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { choiceStop, tabGroup } from "../../platform/choiceGroups";
import { run } from "../../platform/movement";
import { useMovingValue } from "../../platform/useMovingValue";
import DefaultStyle from "../theme";
import { focusRingInside } from "./focusRing";
import type { HeaderWithTabsItemProps } from "./HeaderWithTabsItem";
import { TabLine } from "./TabLine";
import { TouchableOpacity } from "./TouchableOpacity";

const { color, sizes } = DefaultStyle;

const SLIDE_MS = 250;

type Tab = ReactElement<HeaderWithTabsItemProps>;

interface Props {
  /** The `routeKey` of a tab; a later change shows that tab. */
  readonly selectedTab: string;
  /** Called only after a press on a tab. */
  readonly onChange?: (index: number) => void;
  /** Tabs that come later are ignored: the bar keeps those that it was mounted with. */
  readonly children: Tab | Tab[];
  /**
   * Left out, the line jumps to its new place in 0 ms.
   */
  readonly animationEnabled?: boolean;
  readonly tabBarStyle?: StyleProp<ViewStyle>;
  readonly headerIndicatorStyle?: StyleProp<ViewStyle>;
}

/** A bar of tabs over the page of the selected one. */
export function HeaderWithTabs(props: Props) {
  const { selectedTab, onChange, animationEnabled, tabBarStyle, headerIndicatorStyle } = props;
  // Turns a single tab into an array too, and drops children that are null or false.
  const tabs = Children.toArray(props.children) as Tab[];
  // The function runs only for the first render, which keeps the places stable: an index always
  // means the same route.
  const [routes] = useState(() => tabs.map((tab) => tab.props.routeKey));
  // A `selectedTab` that isn't among the routes gives -1, and then no tab is marked as selected.
  const [index, setIndex] = useState(() => routes.indexOf(selectedTab));
  const position = useMovingValue(index);

  // Runs again only when `selectedTab` itself changes. A press therefore holds even if the owner
  // never passes the new key back, and `onChange` isn't called from here.
  useEffect(() => setIndex(routes.indexOf(selectedTab)), [routes, selectedTab]);

  useEffect(() => {
    run(position, { to: index, ms: animationEnabled ? SLIDE_MS : 0 });
  }, [animationEnabled, index, position]);

  // A press on the tab that is already selected calls `onChange` as well.
  const select = (pressed: number) => {
    setIndex(pressed);
    onChange?.(pressed);
  };
  // Searches the present children, so a page shows its latest content. If a tab has gone since
  // mounting, its place in the bar stays but is empty.
  const tabOf = (route: string) => tabs.find((tab) => tab.props.routeKey === route);

  return (
    <View style={styles.container}>
      <View {...tabGroup} style={[styles.bar, tabBarStyle]}>
        {routes.map((route, place) => {
          const tab = tabOf(route);
          const selected = place === index;
          return (
            <TouchableOpacity
              key={route}
              {...choiceStop(selected)}
              accessibilityRole="tab"
              aria-selected={selected}
              onPress={() => select(place)}
              style={styles.tab}
            >
              {tab && cloneElement(tab, { selected })}
            </TouchableOpacity>
          );
        })}
        <TabLine
          tabs={routes.length}
          position={position}
          style={[styles.line, headerIndicatorStyle]}
        />
      </View>
      <View style={styles.page}>{tabOf(routes[index] ?? "")?.props.children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  container: { flex: 1 },
  bar: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    paddingVertical: 5,
    backgroundColor: color.defaultBackground,
  },
  tab: { ...focusRingInside, flex: 1, minHeight: sizes.x5, justifyContent: "center" },
  line: { backgroundColor: color.brand },
  page: { flex: 1 },
});
