import { type ReactNode, useContext } from "react";
import { StyleSheet, View } from "react-native";
import { SafeAreaInsetsContext } from "react-native-safe-area-context";

/**
 * For what lies over the whole screen: fills it down to the bar that Android draws over its lower
 * edge. `GestureRoot` keeps everything else above that bar, but a view with `position: "absolute"`
 * ignores its parent's padding. The height of the keyboard counts from there, too.
 */
export function AboveSystemBar({ children }: { readonly children: ReactNode }) {
  const bottom = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  return (
    <View pointerEvents="box-none" style={[StyleSheet.absoluteFill, { bottom }]}>
      {children}
    </View>
  );
}
