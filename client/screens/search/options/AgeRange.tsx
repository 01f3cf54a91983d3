import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { useWindowSize } from "../../../platform/useWindowSize";
import { RangeSlider } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";

const { color, font, spacing } = DefaultStyle;

const YOUNGEST = 18;
const OLDEST = 90;
/** The width beside the slider: the margins of the page, and the two ages. */
const SIDES = 96;

interface Props {
  readonly minAge: number | null;
  readonly maxAge: number | null;
  readonly onChoose: (minAge: number, maxAge: number) => void;
}

/** How young and how old the people may be whom the member meets. */
export function AgeRange({ minAge, maxAge, onChoose }: Props) {
  /** Where the thumbs stand while the member moves one. */
  const [moved, setMoved] = useState<readonly number[] | null>(null);
  const { width } = useWindowSize();
  const [youngest = YOUNGEST, oldest = OLDEST] = moved ?? [minAge ?? YOUNGEST, maxAge ?? OLDEST];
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
        sliderLength={width - SIDES}
        onValuesChange={setMoved}
        onValuesChangeFinish={([min = youngest, max = oldest]) => {
          setMoved(null);
          onChoose(min, max);
        }}
      />
      <Text style={[styles.age, styles.oldest]}>{oldest}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  // Takes back some of the slider's height, which is mostly empty room for a finger.
  row: { flexDirection: "row", alignItems: "center", marginVertical: -spacing.x1 },
  age: { ...font.body, flex: 1, color: color.grey },
  oldest: { textAlign: "right" },
});
