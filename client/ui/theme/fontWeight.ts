/*
 * Translates a numeric weight into the style that shows it on the current platform.
 */
import type { TextStyle } from "react-native";
import { Utils } from "../../core/Utils";

type Weight = NonNullable<TextStyle["fontWeight"]>;
interface WeightStyle {
  fontFamily?: string;
  fontWeight: Weight;
}

/** Android picks most weights by the name of a family, not by a number. */
const ANDROID_FAMILIES: { readonly [weight: string]: string } = {
  "100": "sans-serif-thin",
  "200": "sans-serif-light",
  "500": "sans-serif-medium",
  "800": "sans-serif-black",
};

export function fontWeight(weight: Weight): WeightStyle {
  if (!Utils.isAndroid()) {
    return { fontWeight: weight };
  }
  // Bold belongs to the ordinary family, so here the number does the work.
  if (weight === "700") {
    return { fontFamily: "sans-serif", fontWeight: "700" };
  }
  // The family's name already carries the weight, hence 400. Unlisted weights such as 600 look
  // regular.
  return { fontFamily: ANDROID_FAMILIES[weight] ?? "sans-serif", fontWeight: "400" };
}
