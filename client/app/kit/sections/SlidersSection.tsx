/*
 * Shows range sliders in three setups, and their markers at rest, highlighted and pressed. Values
 * live in state here and return to the sliders as props, while the titles print them, so a drag
 * can be followed in the heading.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { RangeMarker } from "../../../ui/kit/RangeMarker";
import { RangeSlider } from "../../../ui/kit/RangeSlider";
import DefaultStyle from "../../../ui/theme";
import { Example } from "../Example";

/**
 * The last two values both exceed 9000, so formatValue turns either into "Worldwide", while the
 * title still prints the bare number.
 */
const DISTANCES = [25, 50, 100, 250, 9998, 9997];
const LENGTH = 290;

export default function SlidersSection() {
  const [ages, setAges] = useState([25, 40]);
  // Follows ages only when a drag ends: dragging from 25 to 30 moves ages at each step and leaves
  // saved at 25 until release.
  const [saved, setSaved] = useState(ages);
  const [distance, setDistance] = useState(100);
  // Set on release alone, so the title stays put during the drag.
  const [weight, setWeight] = useState([5]);
  return (
    <>
      <Example name={`Two thumbs, snapped: ${ages.join(" to ")}, saved ${saved.join(" to ")}`}>
        <RangeSlider
          accessibilityLabel="Age"
          values={ages}
          min={18}
          max={90}
          step={1}
          snapped
          sliderLength={LENGTH}
          onValuesChange={setAges}
          onValuesChangeFinish={setSaved}
        />
      </Example>
      <Example name={`Allowed values, highlighted: ${distance}`}>
        <RangeSlider
          accessibilityLabel="Distance"
          values={[distance]}
          optionsArray={DISTANCES}
          snapped
          rangeMarkerHighlighted
          sliderLength={LENGTH}
          formatValue={(value) => (value > 9000 ? "Worldwide" : `${value} km`)}
          onValuesChange={([value = 0]) => setDistance(value)}
        />
      </Example>
      <Example name={`Free under the finger: ${weight}`}>
        <RangeSlider
          accessibilityLabel="Weight"
          values={weight}
          sliderLength={LENGTH}
          onValuesChangeFinish={setWeight}
        />
      </Example>
      <Example name="Markers: at rest, highlighted, pressed">
        <View style={styles.markers}>
          <RangeMarker />
          <RangeMarker isHighlighted />
          <RangeMarker isPressed />
        </View>
      </Example>
    </>
  );
}

const styles = StyleSheet.create({
  markers: { flexDirection: "row", gap: DefaultStyle.spacing.x5, padding: DefaultStyle.spacing.x2 },
});
