/*
 * Draws the button that floats over the tabs, with the time left and a plus icon, or a spinner
 * during a purchase. The time comes from the countdown's own state, apart from the presenter's, so
 * a tick can update this button without a change to the page's state.
 */
import { ActivityIndicator, Image, StyleSheet, Text } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { Utils } from "../../core/Utils";
import { useStateOf } from "../../core/usePresenter";
import { IconsResources } from "../../ui/images/IconsResources";
import { TouchableOpacity } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import type { BoostProgressPresenter } from "./BoostProgressPresenter";

const { color, font, mixin, spacing } = DefaultStyle;

/**
 * Sets several measures at once: the pill starts 20 beyond the left edge, is at least 40 high, and
 * pads its content by the same 20 to bring it back into view.
 */
const RADIUS = 20;

/** Shows how long the boost still runs. A press buys more time. */
export function BoostRemaining({ boost }: { readonly boost: BoostProgressPresenter }) {
  const { secondsLeft } = useStateOf(boost.countdown);
  // Read without a subscription here, so the spinner depends on the parent rendering again when
  // the presenter changes.
  const { isBuying } = boost.state;
  const extend = Translation.get("shared.boost_extend_title");
  // Null means that the end isn't known, and the button then shows just the offer to extend. The
  // test is against null because zero is a valid time.
  const time = secondsLeft === null ? null : Utils.formatMMSS(secondsLeft);
  const text = time ? Translation.get("boost.x_remaining", { time }) : extend;
  return (
    <TouchableOpacity
      accessibilityLabel={time ? `${text}, ${extend}` : extend}
      aria-busy={isBuying}
      onPress={boost.openBuyBoostDialog}
      style={styles.pill}
    >
      <Text style={styles.text}>{text}</Text>
      {isBuying ? (
        <ActivityIndicator size="small" color={color.white} style={styles.icon} />
      ) : (
        <Image source={IconsResources.images.addFull()} style={styles.icon} />
      )}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  /** Its round left end lies beyond the edge of the screen, like that of a tab. */
  pill: {
    position: "absolute",
    bottom: spacing.x3,
    left: -RADIUS,
    flexDirection: "row",
    alignItems: "center",
    minHeight: RADIUS * 2,
    paddingLeft: RADIUS + spacing.x2,
    paddingRight: spacing.x1,
    borderRadius: RADIUS,
    backgroundColor: color.boostColorV2,
    boxShadow: `0px 1px 4px ${mixin.color(color.black, 0.3)}`,
  },
  text: { ...font.subheadingMedium, color: color.white, fontVariant: ["tabular-nums"] },
  icon: { width: 24, height: 24, marginLeft: spacing.x1 },
});
