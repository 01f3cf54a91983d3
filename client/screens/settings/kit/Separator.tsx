import { StyleSheet, View } from "react-native";

/** The gap between two groups of rows. */
export const Separator = () => <View style={styles.gap} />;

const styles = StyleSheet.create({ gap: { height: 30 } });
