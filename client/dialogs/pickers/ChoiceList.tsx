/*
 * Draws the options of a picker as rows with a radio button or a tick box. It keeps no choice of
 * its own: the caller passes the chosen indexes, hears of each press and passes the new ones back.
 * What it does remember is the first chosen row, so that it can scroll there once the row has been
 * laid out.
 */
import { useRef } from "react";
import { ScrollView, StyleSheet, Text, View } from "react-native";
import { choiceGroup, choiceStop } from "../../platform/choiceGroups";
import { focusRingInside } from "../../ui/kit/focusRing";
import { RadioButton } from "../../ui/kit/RadioButton";
import { CheckBox } from "../../ui/kit/TickBox";
import { TouchableHighlight } from "../../ui/kit/TouchableHighlight";
import DefaultStyle from "../../ui/theme";

const { color, font, spacing } = DefaultStyle;

/** Where a row that is chosen at first comes to stand, so that others show around it. */
const ROOM_ABOVE = 96;

interface Props {
  readonly role: "radio" | "checkbox";
  readonly options: readonly string[];
  /**
   * Indexes into `options`, in any order. The first also selects the row that gets
   * `choiceStop(true)` in a radio list; if it is missing or negative, row 0 does, so there is a
   * stop before anything is chosen.
   */
  readonly chosen: readonly number[];
  /**
   * Also called for a row that is already chosen. Whether that unticks it is up to the caller.
   */
  readonly onPress: (index: number) => void;
}

/** The options of a picker. It scrolls when they need more room than the screen leaves. */
export function ChoiceList({ role, options, chosen, onPress }: Props) {
  const list = useRef<ScrollView>(null);
  // The smallest index is the topmost chosen row, since ticked options come in the order of
  // ticking: [4, 1] gives 1. With nothing chosen, `Math.min()` is Infinity, which matches no row,
  // and the list stays at the top. Later renders don't change the value.
  const firstShown = useRef(Math.min(...chosen));
  const isRadio = role === "radio";
  const Mark = isRadio ? RadioButton : CheckBox;
  return (
    <ScrollView ref={list} alwaysBounceVertical={false} style={styles.list}>
      <View {...(isRadio && choiceGroup)}>
        {options.map((label, index) => (
          <TouchableHighlight
            // The options of a request never change, and two of them may read alike.
            key={index}
            accessibilityRole={role}
            {...(isRadio && choiceStop(index === Math.max(chosen[0] ?? 0, 0)))}
            aria-checked={chosen.includes(index)}
            underlayColor={color.wildSand}
            style={focusRingInside}
            onPress={() => onPress(index)}
            onLayout={({ nativeEvent }) => {
              // Layout is reported again whenever a row moves or changes its size. Setting the ref
              // to -1 makes this happen once, so the list doesn't jump back after the member has
              // scrolled. With rows 48 high, row 4 lies at 192 and the list scrolls to 96.
              if (index === firstShown.current) {
                firstShown.current = -1;
                list.current?.scrollTo({ y: nativeEvent.layout.y - ROOM_ABOVE, animated: false });
              }
            }}
          >
            <View style={styles.row}>
              <Mark value={chosen.includes(index)} />
              <View style={[styles.label, index < options.length - 1 && styles.line]}>
                <Text style={styles.text}>{label}</Text>
              </View>
            </View>
          </TouchableHighlight>
        ))}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  list: { flexGrow: 0 },
  row: { flexDirection: "row", alignItems: "center", paddingLeft: spacing.x2_5 },
  label: {
    flex: 1,
    minHeight: 48,
    justifyContent: "center",
    marginLeft: spacing.x2_5,
    paddingRight: spacing.x2,
    paddingVertical: spacing.x1,
  },
  line: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: color.lighterGrey },
  text: { ...font.subheading, color: color.primaryText },
});
