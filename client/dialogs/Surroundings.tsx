import { StyleSheet, View } from "react-native";
import { useIsMeant } from "./useIsMeant";

/** What lies around a dialog; a press on it dismisses. */
export function Surroundings({ onPress }: { readonly onPress: () => void }) {
  const isMeant = useIsMeant();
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
