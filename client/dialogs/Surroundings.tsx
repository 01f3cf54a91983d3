import { useState } from "react";
import { StyleSheet, View } from "react-native";

const DOUBLE_PRESS_MS = 400;

/**
 * What lies around a dialog; a press on it dismisses. Who opens a dialog with a double press doesn't
 * mean that with the second one.
 */
export function Surroundings({ onPress }: { readonly onPress: () => void }) {
  const [shownAt] = useState(Date.now);
  return (
    <View
      style={StyleSheet.absoluteFill}
      onStartShouldSetResponder={() => true}
      onResponderRelease={() => {
        if (Date.now() - shownAt > DOUBLE_PRESS_MS) {
          onPress();
        }
      }}
    />
  );
}
