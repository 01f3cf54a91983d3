/*
 * Draws a bar with a back button, a title and, when onPressInfo is given, an info button. The
 * colours and the title's translation key come from paywallLook, which gets the props that remain
 * once the header's own are taken out. The translated product name is the title on a paywall, and
 * is also put into the longer "about" text.
 */
import { Image, StyleSheet, View } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { Utils } from "../../core/Utils";
import { FittingText } from "../../platform/FittingText";
import { IconsResources } from "../../ui/images/IconsResources";
import { ButtonBack, TouchableOpacity } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import { type PaywallKind, paywallLook } from "./paywallLook";

const { color, font, spacing } = DefaultStyle;

/**
 * The height without the inset for the top of the screen: with an inset of 24, the bar is at least
 * 80 high.
 */
const HEIGHT = 56;
const TOP_INSET = Utils.getHeaderPadding();
/**
 * Added on each side of the icon, so 24 by 24 can be touched as up to 64 by 64 without shifting
 * the layout.
 */
const INFO_TOUCH_MARGIN = 20;

interface Props extends PaywallKind {
  readonly onPressBack: () => void;
  /** Opens the page about what is sold. That page itself has no such button. */
  readonly onPressInfo?: (() => void) | null;
  /** Whether this is the header of the page about what is sold. */
  readonly isInfo?: boolean;
}

/** The header of a paywall: it names what is sold, in the colours of the product. */
export function PaywallHeader({ onPressBack, onPressInfo, isInfo = false, ...kind }: Props) {
  const { background, border, tint, title } = paywallLook(kind);
  // Without a title key the name is empty, and so is its place in the "about" text.
  const productName = title ? Translation.get(title) : "";
  // Needed on both kinds of page: as the title when isInfo is set, otherwise as the spoken label
  // of the info button, which has no text.
  const about = Translation.get("paywall.title_about", { productName });
  return (
    <View style={[styles.bar, { backgroundColor: background, borderBottomColor: border }]}>
      <View>
        <ButtonBack colorAndroid={tint} onPressBack={onPressBack} />
      </View>
      <FittingText accessibilityRole="header" style={[styles.title, { color: tint }]}>
        {isInfo ? about : productName}
      </FittingText>
      {onPressInfo && (
        <TouchableOpacity
          accessibilityLabel={about}
          hitSlop={INFO_TOUCH_MARGIN}
          onPress={onPressInfo}
          style={styles.info}
        >
          <Image source={IconsResources.images.info()} style={[styles.icon, { tintColor: tint }]} />
        </TouchableOpacity>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: "row",
    alignItems: "stretch",
    minHeight: TOP_INSET + HEIGHT,
    paddingTop: TOP_INSET,
    paddingRight: spacing.x2,
    backgroundColor: color.white,
    borderBottomWidth: 1,
  },
  title: { ...font.titleMedium, flex: 1, alignSelf: "center" },
  info: { alignSelf: "center", marginLeft: spacing.x3 },
  icon: { width: 24, height: 24 },
});
