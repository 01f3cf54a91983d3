import { useContext, useState } from "react";
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Utils } from "../../core/Utils";
import type { Counters } from "../../model/badgeCounters";
import { choiceStop, tabGroup } from "../../platform/choiceGroups";
import DefaultStyle from "../theme";
import { ThemeContext } from "../theme/currentTheme";
import { focusRingInside } from "./focusRing";
import type { TabBarProps } from "./TabBarProps";
import { TouchableOpacity } from "./TouchableOpacity";

const { font } = DefaultStyle;

const HEIGHT = 48;
const SIDE = 4;

export type CounterName = Exclude<keyof Counters, "clone">;

interface Props extends TabBarProps {
  /** The count that each tab shows, by the name of its route. */
  readonly counterMapping?: { readonly [tab: string]: CounterName };
  /** Tabs whose count stays while the member is looking at them. */
  readonly counterAlwaysShow?: readonly string[];
  readonly counters?: Counters | null;
  readonly style?: StyleProp<ViewStyle>;
}

/** Text tabs over their pages, with a line that slides under the active one. */
export function CounterTabBar(props: Props) {
  const { tabs, index, position, onPressTab, style } = props;
  const { counterMapping = {}, counterAlwaysShow = [], counters } = props;
  const { theme } = useContext(ThemeContext);
  const [width, setWidth] = useState(0);
  const tabWidth = width / tabs.length;

  /** What a tab has while it is the active one, and what it has a tab away and further. */
  const byDistance = <Value extends string | number>(tab: number, near: Value, far: Value) =>
    position.interpolate({
      inputRange: [tab - 1, tab, tab + 1],
      outputRange: [far, near, far] as string[] | number[],
      extrapolate: "clamp",
    });

  return (
    <View
      {...tabGroup}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={[styles.bar, { backgroundColor: theme.color.white }, style]}
    >
      {tabs.map(({ name, title }, tab) => {
        const field = counterMapping[name];
        const count = (field && counters?.[field]) ?? 0;
        const text = String(Utils.formatCounter(count));
        const fades = !counterAlwaysShow.includes(name);
        return (
          <TouchableOpacity
            key={name}
            {...choiceStop(tab === index)}
            accessibilityRole="tab"
            accessibilityLabel={count > 0 ? `${title}, ${text}` : title}
            aria-selected={tab === index}
            onPress={() => onPressTab(name)}
            style={styles.tab}
          >
            <Animated.Text
              numberOfLines={1}
              style={[
                styles.label,
                { color: byDistance(tab, theme.color.brand, theme.color.lighterBlack) },
              ]}
            >
              {title}
            </Animated.Text>
            {count > 0 && (
              <Animated.View
                style={[
                  styles.badge,
                  { backgroundColor: theme.color.badgeCounter },
                  fades && { opacity: byDistance(tab, 0, 1) },
                ]}
              >
                <Animated.Text style={[styles.count, { color: theme.color.white }]}>
                  {text}
                </Animated.Text>
              </Animated.View>
            )}
          </TouchableOpacity>
        );
      })}
      <Animated.View
        pointerEvents="none"
        style={[
          styles.indicator,
          { width: tabWidth, backgroundColor: theme.color.brand },
          { transform: [{ translateX: Animated.multiply(position, tabWidth) }] },
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: "row", minHeight: HEIGHT },
  tab: {
    ...focusRingInside,
    flex: 1,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: SIDE,
  },
  label: { ...font.subheadingMedium, flexShrink: 1 },
  badge: {
    alignItems: "center",
    justifyContent: "center",
    minWidth: 18,
    minHeight: 14,
    marginLeft: SIDE,
    paddingHorizontal: SIDE,
    borderRadius: 9,
  },
  count: { ...font.verySmallMedium },
  indicator: { position: "absolute", bottom: 0, left: 0, height: 2 },
});
