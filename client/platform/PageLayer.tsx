import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { Screen, ScreenContainer } from "react-native-screens";

export interface PageLayerProps {
  /** A page that isn't shown stays mounted, out of reach for fingers, keys and screen readers. */
  readonly isShown: boolean;
  readonly children: ReactNode;
}

const INACTIVE = 0;
const ACTIVE = 2;

/** Holds pages of which one is shown. */
export function PageLayers({ children }: { readonly children: ReactNode }) {
  return <ScreenContainer style={styles.fill}>{children}</ScreenContainer>;
}

/** The phone removes a hidden page from its views, which saves memory and drawing. */
export function PageLayer({ isShown, children }: PageLayerProps) {
  return (
    <Screen activityState={isShown ? ACTIVE : INACTIVE} style={StyleSheet.absoluteFill}>
      {children}
    </Screen>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
