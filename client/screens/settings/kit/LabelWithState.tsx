import { StyleSheet } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import DefaultStyle from "../../../ui/theme";
import { DetailRow, type DetailRowProps } from "./DetailRow";

const { color, font, mixin } = DefaultStyle;

interface Props extends DetailRowProps {
  readonly value: boolean;
}

/** Says whether a setting is on or off. An enabled row leads to a page with its switch. */
export const LabelWithState = ({ value, ...row }: Props) => (
  <DetailRow
    {...row}
    detail={Translation.get(value ? "settings.on" : "settings.off")}
    detailStyle={font.caption}
    titleStyle={!row.enabled && styles.disabled}
  />
);

const styles = StyleSheet.create({ disabled: { color: mixin.color(color.black, 0.26) } });
