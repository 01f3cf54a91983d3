import { StyleSheet, Text, View } from "react-native";
import { besideLabel } from "../../../core/texts/isolate";
import { focusRingInside } from "../../../ui/kit/focusRing";
import { TouchableOpacity } from "../../../ui/kit/TouchableOpacity";
import DefaultStyle from "../../../ui/theme";

const { color, font, spacing } = DefaultStyle;

interface Props {
  /** The label, as the member reads it. */
  readonly translation: string;
  readonly value: string;
  /** Without it the row can't be pressed. */
  readonly onPress?: () => unknown;
}

/** A part of the filter that is changed on another page or in a dialog. */
export const FilterValueRow = ({ translation, value, onPress }: Props) => (
  <>
    <TouchableOpacity onPress={onPress} style={styles.row}>
      <Text style={styles.label}>{translation}</Text>
      <Text style={[styles.value, !onPress && styles.fixed]}>
        {besideLabel(translation, value)}
      </Text>
    </TouchableOpacity>
    {onPress && <View style={styles.line} />}
  </>
);

const styles = StyleSheet.create({
  row: {
    ...focusRingInside,
    minHeight: spacing.x9,
    justifyContent: "center",
    paddingHorizontal: spacing.x2,
    paddingVertical: spacing.x1_5,
    backgroundColor: color.white,
  },
  label: { ...font.subheadingMedium, marginBottom: spacing.x0_5, color: color.lighterBlack },
  value: { ...font.body, color: color.grey },
  fixed: { opacity: 0.38 },
  line: { height: 1, marginStart: spacing.x2, backgroundColor: color.borderGrey },
});
