import { useEffect, useRef } from "react";
import { StyleSheet, View } from "react-native";

const DOUBLE_PRESS_MS = 400;

/**
 * What lies around a dialog; a press on it dismisses. Who opens a dialog with a double press doesn't
 * mean that with the second one. On a busy phone that is heard late: a timer waits behind it, the time
 * of day doesn't.
 */
export function Surroundings({ onPress }: { readonly onPress: () => void }) {
  const isMeant = useRef(false);
  useEffect(() => {
    const timer = setTimeout(() => {
      isMeant.current = true;
    }, DOUBLE_PRESS_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View
      style={StyleSheet.absoluteFill}
      onStartShouldSetResponder={() => true}
      onResponderRelease={() => {
        if (isMeant.current) {
          onPress();
        }
      }}
    />
  );
}
