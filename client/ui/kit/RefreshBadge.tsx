/*
 * Draws a button over a list that fades in while it slides down from the top edge of its parent.
 * One animated value drives both the opacity and `top`, so the two can't drift apart. Being
 * mounted with `show` set and a later change of `show` from false to true start the same run.
 * There is no way out to match it: once `show` is false, nothing is drawn.
 */
import { Component } from "react";
import { Animated, Image, StyleSheet, Text, View } from "react-native";
import { Utils } from "../../core/Utils";
import DefaultStyle from "../theme";
import { TouchableOpacity } from "./TouchableOpacity";

const { color, font, mixin, spacing } = DefaultStyle;
const HEIGHT = 36;
/**
 * The circle is centred in the badge's height, which leaves (36 - 24) / 2 = 6 points above and
 * below it. The left padding uses the same 6, so the gap is even.
 */
const ICON_HOLDER = 24;
const ICON = 12;
const SLIDE_MS = 500;
const refreshIcon = require("../../../resources/images/shared/ic_refresh_12.png");

interface Props {
  readonly show: boolean;
  readonly text: string;
  readonly onPress?: () => unknown;
  /** Where the badge comes to rest, from the top of its parent. */
  readonly positionTop: number;
}

/** A button that slides in over a list when there is something newer to load. */
export class RefreshBadge extends Component<Props> {
  /**
   * Lets owners leave out `positionTop`, although `Props` requires it.
   */
  static readonly defaultProps = { positionTop: 10 };

  /** From 0, out of sight, to 1, in its place. */
  private readonly arrival = new Animated.Value(0);

  override componentDidMount() {
    if (this.props.show) {
      this.arrive();
    }
  }

  override componentDidUpdate({ show }: Props) {
    // A new `text` while the badge is already there must not make it slide in again.
    if (this.props.show && !show) {
      this.arrive();
    }
  }

  override componentWillUnmount() {
    // A run takes half a second, so the badge may be gone before it ends.
    this.arrival.stopAnimation();
  }

  override render() {
    const { show, text, onPress, positionTop } = this.props;
    if (!show) {
      return null;
    }
    // With the default of 10, a run that is half done gives `top` 5 and an opacity of 0.5.
    const top = this.arrival.interpolate({ inputRange: [0, 1], outputRange: [0, positionTop] });
    return (
      <Animated.View
        aria-live="polite"
        style={[styles.layer, { width: Utils.deviceWidth(), opacity: this.arrival, top }]}
      >
        <TouchableOpacity onPress={() => void onPress?.()} style={styles.badge}>
          <View style={styles.iconHolder}>
            <Image source={refreshIcon} tintColor={color.white} style={styles.icon} />
          </View>
          <Text style={styles.text}>{text}</Text>
        </TouchableOpacity>
      </Animated.View>
    );
  }

  private arrive(): void {
    // The value stays at 1 after an earlier run. Without this step a second showing would have no
    // way left to go.
    this.arrival.setValue(0);
    // `top` can't be animated on the animation thread.
    Animated.timing(this.arrival, {
      toValue: 1,
      duration: SLIDE_MS,
      useNativeDriver: false,
    }).start();
  }
}

const styles = StyleSheet.create({
  layer: {
    position: "absolute",
    left: 0,
    zIndex: 10,
    alignItems: "center",
    paddingHorizontal: spacing.x2,
    pointerEvents: "box-none",
  },
  badge: {
    flexDirection: "row",
    alignItems: "center",
    minHeight: HEIGHT,
    paddingLeft: (HEIGHT - ICON_HOLDER) / 2,
    paddingRight: spacing.x2,
    paddingVertical: spacing.x0_5,
    borderRadius: HEIGHT / 2,
    backgroundColor: color.brand,
    boxShadow: `0px 1px 4px ${mixin.color(color.black, 0.2)}`,
  },
  iconHolder: {
    alignItems: "center",
    justifyContent: "center",
    width: ICON_HOLDER,
    height: ICON_HOLDER,
    marginRight: spacing.x1,
    borderRadius: ICON_HOLDER / 2,
    backgroundColor: mixin.color(color.black, 0.38),
  },
  icon: { width: ICON, height: ICON },
  text: { ...font.bodyMedium, flexShrink: 1, textAlign: "center", color: color.white },
});
