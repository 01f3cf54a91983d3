import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { GestureHandlerRootView } from "react-native-gesture-handler";
import { SafeAreaView } from "react-native-safe-area-context";
import { isIos } from "./system";

/** What `DragView` needs around it. Newer Androids draw their own buttons over the end of an app. */
export function GestureRoot({ children }: { readonly children: ReactNode }) {
  return (
    <GestureHandlerRootView>
      {isIos() ? (
        children
      ) : (
        <SafeAreaView edges={["bottom"]} style={styles.fill}>
          {children}
        </SafeAreaView>
      )}
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
