import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useCoveredHeight } from "./useCoveredHeight";

/**
 * A view that ends where the keyboard begins, and moves
 * with it. Its parent must begin at the top of the page.
 */
export function AboveKeyboard({ children }: { readonly children: ReactNode }) {
  const { height, onLayout } = useCoveredHeight();
  return (
    <View onLayout={onLayout} style={[styles.fill, { paddingBottom: height }]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
