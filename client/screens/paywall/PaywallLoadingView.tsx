import { StyleSheet } from "react-native";
import { PageSpinner } from "../../ui/kit/PageSpinner";

/** Shown until the address of the web page that sells is known. */
export const PaywallLoadingView = () => <PageSpinner size="small" style={styles.fill} />;

const styles = StyleSheet.create({ fill: { flex: 1 } });
