import { StyleSheet } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import type { SearchFilter } from "../../../model/searches";
import { useWindowSize } from "../../../platform/useWindowSize";
import { RangeSlider } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { findDistance, offeredDistances } from "./distances";

/** The width beside the slider, left and right together. */
const SIDES = 40;

interface Props {
  readonly filter: SearchFilter;
  readonly isHighlighted: boolean;
  readonly textOf: (distance: number) => string;
  readonly onChoose: (distances: readonly number[]) => void;
}

/** How far from the chosen place the people may live. */
export function DistanceSlider({ filter, isHighlighted, textOf, onChoose }: Props) {
  const { width } = useWindowSize();
  return (
    <RangeSlider
      accessibilityLabel={Translation.get("socialprofile.profile_searchoptions_within_title")}
      values={[findDistance(filter)]}
      optionsArray={offeredDistances(filter)}
      snapped
      rangeMarkerHighlighted={isHighlighted}
      sliderLength={width - SIDES}
      containerStyle={styles.slider}
      formatValue={textOf}
      onValuesChange={onChoose}
    />
  );
}

const styles = StyleSheet.create({
  // Takes back some of the slider's height, which is mostly empty room for a finger.
  slider: { alignSelf: "center", marginVertical: -DefaultStyle.spacing.x1 },
});
