/*
 * Shows a match score as a button and leaves presses to the owner; while `disabled`, it passes on
 * neither short nor long ones.
 */
import { memo } from "react";
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from "react-native";
import { Translation } from "../../core/texts/Translation";
import DefaultStyle from "../theme";
import { Button, type ButtonProps } from "./Button";

const { color } = DefaultStyle;

/** From here on two members count as a good match. */
const HIGH_SCORE = 80;

/**
 * `text` and `style` are left out because the component sets them itself; owners change the looks
 * through `buttonStyle` and `textStyle`.
 */
interface Props extends Omit<ButtonProps, "text" | "style"> {
  readonly score: number | null;
  readonly disabled?: boolean;
  readonly buttonStyle?: StyleProp<ViewStyle>;
  readonly textStyle?: StyleProp<TextStyle>;
}

/** How well two members match. Draws nothing without a score. */
export const MatchScoreButton = memo(function MatchScoreButton(props: Props) {
  const { score, disabled, buttonStyle, textStyle, onPress, onLongPress, ...others } = props;
  // Catches 0 as well as null.
  if (!score) {
    return null;
  }
  // `others` is spread first, so nothing in it can replace the props set here. The order of the
  // styles matters too: a disabled button with a score of 85 takes the high background but keeps
  // the opacity of 0.26, and `buttonStyle` wins over both.
  return (
    <Button
      {...others}
      text={Translation.get("shared.button_matchscore", { score })}
      aria-disabled={disabled}
      onPress={disabled ? null : onPress}
      onLongPress={disabled ? null : onLongPress}
      style={[
        disabled ? styles.disabled : styles.enabled,
        score >= HIGH_SCORE && styles.high,
        buttonStyle,
      ]}
      textStyle={[disabled && styles.disabledLabel, textStyle]}
    />
  );
});

const styles = StyleSheet.create({
  enabled: {
    backgroundColor: color.grey,
    borderWidth: 3,
    borderColor: color.white,
    boxShadow: "none",
  },
  disabled: {
    backgroundColor: color.neutralButtonDisabledBg,
    opacity: 0.26,
    boxShadow: "none",
  },
  high: { backgroundColor: color.matchScoreHigh },
  disabledLabel: { color: color.black },
});
