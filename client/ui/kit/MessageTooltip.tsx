/*
 * Puts a text into a `BaseTooltip` and hands on everything else, the place as well as `onPress`,
 * unchanged.
 */
import { StyleSheet, Text } from "react-native";
import DefaultStyle from "../theme";
import { BaseTooltip, type TooltipPlace } from "./BaseTooltip";

const { color, font, spacing } = DefaultStyle;

interface Props extends TooltipPlace {
  readonly text: string;
  readonly onPress?: () => void;
}

/** A tooltip with a text. */
export function MessageTooltip({ text, ...tooltip }: Props) {
  return (
    <BaseTooltip {...tooltip}>
      <Text style={styles.text}>{text}</Text>
    </BaseTooltip>
  );
}

const styles = StyleSheet.create({
  text: {
    ...font.body,
    marginVertical: spacing.x1,
    marginHorizontal: spacing.x1_5,
    color: color.body,
  },
});
