import { Component } from "react";
import { PanResponder, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { sliderArea, sliderThumb } from "../../platform/sliders";
import { LEAST_TARGET } from "../../platform/system";
import DefaultStyle from "../theme";
import { MARKER_SIZE, RangeMarker } from "./RangeMarker";
import { findThumb, moveThumb, nearestIndex, valuesBetween } from "./sliderValues";

const { color } = DefaultStyle;
const BAR_HEIGHT = 4;

/** A finger that moves less presses, or is about to scroll the page. */
const DRAG_STARTS_AT = 4;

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
  /** The thumbs stand only on allowed values, also under the finger. */
  readonly snapped?: boolean;
  readonly rangeMarkerHighlighted?: boolean;
  readonly containerStyle?: StyleProp<ViewStyle>;
  /** Told each change while a thumb is moved. */
  readonly onValuesChange?: (values: number[]) => void;
  readonly onValuesChangeFinish?: (values: number[]) => void;
  /** What is chosen, for those who hear the screen. */
  readonly accessibilityLabel?: string;
  /** A value in words, where the number alone says little. */
  readonly formatValue?: (value: number) => string;
}

interface State {
  /** Places in the list of allowed values, while the member moves a thumb. */
  readonly moved: readonly number[] | null;
  readonly heldThumb: number | null;
  /** Where on the bar the held thumb would stand if every place were allowed. */
  readonly x: number;
}

const AT_REST: State = { moved: null, heldThumb: null, x: 0 };

/** A bar with one or two thumbs. */
export class RangeSlider extends Component<Props, State> {
  override state = AT_REST;

  /** Where the finger landed. */
  private startX = 0;
  /** From the finger to the middle of the thumb that it landed on; null beside the thumbs. */
  private grip: number | null = null;
  /** What the owner was told of a change that has not ended yet. */
  private changed: number[] | null = null;

  private readonly drag = PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onPanResponderGrant: (event) => this.land(event.nativeEvent.locationX),
    // A finger on a thumb drags at once; one beside the thumbs may still scroll the page.
    onShouldBlockNativeResponder: () => this.grip !== null,
    onPanResponderTerminationRequest: () => this.state.heldThumb === null,
    onPanResponderMove: (_event, { dx }) => this.follow(dx),
    onPanResponderRelease: () => this.letGo(true),
    onPanResponderTerminate: () => this.letGo(false),
  });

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
      <View
        {...this.drag.panHandlers}
        pointerEvents="box-only"
        style={[styles.slider, sliderArea, { width: sliderLength }, containerStyle]}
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
      </View>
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

  /** The thumbs stay within the bar, where what lies beside it can't cover them. */
  private placeOf(index: number): number {
    const lastIndex = Math.max(1, this.findAllowed().length - 1);
    return MARKER_SIZE / 2 + (index / lastIndex) * (this.props.sliderLength - MARKER_SIZE);
  }

  private indexAt(x: number): number {
    const share = (x - MARKER_SIZE / 2) / (this.props.sliderLength - MARKER_SIZE);
    return Math.round(share * (this.findAllowed().length - 1));
  }

  private land(x: number): void {
    const places = this.findThumbs().map((index) => this.placeOf(index));
    const grip = (places[findThumb(places, x, 0)] ?? 0) - x;
    this.startX = x;
    this.grip = Math.abs(grip) <= LEAST_TARGET / 2 ? grip : null;
  }

  private follow(dx: number): void {
    let { heldThumb } = this.state;
    if (heldThumb === null) {
      if (Math.abs(dx) < DRAG_STARTS_AT) {
        return;
      }
      heldThumb = this.thumbFor(dx);
    }
    const { sliderLength } = this.props;
    const x = this.startX + (this.grip ?? 0) + dx;
    const inside = Math.min(sliderLength - MARKER_SIZE / 2, Math.max(MARKER_SIZE / 2, x));
    this.setState({ heldThumb, x: inside });
    this.move(heldThumb, this.indexAt(inside));
  }

  private letGo(isRelease: boolean): void {
    if (this.state.heldThumb !== null) {
      this.finish();
    } else if (isRelease && this.grip === null) {
      // A press on the bar brings the nearest thumb there.
      this.move(this.thumbFor(0), this.indexAt(this.startX));
      this.finish();
    }
  }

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
  slider: { height: LEAST_TARGET, justifyContent: "center" },
  bar: {
    height: BAR_HEIGHT,
    borderRadius: BAR_HEIGHT / 2,
    backgroundColor: color.lighterGrey,
  },
  chosen: { position: "absolute", backgroundColor: color.brand },
  thumb: { position: "absolute", borderRadius: MARKER_SIZE / 2 },
});
