import { StyleSheet } from "react-native";
import DefaultStyle from "../../../ui/theme";

const SIZE = 70;

const round = { width: SIZE, height: SIZE, borderRadius: SIZE / 2 };

/** The face at the top of a profile, one's own or another's. */
export const faceStyles = StyleSheet.create({
  face: round,
  /** Drawn in place of a photo that isn't there. */
  empty: {
    ...round,
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 1.2,
    borderColor: DefaultStyle.color.azure,
  },
});
