/*
 * Draws a row of round buttons, one for each way to share a stream's address. A press goes through
 * a shared guard to shareStream, and only if that reports success does the owner hear of it
 * through onShared. The sheet never removes itself.
 */
import { useState } from "react";
import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { FittingText } from "../../platform/FittingText";
import { ExploreResources } from "../../ui/images/ExploreResources";
import type { Picture } from "../../ui/images/Picture";
import { TouchableOpacity } from "../../ui/kit";
import { PressGuard } from "../../ui/kit/PressGuard";
import DefaultStyle from "../../ui/theme";
import { type ShareWay, shareStream } from "./shareStream";

const { color, font, mixin, spacing } = DefaultStyle;
const { images } = ExploreResources;

interface Choice {
  /**
   * Serves three purposes: the argument for shareStream, the React key, and the end of the label's
   * key. "link" gives "explore.live_share_type_link", so a new way needs a text as well.
   */
  readonly way: ShareWay;
  readonly icon: () => Picture;
  /**
   * Fills the circle behind the icon, which is tinted white and needs a ground that contrasts with
   * it.
   */
  readonly ground: string;
}

/**
 * The buttons appear in this order.
 */
const CHOICES: readonly Choice[] = [
  { way: "facebook", icon: images.shareFacebook, ground: color.facebook },
  { way: "whatsapp", icon: images.shareWhatsapp, ground: color.whatsapp },
  { way: "link", icon: images.shareManual, ground: "#115893" },
];

interface Props {
  readonly shareUrl: string;
  readonly shareDescription: string;
  /** Called when the address has been shared. The owner then removes the sheet. */
  readonly onShared: (way: ShareWay) => void;
}

/** Offers ways to share the address of a live stream. It takes the place of the stream's header. */
export function LiveShareSheet({ shareUrl, shareDescription, onShared }: Props) {
  // Created once through the initializer and kept across renders. All the buttons use this one
  // guard, not one each.
  const [guard] = useState(() => new PressGuard());
  // Returns its promise to the guard, which can thus tell when sharing is over. With a false
  // result the sheet stays as it is, and another way can be tried.
  const share = async (way: ShareWay) => {
    if (await shareStream({ shareUrl, shareDescription }, way)) {
      onShared(way);
    }
  };
  return (
    <View style={styles.sheet}>
      <Text accessibilityRole="header" style={styles.title}>
        {Translation.get("explore.live_share_title")}
      </Text>
      <View style={styles.choices}>
        <View style={styles.beside} />
        {CHOICES.map(({ way, icon, ground }) => (
          <TouchableOpacity
            key={way}
            onPress={() => guard.run(() => share(way))}
            style={styles.choice}
          >
            <View style={[styles.circle, { backgroundColor: ground }]}>
              <Image source={icon()} style={styles.icon} />
            </View>
            <FittingText style={styles.label}>
              {Translation.get(`explore.live_share_type_${way}`)}
            </FittingText>
          </TouchableOpacity>
        ))}
        <View style={styles.beside} />
      </View>
    </View>
  );
}

/**
 * The row is split into 2 + 3 × 3 + 2 = 13 parts: at a width of 390 each choice gets 90 and each
 * empty end 60. Another choice changes this sum and narrows them all.
 */
const styles = StyleSheet.create({
  sheet: {
    paddingTop: spacing.x1_5,
    paddingHorizontal: spacing.x2,
    backgroundColor: mixin.color(color.black, 0.75),
  },
  title: { ...font.caption, color: color.white, textAlign: "center" },
  choices: { flexDirection: "row", marginTop: spacing.x2 },
  beside: { flex: 2 },
  choice: { flex: 3, alignItems: "center", paddingBottom: 18 },
  circle: {
    width: 32,
    height: 32,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 16,
  },
  icon: { width: 15, height: 15, tintColor: color.white },
  label: { ...font.caption, marginTop: spacing.x1, color: color.white },
});
