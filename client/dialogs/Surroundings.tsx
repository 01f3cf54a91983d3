import { StyleSheet, View } from "react-native";
import { useTakesPresses } from "../core/useTakesPresses";

/** The area around a dialog. A press on it closes the dialog. */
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
