import type { ReactElement } from "react";
import { StyleSheet, Text, View } from "react-native";
import DefaultStyle from "../../../ui/theme";

const { color, font, spacing } = DefaultStyle;

interface Props {
  /** The label, as the member reads it. */
  readonly translation: string;
  readonly children: ReactElement;
}

/** A part of the filter with the control that changes it. */
export const FilterControlRow = ({ translation, children }: Props) => (
  <>
    <View style={styles.row}>
      <Text style={styles.label}>{translation}</Text>
      {children}
    </View>
    <View style={styles.line} />
  </>
);

const styles = StyleSheet.create({
  row: {
    marginHorizontal: spacing.x2,
    paddingTop: spacing.x2,
    paddingBottom: spacing.x3,
    backgroundColor: color.white,
  },
  label: { ...font.subheading, marginBottom: spacing.x2, color: color.lighterBlack },
  line: { height: 1, marginStart: spacing.x2, backgroundColor: color.borderGrey },
});
