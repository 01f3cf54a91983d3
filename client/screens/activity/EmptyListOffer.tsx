/*
 * Shows a picture, texts and a button that sells something, with the price below it. The price is
 * computed from the stored settings, and one press handler either fetches missing settings or
 * buys, depending on whether the price is known. While it works, a busy flag puts the button into
 * its loading state. The caller supplies the price, the purchase and what follows it, so the
 * component itself knows no product.
 */
import { useState } from "react";
import { Image, StyleSheet, Text, View } from "react-native";
import { settingsSlice } from "../../api/store/slices";
import { useStored } from "../../api/store/useStored";
import { Translation } from "../../core/texts/Translation";
import type { Settings } from "../../model/memberSettings";
import type { Picture } from "../../ui/images/Picture";
import { NeutralButton } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import { tellFailure } from "../common/tellFailure";

const { color, font, mixin, spacing } = DefaultStyle;

const MARGIN = 50;

interface Props {
  readonly picture: Picture;
  readonly title: string;
  readonly text: string;
  readonly button: string;
  readonly buttonColor: string;
  /** The text that tells the price, which it gets as `creditCount`. */
  readonly costKey: string;
  readonly getCost: (settings: Settings) => number;
  /**
   * Resolves to true once bought. False means that the member did not buy and is passed over
   * silently, while a rejection is logged and told.
   */
  readonly buy: () => Promise<boolean>;
  readonly onBought?: () => void;
}

/** Stands in place of an empty list, and sells what brings people into it. */
export function EmptyListOffer(props: Props) {
  const { picture, title, text, button, buttonColor, costKey, getCost, buy, onBought } = props;
  const { value: settings, retry } = useStored(settingsSlice);
  const [isBusy, setBusy] = useState(false);
  // Null until the settings are there. The checks below compare with null and not for truthiness,
  // so a cost of 0 still counts as a known price and can be bought.
  const cost = settings && getCost(settings);

  // This does not look at `isBusy` itself: a second press is held off by the button, which gets
  // the flag as `isLoading`.
  const press = async () => {
    setBusy(true);
    try {
      if (cost === null) {
        // Nothing is bought before the price stands below the button: no dialog asks whether the
        // member agrees to it.
        await retry();
      } else if (await buy()) {
        onBought?.();
      }
    } catch (error) {
      console.error("Could not buy what fills a list", error);
      tellFailure(error);
    } finally {
      // Runs after a failure and a declined purchase too, so the member can try again.
      setBusy(false);
    }
  };

  // The price line holds a space while the cost is unknown. It keeps its height that way, and the
  // centred content does not jump when the price arrives.
  return (
    <View style={styles.view}>
      <Image source={picture} style={styles.picture} />
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.text}>{text}</Text>
      <NeutralButton
        text={button}
        isLoading={isBusy}
        onPress={press}
        style={[styles.button, { backgroundColor: buttonColor }]}
      />
      <Text accessibilityLiveRegion="polite" style={styles.cost}>
        {cost === null ? " " : Translation.get(costKey, { creditCount: cost })}
      </Text>
    </View>
  );
}

const grey = mixin.color(color.black, 0.54);

const styles = StyleSheet.create({
  view: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    padding: MARGIN,
    backgroundColor: color.white,
  },
  picture: { marginBottom: spacing.x3 },
  title: { ...font.titleMedium, marginBottom: spacing.x2, color: grey, textAlign: "center" },
  text: { ...font.body, marginBottom: spacing.x3, color: grey, textAlign: "center" },
  button: { alignSelf: "center" },
  cost: { ...font.caption, marginTop: spacing.x2, color: grey, textAlign: "center" },
});
