/*
 * Draws a row of text tabs with optional counts, and reports a pressed tab by its name. `index`
 * marks the selected tab for accessibility, while `position` drives what is seen: each title is
 * drawn in two colours that fade against each other, and the badges and the line follow the same
 * value. The colours are read from the theme context at render, which is why they are set inline
 * and not in the style sheet.
 */
import { useContext } from "react";
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from "react-native";
import { Utils } from "../../core/Utils";
import type { Counters } from "../../model/badgeCounters";
import { choiceStop, tabGroup } from "../../platform/choiceGroups";
import { FittingText } from "../../platform/FittingText";
import { MovingView } from "../../platform/MovingView";
import DefaultStyle from "../theme";
import { ThemeContext } from "../theme/currentTheme";
import { fadingAround } from "./fadingAround";
import { focusRingInside } from "./focusRing";
import type { TabBarProps } from "./TabBarProps";
import { TabLine } from "./TabLine";
import { TouchableOpacity } from "./TouchableOpacity";

const { font } = DefaultStyle;

const HEIGHT = 48;
const SIDE = 4;

/**
 * Leaves out `clone`, so that mapping a tab to it is a type error: the names here serve to read a
 * count.
 */
export type CounterName = Exclude<keyof Counters, "clone">;

interface Props extends TabBarProps {
  /** The count that each tab shows, by the name of its route. */
  readonly counterMapping?: { readonly [tab: string]: CounterName };
  /** Names of tabs that show their count also while they are the active tab. */
  readonly counterAlwaysShow?: readonly string[];
  readonly counters?: Counters | null;
  readonly style?: StyleProp<ViewStyle>;
}

/** Text tabs over their pages, with a line that slides under the active one. */
export function CounterTabBar(props: Props) {
  const { tabs, index, position, onPressTab, style } = props;
  const { counterMapping = {}, counterAlwaysShow = [], counters } = props;
  const { theme } = useContext(ThemeContext);

  return (
    <View {...tabGroup} style={[styles.bar, { backgroundColor: theme.color.white }, style]}>
      {tabs.map(({ name, title }, tab) => {
        const field = counterMapping[name];
        // Becomes 0 for a tab without a mapping, for missing `counters` and for an absent count.
        // At 0 there is no badge, and the spoken label is the title alone.
        const count = (field && counters?.[field]) ?? 0;
        const text = String(Utils.formatCounter(count));
        // If true, the badge fades out as its tab becomes the active one. Otherwise its look has 1
        // at both ends, so it stays visible.
        const fades = !counterAlwaysShow.includes(name);
        // A title of several words, which some languages need, may take two lines.
        const lines = title.includes(" ") ? 2 : 1;
        // Names must be unique, as they are both the React key and what `onPressTab` receives. The
        // coloured title lies over the plain one, which alone sets the size, so both need the same
        // line count and label style to coincide. The copy is hidden from screen readers.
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
            <View style={styles.title}>
              <MovingView follows={position} look={fadingAround(tab, 0, 1)}>
                <FittingText
                  numberOfLines={lines}
                  style={[styles.label, { color: theme.color.lighterBlack }]}
                >
                  {title}
                </FittingText>
              </MovingView>
              <MovingView
                aria-hidden
                follows={position}
                look={fadingAround(tab, 1, 0)}
                style={StyleSheet.absoluteFill}
              >
                <FittingText
                  numberOfLines={lines}
                  style={[styles.label, { color: theme.color.brand }]}
                >
                  {title}
                </FittingText>
              </MovingView>
            </View>
            {count > 0 && (
              <MovingView
                follows={position}
                look={fadingAround(tab, fades ? 0 : 1, 1)}
                style={[styles.badge, { backgroundColor: theme.color.badgeCounter }]}
              >
                <Text style={[styles.count, { color: theme.color.white }]}>{text}</Text>
              </MovingView>
            )}
          </TouchableOpacity>
        );
      })}
      <TabLine
        tabs={tabs.length}
        position={position}
        style={{ backgroundColor: theme.color.brand }}
      />
    </View>
  );
}

/**
 * A minimum height rather than a fixed one lets the bar grow with a title of two lines.
 * `flexShrink` on the title makes a long one give way to the badge beside it.
 */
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
  title: { flexShrink: 1 },
  label: { ...font.subheadingMedium, textAlign: "center" },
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
});
