/*
 * Draws the header of the sign-up tab: the brand gradient and, where there is room, a picture with
 * the logo and the partner's introduction over it. The partner only decides which text appears.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { Utils } from "../../core/Utils";
import { linearGradient } from "../../platform/gradient";
import { OrnuXSellResources } from "../../ui/images/OrnuXSellResources";
import { BackgroundPicture } from "../../ui/kit/BackgroundPicture";
import { BRAND_COLORS } from "../../ui/kit/BrandGradient";
import DefaultStyle from "../../ui/theme";
import { LogoWithText } from "./LogoWithText";
import { XSellPartner } from "./xSellPartner";

const { spacing } = DefaultStyle;

interface Props {
  readonly partner: number;
  /** False where the window has room for a plain bar only. */
  readonly isFull: boolean;
  readonly style?: StyleProp<ViewStyle>;
}

/** Says that visitors sign up with a sibling service, not here. */
export function LandingXSellHeader({ partner, isFull, style }: Props) {
  // Any number other than Qel's counts as Ornu. The result completes the translation key, as in
  // "landing.xsell_intro_qel".
  const name = partner === XSellPartner.QEL ? "qel" : "ornu";
  return (
    <View style={[styles.header, linearGradient(BRAND_COLORS, 90), style]}>
      {isFull && (
        <>
          <BackgroundPicture
            source={OrnuXSellResources.images.vanduHeaderXsell()}
            resizeMode="cover"
          />
          {Utils.hasNotch() && <View style={styles.notch} />}
          <LogoWithText text={Translation.get(`landing.xsell_intro_${name}`)} />
        </>
      )}
    </View>
  );
}

/**
 * The content is centred as one column, so the 50 of `notch` above the logo move it down by half
 * of that, 25, away from the notch.
 */
const styles = StyleSheet.create({
  header: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    overflow: "hidden",
    paddingHorizontal: spacing.x3,
  },
  notch: { height: 50 },
});
