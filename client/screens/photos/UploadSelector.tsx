import { StyleSheet, View } from "react-native";
import { type SourceProps, UploadSourceTiles } from "./UploadSourceTiles";

/** The sources of a photo, on tiles that fill the place they are given. */
export const UploadSelector = (props: SourceProps) => (
  <View style={styles.all}>
    <UploadSourceTiles {...props} look={styles} />
  </View>
);

const styles = StyleSheet.create({
  all: { flex: 1 },
  row: { flex: 1 },
  tile: { alignItems: "stretch" },
  icon: { flex: 7 },
  picture: { flex: 1, width: `${(100 * 3) / 7}%` },
  title: { flex: 3, justifyContent: "center" },
});
