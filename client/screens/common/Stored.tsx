import type { ReactNode } from "react";
import { ActivityIndicator, StyleSheet } from "react-native";
import type { StoreSlice } from "../../api/store/StoreSlice";
import { useStored } from "../../api/store/useStored";
import { ListErrorView } from "../../ui/kit/ListErrorView";
import DefaultStyle from "../../ui/theme";

interface Props<Value> {
  readonly slice: StoreSlice<Value>;
  readonly children: (value: Value, retry: () => Promise<void>) => ReactNode;
}

/**
 * For what needs something that the server has told. Until that is there it shows a spinner, after a
 * failure another try.
 */
export function Stored<Value>({ slice, children }: Props<Value>) {
  const { value, error, retry } = useStored(slice);
  if (value !== null) {
    return children(value, retry);
  }
  if (error) {
    return <ListErrorView onPress={retry} />;
  }
  return <ActivityIndicator size="large" color={DefaultStyle.color.brand} style={styles.spinner} />;
}

const styles = StyleSheet.create({ spinner: { flex: 1 } });
