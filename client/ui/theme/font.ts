/*
 * Builds the text styles of a theme by joining a table of sizes with the styles for medium and
 * bold, which `fontWeight` fits to the platform.
 */
import { Utils } from "../../core/Utils";
import { fontWeight } from "./fontWeight";

/**
 * Medium differs because Android's medium family is listed under 500; with 600 it would fall back
 * to the regular one.
 */
const weight = {
  thin: "100",
  light: "200",
  regular: "400",
  medium: Utils.isAndroid() ? "500" : "600",
  bold: "700",
  black: "800",
} as const;

const sizes = {
  titleSemiLarge: { fontSize: 24 },
  title: { fontSize: 20 },
  subtitle: { fontSize: 18 },
  subheading: { fontSize: 16 },
  body: { fontSize: 14 },
  caption: { fontSize: 12 },
  verySmall: { fontSize: 10 },
};

const medium = fontWeight(weight.medium);
const bold = fontWeight(weight.bold);

/**
 * The colour is only handed on as `color`. Styles such as `bodyMedium` don't contain it, so a text
 * has to set it itself.
 */
export function fontWith(color: string) {
  return {
    size: { default: 15, small: 12, xSmall: 11 },
    weight,
    lineHeight: 1.25,
    color,
    ...sizes,
    titleSemiLargeMedium: { ...sizes.titleSemiLarge, ...medium },
    titleSemiLargeBold: { ...sizes.titleSemiLarge, ...bold },
    titleMedium: { ...sizes.title, ...medium },
    titleBold: { ...sizes.title, ...bold },
    subtitleMedium: { ...sizes.subtitle, ...medium },
    subtitleBold: { ...sizes.subtitle, ...bold },
    subheadingMedium: { ...sizes.subheading, ...medium },
    subheadingBold: { ...sizes.subheading, ...bold },
    bodyMedium: { ...sizes.body, ...medium },
    bodyBold: { ...sizes.body, ...bold },
    captionMedium: { ...sizes.caption, ...medium },
    captionBold: { ...sizes.caption, ...bold },
    verySmallMedium: { ...sizes.verySmall, ...medium },
    verySmallBold: { ...sizes.verySmall, ...bold },
  };
}
