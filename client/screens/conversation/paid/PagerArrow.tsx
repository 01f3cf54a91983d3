import { Image, type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { Translation } from "../../../core";
import { MessagesResources } from "../../../ui/images/MessagesResources";
import { TouchableOpacity } from "../../../ui/kit";

const { backArrow, forwardArrow } = MessagesResources.images;

interface Props {
  readonly way: "back" | "forward";
  /** The page on show. */
  readonly index: number;
  readonly total: number;
  /** The number by which a screen reader calls a page, counted from 1. */
  readonly numberOf: (index: number) => number;
  readonly onTurn: (index: number) => void;
  readonly style?: StyleProp<ViewStyle>;
}

/** Turns to the next page, or to the one before. At the end it is faint, and can't be pressed. */
export function PagerArrow({ way, index, total, numberOf, onTurn, style }: Props) {
  const target = way === "back" ? index - 1 : index + 1;
  const isThere = target >= 0 && target < total;
  return (
    <TouchableOpacity
      accessibilityLabel={
        isThere
          ? Translation.get("socialprofile.screen_photobox_amount", {
              index: numberOf(target),
              amount: total,
            })
          : undefined
      }
      aria-hidden={!isThere}
      onPress={isThere ? () => onTurn(target) : undefined}
      style={[style, isThere ? styles.there : styles.atEnd]}
    >
      <Image source={way === "back" ? backArrow() : forwardArrow()} style={styles.icon} />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  there: { opacity: 0.38 },
  atEnd: { opacity: 0.1 },
  icon: { width: 24, height: 24 },
});
