import { Component } from "react";
import {
  type GestureResponderEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from "react-native";
import { DragView } from "../../platform/DragView";
import { MovingValue } from "../../platform/movement";
import { sliderThumb } from "../../platform/sliders";
import { LEAST_TARGET } from "../../platform/system";
import DefaultStyle from "../theme";
import { MARKER_SIZE, RangeMarker } from "./RangeMarker";
import { findThumb, moveThumb, nearestIndex, valuesBetween } from "./sliderValues";

const { color } = DefaultStyle;
const BAR_HEIGHT = 4;

/** In points: how far a finger moves before it drags a thumb. */
const DRAG_STARTS_AT = 4;
/** In points: how far a finger may stray when it presses the bar. */
const PRESS_STAYS_WITHIN = 10;

interface Props {
  /** One value for each thumb: one or two. */
  readonly values: readonly number[];
  readonly min?: number;
  readonly max?: number;
  readonly step?: number;
  /** The allowed values in their order, in place of `min`, `max` and `step`. */
  readonly optionsArray?: readonly number[];
  /** In points. */
  readonly sliderLength: number;
  /** The thumbs jump from one allowed value to the next, also under the finger. */
  readonly snapped?: boolean;
  readonly rangeMarkerHighlighted?: boolean;
  readonly containerStyle?: StyleProp<ViewStyle>;
  /** Called at each change while a thumb is moved. */
  readonly onValuesChange?: (values: number[]) => void;
  readonly onValuesChangeFinish?: (values: number[]) => void;
  /** What is chosen, for screen readers. */
  readonly accessibilityLabel?: string;
  /** A value in words, where the number alone says little. */
  readonly formatValue?: (value: number) => string;
}

interface State {
  /** Where the thumbs stand while the member moves one: places in the list of allowed values. */
  readonly moved: readonly number[] | null;
  readonly heldThumb: number | null;
  /** Where on the bar the held thumb would stand if every place were allowed. */
  readonly x: number;
}

const AT_REST: State = { moved: null, heldThumb: null, x: 0 };

/** A bar with one or two thumbs. */
export class RangeSlider extends Component<Props, State> {
  override state = AT_REST;

  /** How far the finger has dragged. Each drag goes on counting where the last one ended. */
  private readonly way = new MovingValue(0);
  private wayBefore = 0;

  /** Where the finger landed, on the bar and on the screen. */
  private startX = 0;
  private landed = { x: 0, y: 0 };
  /** From the finger to the middle of the thumb that it landed on; null beside the thumbs. */
  private grip: number | null = null;
  /** The values that the owner was last told; null once they are final. */
  private changed: number[] | null = null;

  override render() {
    const { values, sliderLength, snapped, rangeMarkerHighlighted, containerStyle } = this.props;
    const { heldThumb, x } = this.state;
    const allowed = this.findAllowed();
    const thumbs = this.findThumbs();
    const places = thumbs.map((index, thumb) =>
      thumb === heldThumb && !snapped ? x : this.placeOf(index),
    );
    const from = places.length > 1 ? Math.min(...places) : 0;
    return (
      <DragView
        axis="x"
        offset={this.way}
        start={DRAG_STARTS_AT}
        onMove={this.follow}
        onRelease={this.letGo}
        onCancel={this.letGo}
        onStartShouldSetResponder={() => true}
        onResponderGrant={this.land}
        onResponderRelease={this.press}
        pointerEvents="box-only"
        style={[styles.slider, { width: sliderLength }, containerStyle]}
      >
        <View style={styles.bar} />
        <View
          style={[styles.bar, styles.chosen, { left: from, width: Math.max(...places) - from }]}
        />
        {thumbs.map((index, thumb) => (
          <View
            key={thumb}
            {...sliderThumb({
              name: this.props.accessibilityLabel,
              text: this.textOf(allowed[index] ?? values[thumb] ?? 0),
              index,
              lastIndex: allowed.length - 1,
              onMove: (steps) => this.move(thumb, index + steps),
              onRest: () => this.finish(),
            })}
            style={[styles.thumb, { left: (places[thumb] ?? 0) - MARKER_SIZE / 2 }]}
          >
            <RangeMarker isHighlighted={rangeMarkerHighlighted} isPressed={thumb === heldThumb} />
          </View>
        ))}
      </DragView>
    );
  }

  private findAllowed(): readonly number[] {
    const { optionsArray, min = 0, max = 10, step = 1 } = this.props;
    return optionsArray ?? valuesBetween(min, max, step);
  }

  private findThumbs(): readonly number[] {
    const allowed = this.findAllowed();
    return this.state.moved ?? this.props.values.map((value) => nearestIndex(allowed, value));
  }

  private textOf(value: number): string {
    return this.props.formatValue?.(value) ?? String(value);
  }

  /** In points. The thumbs stay within the bar: beside it something might cover them. */
  private placeOf(index: number): number {
    const lastIndex = Math.max(1, this.findAllowed().length - 1);
    return MARKER_SIZE / 2 + (index / lastIndex) * (this.props.sliderLength - MARKER_SIZE);
  }

  private indexAt(x: number): number {
    const share = (x - MARKER_SIZE / 2) / (this.props.sliderLength - MARKER_SIZE);
    return Math.round(share * (this.findAllowed().length - 1));
  }

  private readonly land = ({ nativeEvent }: GestureResponderEvent) => {
    const { locationX, pageX, pageY } = nativeEvent;
    const places = this.findThumbs().map((index) => this.placeOf(index));
    const grip = (places[findThumb(places, locationX, 0)] ?? 0) - locationX;
    this.startX = locationX;
    this.landed = { x: pageX, y: pageY };
    this.grip = Math.abs(grip) <= LEAST_TARGET / 2 ? grip : null;
  };

  private readonly follow = (way: number) => {
    const dx = way - this.wayBefore;
    // Of two thumbs in the same place, only the direction tells which one is meant.
    const heldThumb = this.state.heldThumb ?? (dx === 0 ? null : this.thumbFor(dx));
    if (heldThumb === null) {
      return;
    }
    const { sliderLength, snapped } = this.props;
    const x = this.startX + (this.grip ?? 0) + dx;
    const inside = Math.min(sliderLength - MARKER_SIZE / 2, Math.max(MARKER_SIZE / 2, x));
    // A snapped thumb stands still until the next value.
    if (!snapped || heldThumb !== this.state.heldThumb) {
      this.setState({ heldThumb, x: inside });
    }
    this.move(heldThumb, this.indexAt(inside));
  };

  private readonly letGo = (way: number) => {
    this.follow(way);
    this.wayBefore = way;
    this.finish();
  };

  /** Brings the nearest thumb to where the bar was pressed. */
  private readonly press = ({ nativeEvent }: GestureResponderEvent) => {
    const { x, y } = this.landed;
    const strayed = Math.hypot(nativeEvent.pageX - x, nativeEvent.pageY - y);
    if (this.grip === null && strayed <= PRESS_STAYS_WITHIN) {
      this.move(this.thumbFor(0), this.indexAt(this.startX));
      this.finish();
    }
  };

  private thumbFor(dx: number): number {
    const places = this.findThumbs().map((index) => this.placeOf(index));
    return findThumb(places, this.startX, dx);
  }

  private move(thumb: number, index: number): void {
    const before = this.findThumbs();
    const moved = moveThumb(before, thumb, index, this.findAllowed().length - 1);
    if (moved[thumb] === before[thumb]) {
      return;
    }
    const allowed = this.findAllowed();
    this.changed = moved.flatMap((place) => allowed[place] ?? []);
    this.setState({ moved });
    this.props.onValuesChange?.(this.changed);
  }

  private finish(): void {
    const values = this.changed;
    this.changed = null;
    this.setState(AT_REST);
    if (values) {
      this.props.onValuesChangeFinish?.(values);
    }
  }
}

const styles = StyleSheet.create({
  slider: { height: LEAST_TARGET, justifyContent: "center", cursor: "pointer" },
  bar: {
    height: BAR_HEIGHT,
    borderRadius: BAR_HEIGHT / 2,
    backgroundColor: color.lighterGrey,
  },
  chosen: { position: "absolute", backgroundColor: color.brand },
  thumb: { position: "absolute", borderRadius: MARKER_SIZE / 2 },
});
