import { StyleSheet } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import DefaultStyle from "../../../ui/theme";
import { DetailRow, type DetailRowProps } from "./DetailRow";

const { color, font, mixin } = DefaultStyle;

interface Props extends DetailRowProps {
  readonly value: boolean;
}

/** A setting that is on or off, which can be switched behind the row when that is enabled. */
export const LabelWithState = ({ value, ...row }: Props) => (
  <DetailRow
    {...row}
    detail={Translation.get(value ? "settings.on" : "settings.off")}
    detailStyle={font.caption}
    titleStyle={!row.enabled && styles.disabled}
  />
);

const styles = StyleSheet.create({ disabled: { color: mixin.color(color.black, 0.26) } });
