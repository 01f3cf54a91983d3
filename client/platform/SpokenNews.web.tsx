import { StyleSheet, Text, View } from "react-native";
import type { SpokenNewsProps } from "./SpokenNews";

/** Screen readers read out what changes in this view, but only if the view was there before. */
export function SpokenNews({ text, id }: SpokenNewsProps) {
  return (
    <View aria-live="polite" style={styles.unseen}>
      <Text key={id}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  unseen: { position: "absolute", width: 1, height: 1, overflow: "hidden", opacity: 0 },
});
