import { StyleSheet, View } from "react-native";
import { useTakesPresses } from "../core/useTakesPresses";

/** What lies around a dialog; a press on it dismisses. */
export function Surroundings({ onPress }: { readonly onPress: () => void }) {
  const takesPresses = useTakesPresses(true, false);
  return (
    <View
      style={StyleSheet.absoluteFill}
      onStartShouldSetResponder={() => true}
      onResponderRelease={() => {
        if (takesPresses) {
          onPress();
        }
      }}
    />
  );
}
