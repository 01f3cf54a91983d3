import { StyleSheet } from "react-native";
import DefaultStyle from "../theme";

const { color } = DefaultStyle;
const HEIGHT = 24;

/** The margin around a tag, which can be pressed as well: the areas of two tags don't overlap. */
export const TAG_MARGIN = 3;

export const tagStyles = StyleSheet.create({
  tag: {
    justifyContent: "center",
    flexShrink: 1,
    minHeight: HEIGHT,
    margin: TAG_MARGIN,
    paddingHorizontal: 10,
    borderRadius: HEIGHT / 2,
    backgroundColor: color.lightGrey,
  },
  text: { fontSize: 12, textAlign: "center", color: color.white },
});
