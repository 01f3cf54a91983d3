import { PureComponent } from "react";
import {
  ActivityIndicator,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  type ViewStyle,
} from "react-native";
import DefaultStyle from "../theme";
import { PressGuard } from "./PressGuard";
import { TouchableOpacity } from "./TouchableOpacity";

const { color, font, mixin, spacing } = DefaultStyle;

const SPINNER_RIGHT = 12;
const SPINNER_ROOM = 40;

export interface ButtonProps {
  readonly text: string;
  /** While the returned promise runs, further presses of this button are ignored. */
  readonly onPress?: (() => unknown) | null;
  readonly onLongPress?: (() => unknown) | null;
  /**
   * Shows the spinner; presses still count. A button that may load gets false from the start: then
   * it has room for the spinner, and keeps its size.
   */
  readonly isLoading?: boolean;
  readonly activityIndicatorColor?: string;
  /** Wins over `activityIndicatorColor`. */
  readonly indicatorColor?: string;
  readonly style?: StyleProp<ViewStyle>;
  readonly textStyle?: StyleProp<TextStyle>;
  /** For a button that has no room to grow with the member's letters. */
  readonly maxFontSizeMultiplier?: number;
  /** For screen readers only: to disable a button, leave out its handlers as well. */
  readonly "aria-disabled"?: boolean;
}

/** A pill with a label, without a colour of its own. Without a handler it is a plain view. */
export class Button extends PureComponent<ButtonProps> {
  private readonly guard = new PressGuard();

  private readonly onPress = () => this.guard.run(this.props.onPress);
  private readonly onLongPress = () => this.guard.run(this.props.onLongPress);

  render() {
    const { text, onPress, onLongPress, isLoading, style, textStyle } = this.props;
    const {
      activityIndicatorColor = color.white,
      indicatorColor,
      maxFontSizeMultiplier,
    } = this.props;
    return (
      <TouchableOpacity
        aria-busy={isLoading}
        aria-disabled={this.props["aria-disabled"]}
        onPress={onPress ? this.onPress : undefined}
        onLongPress={onLongPress ? this.onLongPress : undefined}
        style={[styles.body, isLoading !== undefined && styles.mayLoad, style]}
      >
        <Text maxFontSizeMultiplier={maxFontSizeMultiplier} style={[styles.label, textStyle]}>
          {text}
        </Text>
        {isLoading && (
          <ActivityIndicator
            size="small"
            color={indicatorColor ?? activityIndicatorColor}
            style={styles.spinner}
          />
        )}
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  body: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    alignSelf: "stretch",
    minHeight: 36,
    paddingHorizontal: 18,
    paddingVertical: spacing.x1,
    borderRadius: 18,
    boxShadow: `0.5px 0.5px 1px ${mixin.color(color.black, 0.1)}`,
  },
  /** On both sides, so that a long label stays in the middle and clear of the spinner. */
  mayLoad: { paddingHorizontal: SPINNER_ROOM },
  label: { ...font.bodyMedium, flexShrink: 1, color: color.white, textAlign: "center" },
  spinner: { position: "absolute", right: SPINNER_RIGHT },
});
