import { StyleSheet, Text } from "react-native";
import { Utils } from "../../core/Utils";
import { TouchableOpacity } from "./TouchableOpacity";

/** Logs an error on purpose, so that developers can see whether it reaches the log collector. */
export function ErrorButton() {
  if (!Utils.isDevelopment()) {
    return null;
  }
  return (
    <TouchableOpacity onPress={() => console.error("error")} style={styles.button}>
      <Text>error</Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  button: { position: "absolute", top: 10, right: 10, zIndex: 1_000_000 },
});
