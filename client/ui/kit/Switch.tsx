/*
 * Draws a track and a knob that slides between its two ends. A press and a change of `active` both
 * go through `turn`, which starts the slide at once but changes `isOn` and calls the owner's
 * handlers half-way. So the knob's position runs ahead of the state that the colours and screen
 * readers follow. The owner is also told of changes that it made itself through `active`.
 */
import { Component, type ReactElement } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { sliding } from "../../platform/Look";
import { MovingView } from "../../platform/MovingView";
import { MovingValue, run } from "../../platform/movement";
import { TouchableOpacity } from "./TouchableOpacity";

/** Space around the track, for a knob that is higher than the track. */
const INSET = 8;
const TOUCH_INSET = 1;
/**
 * From the edge of the touch area to the track: 8 - 1 = 7 points. The knob lies inside the touch
 * area, so its place is counted from there.
 */
const TOUCH_MARGIN = INSET - TOUCH_INSET;

interface Props {
  readonly active: boolean;
  readonly style?: StyleProp<ViewStyle>;
  readonly inactiveButtonColor: string;
  readonly activeButtonColor: string;
  readonly buttonShadow: StyleProp<ViewStyle>;
  readonly activeBackgroundColor: string;
  readonly inactiveBackgroundColor: string;
  readonly buttonRadius: number;
  readonly switchWidth: number;
  readonly switchHeight: number;
  readonly buttonContent?: ReactElement | null;
  /** How far the knob stays from both ends of the track. */
  readonly buttonOffset: number;
  /** False for a switch that only its owner moves. */
  readonly enableSlide: boolean;
  /** In milliseconds. */
  readonly switchAnimationTime: number;
  readonly onActivate?: () => void;
  readonly onDeactivate?: () => void;
  readonly onChangeState?: (isOn: boolean) => void;
  /** What is switched, for screen readers. */
  readonly accessibilityLabel?: string;
}

interface State {
  readonly isOn: boolean;
}

/** An on/off switch whose knob slides. */
export class Switch extends Component<Props, State> {
  static readonly defaultProps = {
    active: false,
    inactiveButtonColor: "#2196F3",
    activeButtonColor: "#FAFAFA",
    buttonShadow: { boxShadow: "0px 1px 1px rgba(0, 0, 0, 0.5)" },
    activeBackgroundColor: "rgba(255,255,255,.5)",
    inactiveBackgroundColor: "rgba(0,0,0,.5)",
    buttonRadius: 15,
    switchWidth: 40,
    switchHeight: 20,
    buttonOffset: 0,
    enableSlide: true,
    switchAnimationTime: 200,
  };

  override state: State = { isOn: this.props.active };

  /**
   * Has to come before `position` and `sliding`, which read it as they are initialised. It is
   * worked out once, from the first props.
   */
  private readonly onPosition = this.findOnPosition();
  /**
   * Starts at the end that fits `active`, so the first drawing shows no slide.
   */
  private readonly position = new MovingValue(this.findPosition(this.props.active));

  private readonly sliding = sliding("x", this.props.buttonOffset, this.onPosition);

  /**
   * Compares with the previous prop, not with the state: a redraw with the same `active` leaves
   * alone what the member has switched.
   */
  override componentDidUpdate(previous: Props) {
    const { active } = this.props;
    if (active !== previous.active) {
      this.turn(active);
    }
  }

  override render() {
    const { switchWidth, switchHeight, buttonRadius, enableSlide, accessibilityLabel } = this.props;
    const { isOn } = this.state;
    const backgroundColor = isOn
      ? this.props.activeBackgroundColor
      : this.props.inactiveBackgroundColor;
    const track = { width: switchWidth, height: switchHeight, borderRadius: switchHeight / 2 };
    // The higher of knob and track counts. With the defaults that is 30 + 14 = 44 points, and the
    // width is 40 + 14 = 54.
    const height = Math.max(2 * buttonRadius, switchHeight) + 2 * TOUCH_MARGIN;
    const touchArea = {
      width: switchWidth + 2 * TOUCH_MARGIN,
      height,
      borderRadius: height / 2,
    };
    // Without `enableSlide` there is neither a press handler nor a switch role, and only `active`
    // turns it.
    return (
      <View style={[styles.switch, this.props.style]}>
        <View style={[track, { backgroundColor }]} />
        <TouchableOpacity
          {...(enableSlide && { accessibilityRole: "switch", "aria-checked": isOn })}
          accessibilityLabel={accessibilityLabel}
          activeOpacity={1}
          onPress={enableSlide ? this.toggle : undefined}
          style={[styles.touchArea, touchArea]}
        >
          {this.renderKnob()}
        </TouchableOpacity>
      </View>
    );
  }

  private renderKnob() {
    const { buttonRadius, switchHeight, buttonShadow, buttonContent } = this.props;
    // Centres the knob on the track: 7 + 10 - 15 = 2 with the defaults. A knob higher than the
    // track also starts that much further left, 5 points before the track. A smaller one, say of
    // radius 5, has a `top` of 12 but starts at 7, the track's own edge.
    const top = TOUCH_MARGIN + switchHeight / 2 - buttonRadius;
    const knob = {
      top,
      left: Math.min(top, TOUCH_MARGIN),
      width: 2 * buttonRadius,
      height: 2 * buttonRadius,
      borderRadius: buttonRadius,
      backgroundColor: this.state.isOn
        ? this.props.activeButtonColor
        : this.props.inactiveButtonColor,
    };
    return (
      <MovingView
        follows={this.position}
        look={this.sliding}
        style={[styles.knob, knob, buttonShadow]}
      >
        {buttonContent}
      </MovingView>
    );
  }

  private findOnPosition(): number {
    const { switchWidth, switchHeight, buttonRadius, buttonOffset } = this.props;
    // A knob higher than the track counts only with the track's height, because it sticks out
    // equally at both ends. The defaults give 40 - 20 - 0 = 20; a radius of 5 gives 40 - 10 = 30.
    return switchWidth - Math.min(switchHeight, 2 * buttonRadius) - buttonOffset;
  }

  private findPosition(isOn: boolean): number {
    return isOn ? this.onPosition : this.props.buttonOffset;
  }

  private readonly toggle = () => this.turn(!this.state.isOn);

  /**
   * The colours change, and the owner is told, when the knob is half-way. The owner is also told
   * when the screen has gone by then: the press must not be lost.
   */
  private turn(isOn: boolean): void {
    const { switchAnimationTime } = this.props;
    // With the default of 200 ms, the slide ends at 200 and the timer below fires at 100.
    run(this.position, { to: this.findPosition(isOn), ms: switchAnimationTime });
    setTimeout(() => {
      this.setState({ isOn });
      if (isOn) {
        this.props.onActivate?.();
      } else {
        this.props.onDeactivate?.();
      }
      // Comes after the handler for the one direction. The props are read when the timer fires, so
      // handlers replaced since the press are the ones called.
      this.props.onChangeState?.(isOn);
    }, switchAnimationTime / 2);
  }
}

/**
 * The padding keeps room for the touch area, which lies over the track and reaches 7 points beyond
 * it on each side.
 */
const styles = StyleSheet.create({
  switch: { alignSelf: "flex-start", padding: INSET },
  touchArea: { position: "absolute", top: TOUCH_INSET, left: TOUCH_INSET },
  knob: {
    position: "absolute",
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
  },
});
