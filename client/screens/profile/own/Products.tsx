/*
 * A row of four tiles: popularity, invisible browsing, premium and credits. tilesOf turns the
 * settings and the presenter's actions into plain descriptions, and Products only draws these, so
 * what a tile says or does is decided in one place. The row keeps no state: after a purchase it
 * changes when new settings are handed in.
 */
import { memo } from "react";
import { Image, StyleSheet, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import type { Settings } from "../../../model/memberSettings";
import { FittingText } from "../../../platform/FittingText";
import type { Picture } from "../../../ui/images/Picture";
import { SocialProfileResources } from "../../../ui/images/SocialProfileResources";
import { TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import type { ProductsPresenter } from "./ProductsPresenter";

const { color, font, spacing } = DefaultStyle;
const { images } = SocialProfileResources;

interface Props {
  /**
   * Null while the settings aren't known. The tiles then show premium as not bought and invisible
   * browsing as off, and two dots in place of the credits.
   */
  readonly settings: Settings | null;
  readonly products: ProductsPresenter;
}

interface Tile {
  /**
   * Completes the translation key of the title and tells the tiles apart in the row, so it must be
   * unique and have a text.
   */
  readonly name: string;
  readonly icon: Picture;
  readonly accent: string;
  /**
   * Colours the icon alone. Without it the icon takes the accent, which the subtitle has in either
   * case.
   */
  readonly iconColor?: string;
  readonly subtitle: string;
  /**
   * Whatever a press returns is ignored, so actions that return a promise fit as they are.
   */
  readonly onPress: () => unknown;
}

/** What the member has of each product. A press buys it, or more of it. */
export function tilesOf(settings: Settings | null, products: ProductsPresenter): readonly Tile[] {
  // The key is completed here: "invisible_on" reads socialprofile.product_subtitle_invisible_on. A
  // new state of a tile needs its own text.
  const text = (key: string) => Translation.get(`socialprofile.product_subtitle_${key}`);
  const isVip = settings?.isdiamondVip === true;
  // VIP counts as premium even if the plain flag isn't set. With isdiamond alone the tile is named
  // "premium", says "premium_active" and a press calls buyPremium; with isdiamondVip it is named
  // "premium_vip", says the same, and a press calls buyPremiumVip.
  const hasPremium = isVip || settings?.isdiamond === true;
  return [
    {
      name: "popularity",
      icon: images.boost(),
      accent: color.boostColor,
      subtitle: text("popularity"),
      onPress: products.buyBoost,
    },
    {
      name: "invisible",
      icon: images.invisible(),
      accent: color.messagesBalloonOwner,
      subtitle: text(settings?.browseanonymously ? "invisible_on" : "invisible_off"),
      onPress: products.toggleInvisible,
    },
    {
      name: isVip ? "premium_vip" : "premium",
      icon: isVip ? images.premiumvipicon() : images.premium(),
      accent: color.premiumColor,
      iconColor: isVip ? color.premiumVipColor : undefined,
      subtitle: text(hasPremium ? "premium_active" : "premium_upgrade"),
      onPress: isVip ? products.buyPremiumVip : products.buyPremium,
    },
    {
      name: "credits",
      icon: images.credits(),
      accent: color.yellow,
      subtitle: settings ? String(settings.credits ?? 0) : "..",
      onPress: products.buyCredits,
    },
  ];
}

/** The member's products side by side. */
export const Products = memo(function Products({ settings, products }: Props) {
  // A subtitle without a space, such as a number of credits, is kept on one line. One of several
  // words gets 0, which means no limit of lines in React Native.
  return (
    <View style={styles.row}>
      {tilesOf(settings, products).map((tile) => {
        const title = Translation.get(`socialprofile.product_title_${tile.name}`);
        return (
          <TouchableOpacity key={tile.name} onPress={tile.onPress} style={styles.tile}>
            <Image
              source={tile.icon}
              tintColor={tile.iconColor ?? tile.accent}
              style={styles.icon}
            />
            {/* On a second line, a single long word would be broken rather than made smaller. */}
            <FittingText numberOfLines={title.includes(" ") ? 2 : 1} style={styles.title}>
              {title}
            </FittingText>
            <FittingText
              numberOfLines={tile.subtitle.includes(" ") ? 0 : 1}
              style={[styles.subtitle, { color: tile.accent }]}
            >
              {tile.subtitle}
            </FittingText>
          </TouchableOpacity>
        );
      })}
    </View>
  );
});

/**
 * The tiles share the width equally, however long their texts are.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    borderBottomWidth: 1,
    borderBottomColor: color.borderGrey,
    backgroundColor: color.white,
  },
  tile: { flex: 1, alignItems: "center", paddingVertical: spacing.x1_5, paddingHorizontal: 4 },
  icon: { width: 24, height: 24, marginBottom: 4 },
  title: { ...font.captionMedium, color: color.body, textAlign: "center" },
  subtitle: { ...font.caption, textAlign: "center" },
});
