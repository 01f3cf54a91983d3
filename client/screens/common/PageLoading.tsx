import { ActivityIndicator, StyleSheet } from "react-native";
import { ListErrorView } from "../../ui/kit/ListErrorView";
import DefaultStyle from "../../ui/theme";

interface Props {
  readonly hasFailed: boolean;
  readonly onRetry: () => unknown;
}

/** Fills a page until it has something to show: a spinner, after a failure another try. */
export const PageLoading = ({ hasFailed, onRetry }: Props) =>
  hasFailed ? (
    <ListErrorView onPress={onRetry} />
  ) : (
    <ActivityIndicator size="large" color={DefaultStyle.color.brand} style={styles.spinner} />
  );

const styles = StyleSheet.create({ spinner: { flex: 1 } });
