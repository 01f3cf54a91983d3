import { type ComponentType, type ReactNode, useEffect, useRef } from "react";
import { Animated, StyleSheet, View } from "react-native";
import type { TabBarProps } from "./TabBarProps";

/** How long a bar's indicator takes to the next tab. */
const INDICATOR_MS = 200;

export interface TabBars {
  readonly top?: ComponentType<TabBarProps>;
  readonly bottom?: ComponentType<TabBarProps>;
}

interface Props extends TabBars, Omit<TabBarProps, "position"> {
  /** The pages. */
  readonly children: ReactNode;
}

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

/** The bars above and below pages that stand beside each other. */
export function TabFrame({ top: Top, bottom: Bottom, children, ...tabs }: Props) {
  const bar = { ...tabs, position: useRunningPosition(tabs.index) };
  return (
    <View style={styles.frame}>
      {Top && <Top {...bar} />}
      {children}
      {Bottom && <Bottom {...bar} />}
    </View>
  );
}

const styles = StyleSheet.create({ frame: { flex: 1 } });
