import { StyleSheet } from "react-native";
import DefaultStyle from "../theme";

const { color } = DefaultStyle;
const HEIGHT = 24;

/** Between two tags, so that the margins of their targets meet without covering a neighbour. */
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
