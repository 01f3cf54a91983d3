/*
 * Draws a round slider thumb from plain styles, without state: the parent says whether it is
 * highlighted or pressed. Both add a translucent ring around it.
 */
import { StyleSheet, View } from "react-native";
import DefaultStyle from "../theme";

const { color, mixin } = DefaultStyle;
const HALO = 10;

export const MARKER_SIZE = 24;

interface Props {
  /** Draws the eye to a slider that the member may want to change. */
  readonly isHighlighted?: boolean;
  readonly isPressed?: boolean;
}

/** The thumb of a `RangeSlider`. */
export function RangeMarker({ isHighlighted, isPressed }: Props) {
  return (
    <View
      style={[styles.marker, isHighlighted && styles.highlighted, isPressed && styles.pressed]}
    />
  );
}

const shadow = `0px 1px 3px ${mixin.color(color.black, 0.3)}`;
/**
 * A shadow without offset or blur, spread by 10 on each side: the ring is 24 + 2 * 10 = 44 across
 * and takes no room in the layout.
 */
const halo = (alpha: number) => `0px 0px 0px ${HALO}px ${mixin.color(color.brand, alpha)}`;

/**
 * `boxShadow` is replaced, not merged, so each state repeats the base shadow. Pressed comes last:
 * a highlighted thumb keeps its filled background but gets the fainter ring.
 */
const styles = StyleSheet.create({
  marker: {
    width: MARKER_SIZE,
    height: MARKER_SIZE,
    borderRadius: MARKER_SIZE / 2,
    borderWidth: 2,
    borderColor: color.brand,
    backgroundColor: color.white,
    boxShadow: shadow,
  },
  highlighted: { backgroundColor: color.brand, boxShadow: `${halo(0.2)}, ${shadow}` },
  pressed: { boxShadow: `${halo(0.14)}, ${shadow}` },
});
