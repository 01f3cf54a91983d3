import { ActivityIndicator, StyleSheet } from "react-native";
import DefaultStyle from "../../ui/theme";

/** Until it is known where the page that sells is. */
export const PaywallLoadingView = () => (
  <ActivityIndicator size="small" color={DefaultStyle.color.brand} style={styles.fill} />
);

const styles = StyleSheet.create({ fill: { flex: 1 } });
