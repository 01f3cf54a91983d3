import { Component, type ReactNode } from "react";
import {
  type GestureResponderEvent,
  Image,
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from "react-native";
import { Utils } from "../../core/Utils";
import { ApplicationResources } from "../images/ApplicationResources";
import DefaultStyle from "../theme";
import { TouchableWithoutFeedback } from "./TouchableWithoutFeedback";

const { color, mixin } = DefaultStyle;
const RADIUS = 8;
const ARROW_WIDTH = 32;
const ARROW_HEIGHT = 11;
const HOME_BAR_HEIGHT = 20;
const WIDEST_SHARE = 0.8;

/** The middle of the arrow stays this far from the sides of the holder. */
const ARROW_EDGE = RADIUS + ARROW_WIDTH / 2;

/** One of `top` and `bottom` and one of `left` and `right`: the point that the arrow aims at. */
export interface TooltipPlace {
  /** From the parent's top; the arrow points up. */
  readonly top?: number | null;
  /** From the parent's bottom; the arrow points down. */
  readonly bottom?: number | null;
  /** From the window's edges. The parent is as wide as the window. */
  readonly left?: number | null;
  readonly right?: number | null;
}

interface Props extends TooltipPlace {
  readonly backgroundColor?: string;
  readonly onPress?: (event: GestureResponderEvent) => void;
  readonly style?: StyleProp<ViewStyle>;
  readonly children?: ReactNode;
}

interface State {
  /** The width of the balloon with its margins; null until it has been laid out. */
  readonly width: number | null;
}

function checkOne(name: string, other: string, value: unknown, otherValue: unknown): void {
  const given = [value, otherValue].filter((side) => typeof side === "number").length;
  if (given === 2) {
    throw new Error(`${name} and ${other.toLowerCase()} can not both be filled in`);
  }
  if (given === 0) {
    throw new Error(`${name} or ${other.toLowerCase()} should be filled in`);
  }
}

/**
 * Where a balloon of this width stands, and its arrow within it, so that the arrow aims at `x`. The
 * middle of the arrow stays `edge` away from the balloon's sides.
 */
export function placeBalloon(x: number, width: number, windowWidth: number, edge = ARROW_EDGE) {
  const centred = (windowWidth - width) / 2;
  let left = centred;
  if (x < centred + edge) {
    left = x - edge;
  } else if (x > centred + width - edge) {
    left = x - width + edge;
  }
  return { left, arrowLeft: Math.max(0, Math.min(x - left - edge, width - 2 * edge)) };
}

/** A balloon with an arrow that aims at a point of the screen. */
export class BaseTooltip extends Component<Props, State> {
  override state: State = { width: null };

  override render() {
    const { top, bottom, left, right, backgroundColor = color.white, onPress } = this.props;
    checkOne("Top", "Bottom", top, bottom);
    checkOne("Left", "Right", left, right);

    const { width } = this.state;
    const windowWidth = Utils.deviceWidth();
    const x = left ?? windowWidth - (right ?? 0);
    const place = placeBalloon(x, width ?? 0, windowWidth);
    const homeBar = Utils.hasHomebarIndicator() ? HOME_BAR_HEIGHT : 0;
    const isBelow = typeof top === "number";
    const edge = isBelow ? { top } : { bottom: (bottom ?? 0) + homeBar };
    return (
      <View
        onLayout={this.measure}
        // The margins let presses through to what lies below them.
        pointerEvents="box-none"
        style={[
          styles.holder,
          { ...edge, maxWidth: WIDEST_SHARE * windowWidth },
          // The width is measured at the left edge and then kept: near the right edge a browser
          // would squeeze the balloon.
          width === null ? styles.unmeasured : { left: place.left, width },
          this.props.style,
        ]}
      >
        <TouchableWithoutFeedback onPress={width === null ? undefined : onPress}>
          <View style={[styles.balloon, { backgroundColor }]}>{this.props.children}</View>
        </TouchableWithoutFeedback>
        <View
          style={[styles.arrow, { left: place.arrowLeft }, isBelow ? styles.top : styles.bottom]}
        >
          <Image
            source={ApplicationResources.images.popupArrowBottom()}
            tintColor={backgroundColor}
            style={[styles.arrowImage, isBelow && styles.upwards]}
          />
        </View>
      </View>
    );
  }

  private readonly measure = ({ nativeEvent }: LayoutChangeEvent) => {
    // Browsers round the width: half a point too narrow, and the last word would wrap.
    if (this.state.width === null) {
      this.setState({ width: nativeEvent.layout.width + 1 });
    }
  };
}

const styles = StyleSheet.create({
  holder: { position: "absolute" },
  // Not 0: some phones don't lay out what can't be seen.
  unmeasured: { left: 0, opacity: 0.01 },
  balloon: {
    marginVertical: RADIUS + ARROW_HEIGHT,
    borderRadius: RADIUS,
    boxShadow: `0.5px 0.5px 2px ${mixin.color(color.black, 0.1)}`,
  },
  arrow: { position: "absolute", margin: RADIUS },
  arrowImage: { width: ARROW_WIDTH, height: ARROW_HEIGHT },
  top: { top: 0 },
  bottom: { bottom: 0 },
  upwards: { transform: [{ rotate: "180deg" }] },
});
