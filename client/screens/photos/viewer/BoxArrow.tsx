/*
 * Draws one round arrow button at the left or right edge of its parent and reports a page number
 * when it is pressed. It keeps no state: the parent gives the target page as index, and a press
 * hands that same number back through onTurn. Nothing here checks the range, so the parent decides
 * whether there is a page to lead to on that side.
 */
import { Image, StyleSheet } from "react-native";
import { Translation } from "../../../core";
import { IconsResources } from "../../../ui/images/IconsResources";
import { TouchableOpacity } from "../../../ui/kit";
import { whiteFocusRingInside } from "../../../ui/kit/focusRing";
import DefaultStyle from "../../../ui/theme";

const { color, mixin, spacing } = DefaultStyle;

/**
 * Also sets the radius and the upward shift: with top at 50%, a margin of -20 puts the middle of
 * the 40-point circle at half the parent's height.
 */
const SIZE = 40;

interface Props {
  /**
   * Chooses the edge and the picture only. Where a press leads depends on index alone, so the two
   * must agree.
   */
  readonly side: "left" | "right";
  /** The page to which it leads. */
  readonly index: number;
  /**
   * Used only in the label: index 2 with a total of 5 goes into the text as 3 and 5.
   */
  readonly total: number;
  readonly onTurn: (index: number) => void;
}

/** Turns to the next photo or the one before, for members with a mouse. */
export function BoxArrow({ side, index, total, onTurn }: Props) {
  const { carouselArrowLeft, carouselArrowRight } = IconsResources.images;
  return (
    <TouchableOpacity
      accessibilityLabel={Translation.get("socialprofile.screen_photobox_amount", {
        index: index + 1,
        amount: total,
      })}
      onPress={() => onTurn(index)}
      style={[styles.arrow, side === "left" ? styles.left : styles.right]}
    >
      <Image
        source={side === "left" ? carouselArrowLeft() : carouselArrowRight()}
        tintColor={color.white}
        style={styles.icon}
      />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  arrow: {
    position: "absolute",
    top: "50%",
    width: SIZE,
    height: SIZE,
    marginTop: -SIZE / 2,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: SIZE / 2,
    backgroundColor: mixin.color(color.black, 0.4),
    ...whiteFocusRingInside,
  },
  left: { left: spacing.x1 },
  right: { right: spacing.x1 },
  icon: { width: 24, height: 24 },
});
