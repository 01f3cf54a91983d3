import { StyleSheet } from "react-native";
import DefaultStyle from "../../../ui/theme";

const { color } = DefaultStyle;

/** A tick box, and beside it what is agreed to. */
export const consentStyles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "flex-start" },
  text: { flex: 1, marginLeft: 12, color: color.grey, fontSize: 14 },
});
