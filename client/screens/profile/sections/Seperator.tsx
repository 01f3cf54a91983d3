import { StyleSheet, View } from "react-native";
import DefaultStyle from "../../../ui/theme";

/** The room between two sections of a profile. */
export const Seperator = () => <View style={styles.room} />;

const styles = StyleSheet.create({
  room: { height: 1, marginVertical: DefaultStyle.spacing.x3 },
});
