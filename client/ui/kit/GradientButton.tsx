import {
  ActivityIndicator,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  type ViewStyle,
} from "react-native";
import DefaultStyle from "../theme";
import { brandGradient } from "./BrandGradient";
import { TouchableOpacity } from "./TouchableOpacity";

const { color, font, spacing } = DefaultStyle;

const SPINNER_ROOM = 40;
const PURPLE = "PURPLE";

const orangeBody = brandGradient();
const purpleBody = brandGradient(["#9c40f5", "#7616be"]);

interface Props {
  readonly text: string;
  /**
   * Null where the button only marks a larger area that is pressed as a whole. The button doesn't
   * ignore a second press while the first one's call runs: the screen has to.
   */
  readonly onPress?: (() => unknown) | null;
  /**
   * A button that may load gets false from the start: then its size stays the same while it loads.
   */
  readonly isLoading?: boolean;
  readonly disabled?: boolean;
  /** `GradientButton.TYPE_ORANGE` or `TYPE_PURPLE`. */
  readonly type?: string;
  /** How many lines a long label may take, where the button has room to grow. */
  readonly numberOfLines?: number;
  readonly style?: StyleProp<ViewStyle>;
  readonly textStyle?: StyleProp<TextStyle>;
}

/** The main action of a screen. */
export function GradientButton(props: Props) {
  const { text, onPress, isLoading, disabled, type, numberOfLines = 1, style, textStyle } = props;
  if (onPress === undefined) {
    console.warn("[GradientButton] Missing onPress prop");
  }
  return (
    <TouchableOpacity
      aria-busy={isLoading}
      aria-disabled={disabled}
      onPress={onPress && !disabled ? () => void onPress() : undefined}
      style={[
        styles.body,
        type === PURPLE ? purpleBody : orangeBody,
        isLoading !== undefined && styles.mayLoad,
        style,
        disabled && styles.disabled,
      ]}
    >
      <Text numberOfLines={numberOfLines} style={[styles.label, textStyle]}>
        {text}
      </Text>
      {isLoading && <ActivityIndicator size="small" color={color.white} style={styles.spinner} />}
    </TouchableOpacity>
  );
}

GradientButton.TYPE_ORANGE = "ORANGE";
GradientButton.TYPE_PURPLE = PURPLE;

const styles = StyleSheet.create({
  body: {
    minHeight: 40,
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: 18,
    paddingVertical: spacing.x1,
    borderRadius: 20,
  },
  mayLoad: { paddingHorizontal: SPINNER_ROOM },
  disabled: { opacity: 0.25 },
  label: { ...font.subheadingMedium, color: color.white, textAlign: "center" },
  spinner: { position: "absolute", right: 12 },
});
