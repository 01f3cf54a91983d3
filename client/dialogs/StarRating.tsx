/*
 * Shows five stars as a radio group and reports the number of the pressed one. It keeps no state,
 * so the stars change only when the caller passes the new rating back.
 */
import { Image, StyleSheet, View } from "react-native";
import { choiceGroup, choiceStop } from "../platform/choiceGroups";
import { TouchableOpacity } from "../ui/kit/TouchableOpacity";
import { DialogResources } from "./DialogResources";

const STARS = [1, 2, 3, 4, 5];
const SIZE = 40;
/**
 * Half of this gap is added to each star's touch area, so that neighbouring areas meet without
 * overlapping.
 */
const SPACING = 8;

interface Props {
  readonly rating: number;
  readonly onChange: (rating: number) => void;
}

/** Whole stars, one to five; none until one is chosen. */
export function StarRating({ rating, onChange }: Props) {
  // With a rating of 3, three stars are full but only the third is checked. With 0, `Math.max`
  // makes the first star the group's stop, though none is checked.
  const { starFull, starEmpty } = DialogResources.images;
  return (
    <View {...choiceGroup} style={styles.stars}>
      {STARS.map((star) => (
        <TouchableOpacity
          key={star}
          accessibilityRole="radio"
          {...choiceStop(star === Math.max(rating, 1))}
          accessibilityLabel={`${star} / ${STARS.length}`}
          aria-checked={star === rating}
          hitSlop={SPACING / 2}
          onPress={() => onChange(star)}
        >
          <Image source={star <= rating ? starFull() : starEmpty()} style={styles.star} />
        </TouchableOpacity>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  stars: { flexDirection: "row", justifyContent: "center", gap: SPACING },
  star: { width: SIZE, height: SIZE },
});
