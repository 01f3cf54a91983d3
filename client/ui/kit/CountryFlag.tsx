/*
 * Looks up a flag picture by country code and draws it in a small rounded frame; a missing or
 * unknown code logs a warning instead.
 */
import { memo } from "react";
import { Image, type ImageStyle, type StyleProp, StyleSheet, View } from "react-native";
import { Utils } from "../../core/Utils";
import { CountryFlagsResources } from "../images/CountryFlagsResources";
import type { Picture } from "../images/Picture";
import DefaultStyle from "../theme";

const { color, mixin } = DefaultStyle;

/**
 * Built once, when the module loads. The values are functions, so a picture is fetched only when
 * its flag is drawn.
 */
const flags = new Map<string, () => Picture>(Object.entries(CountryFlagsResources.images));

interface Props {
  /** The country's two letters, in any case. */
  readonly code: string | null;
  readonly style?: StyleProp<ImageStyle>;
}

/** Draws nothing for a country without a flag. */
export const CountryFlag = memo(function CountryFlag({ code, style }: Props) {
  if (!code) {
    console.warn("No language code specified");
    return null;
  }
  // The lookup uses lower case, so `FR` and `fr` find the same entry.
  const flag = flags.get(code.toLowerCase());
  if (!flag) {
    console.warn(`${code} not found in CountryFlagsResources`);
    return null;
  }
  return (
    <View style={styles.shadow}>
      <Image source={flag()} style={[styles.flag, style]} />
    </View>
  );
});

const styles = StyleSheet.create({
  shadow: {
    borderRadius: 1,
    boxShadow: Utils.isAndroid() ? `0px 1px 2px ${mixin.color(color.black, 0.2)}` : undefined,
  },
  flag: { width: 18, height: 12, borderRadius: 1 },
});
