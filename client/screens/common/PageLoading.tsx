import { StyleSheet } from "react-native";
import { ListErrorView } from "../../ui/kit/ListErrorView";
import { PageSpinner } from "../../ui/kit/PageSpinner";

interface Props {
  readonly hasFailed: boolean;
  readonly onRetry: () => unknown;
}

/** Fills a page while it loads: with a spinner or, after a failure, a button to try again. */
export const PageLoading = ({ hasFailed, onRetry }: Props) =>
  hasFailed ? <ListErrorView onPress={onRetry} /> : <PageSpinner style={styles.spinner} />;

const styles = StyleSheet.create({ spinner: { flex: 1 } });
