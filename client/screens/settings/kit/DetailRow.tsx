/*
 * Lays out a settings row with a title, a detail below it and, where wanted, a spinner and an
 * arrow. `LabelWithValue` and `LabelWithState` build on it and supply the detail and its font.
 * `enabled` decides the colour of the detail and whether the arrow shows, and a press goes through
 * `pressRow` with the row's title and scene.
 */
import { ActivityIndicator, type StyleProp, StyleSheet, Text, type TextStyle } from "react-native";
import { besideLabel } from "../../../core/texts/isolate";
import DefaultStyle from "../../../ui/theme";
import { RowArrow } from "./RowArrow";
import { SettingsRow } from "./SettingsRow";
import { pressRow, type TargetRowProps } from "./SettingsRowPress";

const { color, font, mixin } = DefaultStyle;

export interface DetailRowProps extends Omit<TargetRowProps, "onPress"> {
  /** The row can be pressed only when this is true. */
  readonly enabled?: boolean;
  /**
   * Left out of the base type and added again to make it optional, as a row that only shows a
   * value has no target.
   */
  readonly onPress?: TargetRowProps["onPress"];
  /** Shows a spinner beside the texts. */
  readonly loading?: boolean;
}

interface Props extends DetailRowProps {
  readonly detail: string;
  readonly detailStyle: StyleProp<TextStyle>;
  readonly titleStyle?: StyleProp<TextStyle>;
}

/** A title with the present value below it. */
export function DetailRow(props: Props) {
  const { translation, scene, enabled, loading, onPress, detail, detailStyle, titleStyle } = props;
  // Needs both `enabled` and a handler; otherwise the row gets undefined. The e-mail row of the
  // account page has neither, so it is plain text in the paler colour.
  const press = enabled && onPress && (() => pressRow({ translation, scene, onPress }));
  return (
    <SettingsRow
      title={translation}
      titleStyle={[styles.title, titleStyle]}
      detail={
        <Text style={[detailStyle, enabled ? styles.detail : styles.fixed]}>
          {besideLabel(translation, detail)}
        </Text>
      }
      onPress={press || undefined}
    >
      {loading && <ActivityIndicator size="small" color={color.brand} />}
      {enabled && <RowArrow />}
    </SettingsRow>
  );
}

const styles = StyleSheet.create({
  title: font.subheadingMedium,
  detail: { color: mixin.color(color.black, 0.5) },
  fixed: { color: mixin.color(color.black, 0.38) },
});
