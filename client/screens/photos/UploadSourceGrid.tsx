import { StyleSheet } from "react-native";
import { type SourceProps, UploadSourceTiles } from "./UploadSourceTiles";

const ICON_SIZE = 48;

/** The sources of a photo, on tiles of a fixed height. */
export const UploadSourceGrid = (props: SourceProps) => (
  <UploadSourceTiles {...props} look={styles} />
);

const styles = StyleSheet.create({
  row: { marginHorizontal: 15 },
  tile: { height: 124 },
  icon: { height: ICON_SIZE, marginBottom: 12 },
  picture: { width: ICON_SIZE, height: ICON_SIZE },
});
