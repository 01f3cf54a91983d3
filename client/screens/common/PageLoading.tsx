import { StyleSheet } from "react-native";
import { ListErrorView } from "../../ui/kit/ListErrorView";
import { PageSpinner } from "../../ui/kit/PageSpinner";

interface Props {
  readonly hasFailed: boolean;
  readonly onRetry: () => unknown;
}

/** Fills a page until it has something to show: a spinner, after a failure another try. */
export const PageLoading = ({ hasFailed, onRetry }: Props) =>
  hasFailed ? <ListErrorView onPress={onRetry} /> : <PageSpinner style={styles.spinner} />;

const styles = StyleSheet.create({ spinner: { flex: 1 } });
