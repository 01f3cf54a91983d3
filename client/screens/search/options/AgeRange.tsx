import { StyleSheet, Text, useWindowDimensions, View } from "react-native";
import { Translation } from "../../../core/Translation";
import { Utils } from "../../../core/Utils";
import { RangeSlider } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";

const { color, font, spacing } = DefaultStyle;

const YOUNGEST = 18;
const OLDEST = 90;
/** Free beside the slider: the margins of the page and the two ages. */
const SIDES = 96;

interface Props {
  /** The lower age, then the upper one. */
  readonly ages: readonly number[];
  readonly onMove: (ages: readonly number[]) => void;
  readonly onChoose: (ages: readonly number[]) => void;
}

/** How young and how old the people may be whom the member meets. */
export function AgeRange({ ages, onMove, onChoose }: Props) {
  // The slider stays as wide as the page when the phone is turned.
  useWindowDimensions();
  const [youngest = YOUNGEST, oldest = OLDEST] = ages;
  return (
    <View style={styles.row}>
      <Text style={styles.age}>{youngest}</Text>
      <RangeSlider
        accessibilityLabel={Translation.get("socialprofile.profile_searchoptions_agerange_title")}
        values={[youngest, oldest]}
        min={YOUNGEST}
        max={OLDEST}
        step={1}
        snapped
        sliderLength={Utils.deviceWidth() - SIDES}
        onValuesChange={onMove}
        onValuesChangeFinish={onChoose}
      />
      <Text style={[styles.age, styles.oldest]}>{oldest}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  // The slider is as high as a finger needs, most of it empty.
  row: { flexDirection: "row", alignItems: "center", marginVertical: -spacing.x1 },
  age: { ...font.body, flex: 1, color: color.grey },
  oldest: { textAlign: "right" },
});
