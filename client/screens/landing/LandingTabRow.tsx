import { Animated, StyleSheet, View } from "react-native";
import { choiceStop, tabGroup } from "../../platform/choiceGroups";
import { whiteFocusRingInside } from "../../ui/kit/focusRing";
import type { TabBarProps } from "../../ui/kit/TabBarProps";
import { TouchableOpacity } from "../../ui/kit/TouchableOpacity";
import DefaultStyle from "../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

export const TAB_ROW_HEIGHT = 48;

const INACTIVE = mixin.color(color.white, 0.75);

/** The tabs of the landing page as words on the header, with a line under the active one. */
export function LandingTabRow({ tabs, index, position, onPressTab }: TabBarProps) {
  const last = tabs.length - 1;
  const after = Animated.subtract(last, position);
  return (
    <View>
      <View {...tabGroup} style={styles.row}>
        {tabs.map(({ name, title }, place) => (
          <TouchableOpacity
            key={name}
            {...choiceStop(place === index)}
            accessibilityRole="tab"
            aria-selected={place === index}
            onPress={() => onPressTab(name)}
            style={styles.tab}
          >
            <Animated.Text
              maxFontSizeMultiplier={1.15}
              numberOfLines={1}
              style={[
                styles.label,
                {
                  color: position.interpolate({
                    inputRange: [place - 1, place, place + 1],
                    outputRange: [INACTIVE, color.white, INACTIVE],
                    extrapolate: "clamp",
                  }),
                },
              ]}
            >
              {title}
            </Animated.Text>
          </TouchableOpacity>
        ))}
      </View>
      <View pointerEvents="none" style={styles.track}>
        <Animated.View style={{ flex: position }} />
        <View style={styles.line} />
        <Animated.View style={{ flex: after }} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", height: TAB_ROW_HEIGHT },
  tab: {
    ...whiteFocusRingInside,
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: spacing.x1,
  },
  label: font.subheadingMedium,
  track: { position: "absolute", right: 0, bottom: 0, left: 0, flexDirection: "row" },
  line: { flex: 1, height: 2, backgroundColor: color.white },
});
