import type { ReactNode } from "react";
import { StyleSheet, View, type ViewStyle } from "react-native";
import type { PageLayerProps } from "./PageLayer";

/** Unlike a page without size, a hidden one keeps its scroll position and what its lists measured. */
const HIDDEN = { visibility: "hidden" } as ViewStyle;

/** Holds pages of which one is shown. */
export function PageLayers({ children }: { readonly children: ReactNode }) {
  return <View style={styles.fill}>{children}</View>;
}

export function PageLayer({ isShown, children }: PageLayerProps) {
  return <View style={[StyleSheet.absoluteFill, !isShown && HIDDEN]}>{children}</View>;
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
