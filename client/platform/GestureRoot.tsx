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
 * What `DragView` needs around it. Androids draw their bars over an app, and tell how high they are only once
 * it has a window. Scripts that run before, for a push message, would lay all headers under the status bar.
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
