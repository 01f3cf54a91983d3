/*
 * Gives panels one shared fixed height, with a variant that centres its content and a grid that
 * wraps.
 */
import { StyleSheet } from "react-native";

export const PANEL_HEIGHT = 220;

export const panelStyles = StyleSheet.create({
  panel: { height: PANEL_HEIGHT },
  middle: { height: PANEL_HEIGHT, alignItems: "center", justifyContent: "center" },
  grid: { flexDirection: "row", flexWrap: "wrap" },
});
