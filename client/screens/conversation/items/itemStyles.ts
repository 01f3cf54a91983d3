import { StyleSheet, type TextStyle } from "react-native";
import DefaultStyle from "../../../ui/theme";

const { color, font } = DefaultStyle;

const textIn = (textColor: string): { readonly [tag: string]: TextStyle } => ({
  default: { ...font.subheading, color: textColor },
  link: { textDecorationLine: "underline" },
});

/** The styles of marked-up text in a balloon. */
export const darkText = textIn(color.black);
export const lightText = textIn(color.white);

/** The room between the items of a thread: more after the last one of a run. */
export const itemStyles = StyleSheet.create({
  item: { marginVertical: 1 },
  last: { marginTop: 1, marginBottom: 16 },
});
