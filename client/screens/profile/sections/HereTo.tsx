/*
 * Draws a title with a pencil and two lines, one for whom the member wants to meet and one for
 * where. The search filter gives both lines a text key with values, which are translated here; the
 * pencil leads to the search options. Of the settings only the unit of length matters, so the
 * comparison given to `memo` picks that one field, next to the filter and the style.
 */
import { memo } from "react";
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from "react-native";
import { useNavigation } from "../../../core/PageContext";
import { Path } from "../../../core/Path";
import { isRtlText } from "../../../core/texts/isolate";
import { Translation } from "../../../core/texts/Translation";
import type { Settings } from "../../../model/memberSettings";
import type { SearchFilter } from "../../../model/searches";
import DefaultStyle from "../../../ui/theme";
import { hereToTitle, whereText, whoText } from "./hereToTexts";
import { ProfileSectionTitle } from "./ProfileSectionTitle";
import { whenChanged } from "./whenChanged";

const { color, font } = DefaultStyle;

const METRIC = "cm";
/**
 * Stands in a line while its text can't be made, for example because the filter is still null, so
 * the section keeps its two lines.
 */
const UNKNOWN = "...";
/** Left at the end of the text if the country isn't known. */
const LOOSE_END = /, $/;

interface Props {
  readonly filter: SearchFilter | null;
  readonly settings: Settings | null;
  readonly style?: StyleProp<ViewStyle>;
}

/**
 * The direction follows the text itself: a right-to-left text reverses the row, which puts the dot
 * on its right.
 */
const Line = ({ children }: { readonly children: string }) => (
  <View style={[styles.line, isRtlText(children) && styles.rtlLine]}>
    <View style={styles.dot} />
    <Text style={styles.text}>{children}</Text>
  </View>
);

/** What the member is here for, whom they want to meet and where. */
export const HereTo = memo(
  function HereTo({ filter, settings, style }: Props) {
    const navigation = useNavigation();
    const who = filter && whoText(filter);
    // Without settings the comparison is false, so the distance isn't asked for in metric units.
    const where = filter && whereText(filter, settings?.lenghtUnit === METRIC);
    return (
      <View style={style}>
        <ProfileSectionTitle
          translation={hereToTitle(filter)}
          showEdit
          onEditPress={() => navigation.navigate(Path.PATH_SEARCH_OPTIONS)}
        />
        <Line>{who ? Translation.get(who.get, who.values) : UNKNOWN}</Line>
        <Line>
          {where ? Translation.get(where.get, where.values).replace(LOOSE_END, "") : UNKNOWN}
        </Line>
      </View>
    );
  },
  whenChanged(({ settings, ...others }) => [others, settings?.lenghtUnit]),
);

/**
 * The dot is 3 points high and starts 7 below the top, so its middle is at 8.5, beside the first
 * row of a text that wraps.
 */
const styles = StyleSheet.create({
  line: { flexDirection: "row", gap: 10 },
  rtlLine: { flexDirection: "row-reverse" },
  dot: {
    width: 3,
    height: 3,
    marginTop: 7,
    borderRadius: 1.5,
    backgroundColor: color.paleSky,
  },
  text: { ...font.body, flex: 1, minWidth: 0, color: color.paleSky },
});
