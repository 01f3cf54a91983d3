import { type ComponentType, Fragment, type ReactNode, useEffect } from "react";
import { StyleSheet, View } from "react-native";
import { type MovingValue, run } from "../../platform/movement";
import { useMovingValue } from "../../platform/useMovingValue";
import type { TabBarProps } from "./TabBarProps";

/** How long a bar's indicator takes to the next tab. */
const INDICATOR_MS = 200;

export interface TabBars {
  /** Holds what the bars and the pages share. */
  readonly around?: ComponentType<{ readonly children: ReactNode }>;
  readonly top?: ComponentType<TabBarProps>;
  readonly bottom?: ComponentType<TabBarProps>;
}

interface Props extends TabBars, Omit<TabBarProps, "position"> {
  /** The pages. */
  readonly children: ReactNode;
}

function useRunningPosition(index: number): MovingValue {
  const position = useMovingValue(index);
  useEffect(() => run(position, { to: index, ms: INDICATOR_MS }), [index, position]);
  return position;
}

/** The bars above and below pages that stand beside each other. */
export function TabFrame(props: Props) {
  const { around: Around = Fragment, top: Top, bottom: Bottom, children, ...tabs } = props;
  const bar = { ...tabs, position: useRunningPosition(tabs.index) };
  return (
    <Around>
      <View style={styles.frame}>
        {Top && <Top {...bar} />}
        {children}
        {Bottom && <Bottom {...bar} />}
      </View>
    </Around>
  );
}

const styles = StyleSheet.create({ frame: { flex: 1 } });
