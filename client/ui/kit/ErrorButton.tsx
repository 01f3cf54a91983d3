import { StyleSheet, Text } from "react-native";
import { Utils } from "../../core/Utils";
import { TouchableOpacity } from "./TouchableOpacity";

/** Logs an error on purpose, to see it arrive where errors are collected. For us alone. */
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
