/*
 * Covers its parent with a nearly opaque white panel and centres the children in it. Closed, it
 * renders nothing at all, so the children are unmounted and lose their state.
 */
import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";

interface Props {
  readonly isOpen?: boolean;
  /** For the layer over the whole parent. */
  readonly containerStyle?: StyleProp<ViewStyle>;
  /** For the panel that fills it. */
  readonly overlayStyle?: StyleProp<ViewStyle>;
  readonly children?: ReactNode;
}

/** A light panel over its parent. */
export function OverlayModal({ isOpen = false, containerStyle, overlayStyle, children }: Props) {
  if (!isOpen) {
    return null;
  }
  return (
    <View style={[styles.layer, containerStyle]}>
      <View style={[styles.panel, overlayStyle]}>
        <View style={styles.content}>{children}</View>
      </View>
    </View>
  );
}

/**
 * The layer leaves 10 free around the panel. The content is 300 wide, or less where that doesn't
 * fit: a parent 280 wide leaves 280 - 20 = 260.
 */
const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 1, padding: 10 },
  panel: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 3,
    backgroundColor: "rgba(255, 255, 255, .9)",
  },
  content: { flex: 1, width: 300, maxWidth: "100%" },
});
