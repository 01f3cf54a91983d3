import { type ReactNode, useLayoutEffect, useRef } from "react";
import { StyleSheet, View, type ViewStyle } from "react-native";
import { giveFocus } from "./giveFocus";
import type { PageLayerProps } from "./PageLayer";

/**
 * Unlike with `display: none`, the page keeps its scroll
 * position and the sizes that its lists have measured.
 */
const HIDDEN = { visibility: "hidden" } as ViewStyle;

/** Holds pages of which one is shown. */
export function PageLayers({ children }: { readonly children: ReactNode }) {
  return <View style={styles.fill}>{children}</View>;
}

export function PageLayer({ isShown, children }: PageLayerProps) {
  const view = useRef<View>(null);
  useLayoutEffect(() => {
    const layer = view.current as unknown as HTMLElement;
    if (!isShown && layer.contains(document.activeElement)) {
      // The focus would be lost with the button in here that has led to another tab.
      giveFocus(layer.closest<HTMLElement>("[role=region]"));
    }
  }, [isShown]);
  return (
    <View ref={view} style={[StyleSheet.absoluteFill, !isShown && HIDDEN]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
