import { useMemo, useState } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { MovingView } from "../../platform/MovingView";
import type { MovingValue } from "../../platform/movement";

interface Props {
  readonly tabs: number;
  /** The active tab's place, which moves smoothly from one to the next. */
  readonly position: MovingValue;
  readonly style?: StyleProp<ViewStyle>;
}

/** The line that slides along the lower edge of a bar, under the active tab. */
export function TabLine({ tabs, position, style }: Props) {
  const [width, setWidth] = useState(0);
  const look = useMemo(() => ({ at: [0, tabs], translateX: [0, width] }), [tabs, width]);
  return (
    <View
      pointerEvents="none"
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={styles.edge}
    >
      <MovingView
        follows={position}
        look={look}
        style={[styles.line, { width: width / tabs }, style]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  edge: { position: "absolute", right: 0, bottom: 0, left: 0 },
  line: { height: 2 },
});
