import { type ReactNode, useState } from "react";
import { StyleSheet, View } from "react-native";
import { GestureHandlerRootView } from "react-native-gesture-handler";
import {
  initialWindowMetrics,
  SafeAreaProvider,
  SafeAreaView,
  useSafeAreaInsets,
} from "react-native-safe-area-context";
import { ViewsAround } from "./CoveredView";
import { FurtherDown } from "./FurtherDown";
import { useLowerEdgeColor } from "./lowerEdge";
import { isIos, statusBarHeight } from "./system";

/**
 * Keeps the app off the bars that Android draws over it. Headers leave room for the status bar by
 * themselves, but only as much as it took at the start: nothing in the lower half of a split screen.
 */
function BetweenBars({ children }: { readonly children: ReactNode }) {
  const { top, bottom: height } = useSafeAreaInsets();
  const marginTop = Math.max(0, top - (statusBarHeight() ?? 0));
  const backgroundColor = useLowerEdgeColor();
  return (
    <SafeAreaView edges={["bottom"]} style={[styles.fill, { marginTop }]}>
      {backgroundColor && <View style={[styles.lowerEdge, { height, backgroundColor }]} />}
      <FurtherDown by={marginTop}>{children}</FurtherDown>
    </SafeAreaView>
  );
}

/**
 * Stands around the whole app, for `DragView` and for the bars that Android draws over an
 * app. Their height is known only once there is a window. If the app was drawn earlier,
 * after a push message had started its scripts, its headers would lie under the status bar.
 */
export function GestureRoot({ children }: { readonly children: ReactNode }) {
  const [around] = useState(() => [{}]);
  return (
    <GestureHandlerRootView>
      <ViewsAround value={around}>
        {isIos() ? (
          children
        ) : (
          <SafeAreaProvider initialMetrics={initialWindowMetrics}>
            <BetweenBars>{children}</BetweenBars>
          </SafeAreaProvider>
        )}
      </ViewsAround>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  lowerEdge: { position: "absolute", left: 0, right: 0, bottom: 0 },
});
