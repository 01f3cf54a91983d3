/*
 * Shows a notice with a question and two answers. Yes goes straight to the caller; no runs through
 * `dismiss`, which dims its own button while the caller's promise is pending. The card never
 * removes itself: the caller has to stop drawing it, and `isLeaving` only marks the wait.
 */
import { useState } from "react";
import { type StyleProp, StyleSheet, Text, type ViewStyle } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { TouchableOpacity } from "../../../ui/kit";
import { GradientButton } from "../../../ui/kit/GradientButton";
import DefaultStyle from "../../../ui/theme";
import { CardNotice, noticeStyles } from "./CardNotice";

const { color, font, spacing } = DefaultStyle;

/** Larger below than above, where the other answer is. */
const NO_SLOP = { top: 6, bottom: 14, left: 16, right: 16 };

interface Props {
  /**
   * Not awaited: the card shows no wait for this answer and stays as it is.
   */
  readonly onRatePress: () => void;
  /** The card stays until the promise has settled. */
  readonly onDismissPress: () => unknown;
  readonly style: StyleProp<ViewStyle>;
}

/** Asks whether the member likes the app. */
export function SearchReviewCard({ onRatePress, onDismissPress, style }: Props) {
  const [isLeaving, setIsLeaving] = useState(false);
  // `await` also takes a plain value, so a caller that returns nothing is fine; the dimmed state
  // then ends almost at once.
  const dismiss = async () => {
    // Set before the call, so that the button is dimmed and `aria-busy` for as long as the caller
    // works.
    setIsLeaving(true);
    await onDismissPress();
    setIsLeaving(false);
  };
  return (
    <CardNotice style={style}>
      <Text numberOfLines={3} style={noticeStyles.title}>
        {Translation.get("search.review_title")}
      </Text>
      <GradientButton
        text={Translation.get("search.review_cta_yes")}
        onPress={onRatePress}
        style={noticeStyles.button}
        textStyle={noticeStyles.buttonText}
      />
      <TouchableOpacity
        aria-busy={isLeaving}
        hitSlop={NO_SLOP}
        onPress={dismiss}
        style={[styles.no, isLeaving && styles.leaving]}
      >
        <Text style={styles.noText}>{Translation.get("search.review_cta_no")}</Text>
      </TouchableOpacity>
    </CardNotice>
  );
}

const styles = StyleSheet.create({
  no: { alignSelf: "center", padding: spacing.x0_5 },
  leaving: { opacity: 0.5 },
  noText: { ...font.bodyBold, color: color.brand },
});
