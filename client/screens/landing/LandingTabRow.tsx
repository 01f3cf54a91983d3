/*
 * Draws the landing page's tabs as equally wide words and a line that marks the active one. Two
 * inputs describe the same choice: `index` switches at once and tells assistive technology which
 * tab is selected, while `position` moves and drives the fading of the words and the line. A press
 * only reports the tab's name through `onPressTab`; the parent changes the index.
 */
import { StyleSheet, View } from "react-native";
import { choiceStop, tabGroup } from "../../platform/choiceGroups";
import { FittingText } from "../../platform/FittingText";
import { MovingView } from "../../platform/MovingView";
import { fadingAround } from "../../ui/kit/fadingAround";
import { whiteFocusRingInside } from "../../ui/kit/focusRing";
import type { TabBarProps } from "../../ui/kit/TabBarProps";
import { TabLine } from "../../ui/kit/TabLine";
import { TouchableOpacity } from "../../ui/kit/TouchableOpacity";
import DefaultStyle from "../../ui/theme";

const { color, font, spacing } = DefaultStyle;

/**
 * The tab bar lays this row over the bottom of the header and pads the header by the same amount,
 * so that the logo is centred in the space above the tabs.
 */
export const TAB_ROW_HEIGHT = 48;

/**
 * For the words of tabs that aren't active; the active one has an opacity of 1.
 */
const INACTIVE_OPACITY = 0.75;

/** The tabs of the landing page as words on the header, with a line under the active one. */
export function LandingTabRow({ tabs, index, position, onPressTab }: TabBarProps) {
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
            <MovingView
              follows={position}
              look={fadingAround(place, 1, INACTIVE_OPACITY)}
              style={styles.words}
            >
              <FittingText maxFontSizeMultiplier={1.15} style={styles.label}>
                {title}
              </FittingText>
            </MovingView>
          </TouchableOpacity>
        ))}
      </View>
      <TabLine tabs={tabs.length} position={position} style={styles.line} />
    </View>
  );
}

/**
 * With `flex: 1` each of two tabs gets half the width, however long its word is.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", height: TAB_ROW_HEIGHT },
  tab: {
    ...whiteFocusRingInside,
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: spacing.x1,
  },
  /** Keeps large letters from reaching into the next tab. */
  words: { maxWidth: "100%" },
  label: { ...font.subheadingMedium, color: color.white },
  line: { backgroundColor: color.white },
});
