import { Component } from "react";
import { Animated, StyleSheet, Text } from "react-native";
import { hasAnimationThread } from "../../platform/animation";
import { announce } from "../../platform/screenReader";
import DefaultStyle from "../theme";

const { color, font, mixin, sizes } = DefaultStyle;
const FADE_MS = 500;
const HOLD_MS = 1000;

interface Props {
  readonly message?: string;
  /** Called when the toast begins to fade out. */
  readonly onDisplayed?: () => void;
  readonly onGone?: () => void;
}

/** A notice that fades in, stays for a moment and fades out. Its owner then removes it. */
export class Toast extends Component<Props> {
  private readonly opacity = new Animated.Value(0);
  private hold: ReturnType<typeof setTimeout> | undefined;

  override componentDidMount() {
    if (this.props.message) {
      announce(this.props.message);
    }
    this.fade(1, () => {
      this.hold = setTimeout(() => {
        this.fade(0, () => this.props.onGone?.());
        this.props.onDisplayed?.();
      }, HOLD_MS);
    });
  }

  override componentWillUnmount() {
    clearTimeout(this.hold);
    this.opacity.stopAnimation();
  }

  override render() {
    return (
      <Animated.View role="alert" style={[styles.toast, { opacity: this.opacity }]}>
        <Text style={styles.message}>{this.props.message}</Text>
      </Animated.View>
    );
  }

  /** A fade that is cut short, such as by the removal of the toast, doesn't call `onEnd`. */
  private fade(toValue: number, onEnd: () => void): void {
    Animated.timing(this.opacity, {
      toValue,
      duration: FADE_MS,
      useNativeDriver: hasAnimationThread,
    }).start(({ finished }) => finished && onEnd());
  }
}

const styles = StyleSheet.create({
  toast: {
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 18,
    backgroundColor: mixin.color(color.white, 0.9),
    boxShadow: `0px 1px 2px ${mixin.color(color.black, 0.2)}`,
  },
  message: {
    ...font.subheadingMedium,
    paddingHorizontal: sizes.x2,
    paddingVertical: sizes.x1,
    textAlign: "center",
    color: color.black,
  },
});
