/*
 * Draws one offer with its picture, texts and two buttons, one to buy and one to turn it down.
 * AddonScreen picks the price point and goes back when there is none; otherwise it mounts Offer,
 * which hands both values to an AddonPresenter. Pressing the button runs the presenter's buy, and
 * its isBuying state comes back as the button's spinner. The presenter also leaves the screen
 * after a booked purchase, so nothing here reacts to the outcome.
 */
import { useEffect } from "react";
import { Image, ScrollView, StyleSheet, Text, View } from "react-native";
import type { Navigation } from "../../core/Navigation";
import type { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { Utils } from "../../core/Utils";
import { usePresenter } from "../../core/usePresenter";
import type { AddonData, AddonPricepoint } from "../../model/products";
import { PaywallResources } from "../../ui/images/PaywallResources";
import { NeutralButton, TouchableOpacity } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import { AddonHeader } from "./AddonHeader";
import { AddonPresenter } from "./AddonPresenter";

const { font, spacing } = DefaultStyle;
const { images } = PaywallResources;

const MARGIN = 14;

interface OfferProps {
  readonly navigation: Navigation;
  readonly addon: AddonData;
  readonly pricepoint: AddonPricepoint;
}

/** The server's colours come without "#". Where it gives none, the screen keeps its own. */
const textColor = (digits: string | null) => (digits ? { color: `#${digits}` } : null);
/**
 * Null adds nothing to a style array, so the stylesheet's colour before it stays. Digits such as
 * "1a2b3c" give "#1a2b3c", which stands later in the array and wins.
 */
const background = (digits: string | null) => (digits ? { backgroundColor: `#${digits}` } : null);

/**
 * A component of its own because hooks can't be called conditionally: the presenter may only be
 * created once there is both an addon and a price point.
 */
function Offer({ navigation, addon, pricepoint }: OfferProps) {
  const offer = usePresenter(() => new AddonPresenter(navigation, addon, pricepoint));
  // Any packageType but "boost", null included, gets the generic picture. The presenter chooses
  // its thanks by the addon's productType instead, so a new product touches both places.
  const picture = pricepoint.packageType === "boost" ? images.addonBoost() : images.addonGeneric();
  return (
    <View style={[styles.page, background(addon.bgColor)]}>
      <AddonHeader title={addon.titleCopy ?? ""} />
      <ScrollView contentContainerStyle={styles.content}>
        <Image source={picture} style={styles.picture} />
        <Text style={[styles.title, textColor(addon.titleColor)]}>{pricepoint.titleCopy}</Text>
        <Text style={[styles.body, textColor(addon.bodyColor)]}>{pricepoint.bodyCopy}</Text>
      </ScrollView>
      <NeutralButton
        text={addon.buttonCopy ?? ""}
        onPress={offer.buy}
        isLoading={offer.state.isBuying}
        activityIndicatorColor={textColor(addon.buttonCopyColor)?.color}
        textStyle={textColor(addon.buttonCopyColor)}
        style={[styles.button, background(addon.buttonColor)]}
      />
      <TouchableOpacity onPress={navigation.goBack} style={styles.cancel}>
        <Text style={[styles.cancelText, textColor(addon.cancelColor)]}>{addon.cancelCopy}</Text>
      </TouchableOpacity>
    </View>
  );
}

/** Offers one more product after a purchase, in colours that the server chooses. */
export function AddonScreen({ navigation, addon }: PageProps<typeof Path.PATH_PAYWALL_ADDON>) {
  // Only the first price point is offered. A missing addon, a missing list and an empty list all
  // end as undefined.
  const pricepoint = addon?.pricepoint?.[0];
  // As a boolean, it doesn't run the effect again when merely the price point object is replaced.
  const hasOffer = Boolean(pricepoint);
  useEffect(() => {
    if (!hasOffer) {
      navigation.goBack();
    }
  }, [navigation, hasOffer]);
  // Tests the values themselves, since hasOffer doesn't narrow their types for TypeScript. Null is
  // drawn until the effect has gone back.
  return addon && pricepoint ? (
    <Offer navigation={navigation} addon={addon} pricepoint={pricepoint} />
  ) : null;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: DefaultStyle.color.azureRadiance3 },
  content: {
    flexGrow: 1,
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: 30,
    paddingVertical: spacing.x2,
  },
  picture: { width: 128, height: 128, marginBottom: 20 },
  title: { ...font.subheadingBold, marginBottom: MARGIN, textAlign: "center" },
  body: { ...font.body, textAlign: "center" },
  button: { margin: MARGIN, marginBottom: 0 },
  cancel: { padding: MARGIN, marginBottom: Utils.getFooterPadding() },
  cancelText: { fontSize: 16, textAlign: "center" },
});
