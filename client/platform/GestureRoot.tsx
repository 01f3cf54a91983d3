import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { GestureHandlerRootView } from "react-native-gesture-handler";
import {
  initialWindowMetrics,
  SafeAreaProvider,
  SafeAreaView,
} from "react-native-safe-area-context";
import { isIos } from "./system";

/**
 * Stands around the whole app, for `DragView` and for the bars that Android draws over an
 * app. Their height is known only once there is a window. If the app was drawn earlier,
 * after a push message had started its scripts, its headers would lie under the status bar.
 */
export function GestureRoot({ children }: { readonly children: ReactNode }) {
  return (
    <GestureHandlerRootView>
      {isIos() ? (
        children
      ) : (
        <SafeAreaProvider initialMetrics={initialWindowMetrics}>
          <SafeAreaView edges={["bottom"]} style={styles.fill}>
            {children}
          </SafeAreaView>
        </SafeAreaProvider>
      )}
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
