import { type ComponentType, Fragment, type ReactNode, useEffect, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { FurtherDown } from "../../platform/FurtherDown";
import { run } from "../../platform/movement";
import { useMovingValue } from "../../platform/useMovingValue";
import type { TabBarProps } from "./TabBarProps";

/** How long the line under the active tab takes to the next one. */
const INDICATOR_MS = 200;

export interface TabBars {
  /** A component around the bars and the pages, such as a context that they share. */
  readonly around?: ComponentType<{ readonly children: ReactNode }>;
  readonly top?: ComponentType<TabBarProps>;
  readonly bottom?: ComponentType<TabBarProps>;
}

interface Props extends TabBars, Omit<TabBarProps, "position"> {
  readonly children: ReactNode;
}

/**
 * The properties of a bar. Its line slides only to a tab that was pressed. A tab that a link opens
 * is marked at once: the page may just be coming into view, and what fades while a browser first
 * draws it can stay invisible.
 */
function useBar({ tabs, index, onPressTab }: Omit<TabBarProps, "position">): TabBarProps {
  const position = useMovingValue(index);
  const pressed = useRef<string | null>(null);
  const name = tabs[index]?.name;
  useEffect(() => {
    run(position, { to: index, ms: pressed.current === name ? INDICATOR_MS : 0 });
    pressed.current = null;
  }, [index, name, position]);
  const press = (tab: string) => {
    pressed.current = tab;
    onPressTab(tab);
  };
  return { tabs, index, position, onPressTab: press };
}

/** The pages of tabs, between the bars above and below them. */
export function TabFrame(props: Props) {
  const { around: Around = Fragment, top: Top, bottom: Bottom, children, ...tabs } = props;
  const bar = useBar(tabs);
  // The keyboard covers more of a form that begins below a bar.
  const [barHeight, setBarHeight] = useState(0);
  return (
    <Around>
      <View style={styles.frame}>
        {Top && <Top {...bar} />}
        <View
          onLayout={({ nativeEvent }) => setBarHeight(nativeEvent.layout.y)}
          style={styles.frame}
        >
          <FurtherDown by={barHeight}>{children}</FurtherDown>
        </View>
        {Bottom && <Bottom {...bar} />}
      </View>
    </Around>
  );
}

const styles = StyleSheet.create({ frame: { flex: 1 } });
