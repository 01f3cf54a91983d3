import { StyleSheet } from "react-native";
import { PageSpinner } from "../../ui/kit/PageSpinner";

/** Until it is known where the page that sells is. */
export const PaywallLoadingView = () => <PageSpinner size="small" style={styles.fill} />;

const styles = StyleSheet.create({ fill: { flex: 1 } });
