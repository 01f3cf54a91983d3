import { StyleSheet, useWindowDimensions } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import type { SearchFilter } from "../../../model/searches";
import { RangeSlider } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { findDistance, offeredDistances } from "./distances";

/** Free beside the slider, left and right together. */
const SIDES = 40;

interface Props {
  readonly filter: SearchFilter;
  readonly isHighlighted: boolean;
  readonly textOf: (distance: number) => string;
  readonly onChoose: (distances: readonly number[]) => void;
}

/** How far from the chosen place the people may live. */
export function DistanceSlider({ filter, isHighlighted, textOf, onChoose }: Props) {
  useWindowDimensions();
  return (
    <RangeSlider
      accessibilityLabel={Translation.get("socialprofile.profile_searchoptions_within_title")}
      values={[findDistance(filter)]}
      optionsArray={offeredDistances(filter)}
      snapped
      rangeMarkerHighlighted={isHighlighted}
      sliderLength={Utils.deviceWidth() - SIDES}
      containerStyle={styles.slider}
      formatValue={textOf}
      onValuesChange={onChoose}
    />
  );
}

const styles = StyleSheet.create({
  // It is as high as a finger needs, most of it empty.
  slider: { alignSelf: "center", marginVertical: -DefaultStyle.spacing.x1 },
});
