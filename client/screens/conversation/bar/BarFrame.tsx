/*
 * Wraps the foot of a conversation and announces its height while the page is in front. Layout
 * sets the height, and a changed height runs the effect that emits it; before the first layout it
 * is 0.
 */
import { type ReactNode, useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { EventHandler } from "../../../core/EventHandler";
import { useIsInFront } from "../../../core/PageContext";
import { Utils } from "../../../core/Utils";
import DefaultStyle from "../../../ui/theme";

const { color, mixin } = DefaultStyle;

/** The foot of a conversation, whatever stands there. */
export function BarFrame({ children }: { readonly children: ReactNode }) {
  const [height, setHeight] = useState(0);
  const isInFront = useIsInFront();
  useEffect(() => {
    if (isInFront) {
      // Toasts stand above the bar: otherwise they would cover what the member writes.
      EventHandler.emit("CONVERSATION_BAR_CHANGE", height);
      // Runs when the page leaves the front or unmounts, and before each new height: going from 50
      // to 80 emits no height, then 80.
      return () => EventHandler.emit("CONVERSATION_BAR_CHANGE");
    }
  }, [isInFront, height]);
  return (
    <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)} style={styles.bar}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    paddingBottom: Utils.getFooterPadding(),
    borderTopWidth: 1,
    borderTopColor: mixin.color(color.black, 0.12),
    backgroundColor: color.white,
  },
});
