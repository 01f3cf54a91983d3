import { Component, type ReactNode } from "react";
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import DefaultStyle from "../theme";

interface Props {
  /** From 0 to 1; what lies outside counts as the nearer end. */
  readonly progress?: number;
  readonly animated?: boolean;
  readonly width: number;
  readonly height?: number;
  /** The width of the border that `style` draws: the fill stays inside it. */
  readonly borderWidth?: number;
  readonly color?: string;
  readonly style?: StyleProp<ViewStyle>;
  readonly children?: ReactNode;
}

function clamp(progress = 0): number {
  return Math.min(1, Math.max(0, progress));
}

/** A thin bar that fills from its left edge. */
export class ProgressBar extends Component<Props> {
  private readonly fill = new Animated.Value(clamp(this.props.progress));

  override componentDidUpdate(previous: Props) {
    const { progress, animated = true } = this.props;
    if (progress === previous.progress) {
      return;
    }
    const toValue = clamp(progress);
    if (animated) {
      Animated.spring(this.fill, { toValue, bounciness: 0, useNativeDriver: false }).start();
    } else {
      this.fill.setValue(toValue);
    }
  }

  override componentWillUnmount() {
    this.fill.stopAnimation();
  }

  override render() {
    const { width, height = 2, borderWidth = 0, style, children } = this.props;
    const length = width - 2 * borderWidth;
    // Scaling works from the centre, so the fill also moves, to keep its left edge in place.
    const translateX = this.fill.interpolate({ inputRange: [0, 1], outputRange: [-length / 2, 0] });
    return (
      <View
        role="progressbar"
        aria-valuemin={0}
        aria-valuemax={100}
        aria-valuenow={Math.round(100 * clamp(this.props.progress))}
        style={[styles.bar, { width }, style]}
      >
        <Animated.View
          style={{
            width: length,
            height,
            backgroundColor: this.props.color ?? DefaultStyle.color.white,
            transform: [{ translateX }, { scaleX: this.fill }],
          }}
        />
        {children}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  bar: { overflow: "hidden" },
});
