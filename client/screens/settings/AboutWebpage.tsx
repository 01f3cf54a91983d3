import { ActivityIndicator, StyleSheet } from "react-native";
import { configSlice } from "../../api/store/slices";
import { useStored } from "../../api/store/useStored";
import { ListErrorView } from "../../ui/kit/ListErrorView";
import { Webpage } from "../../ui/kit/Webpage";
import DefaultStyle from "../../ui/theme";

interface Props {
  /** The name under which the service tells the page's address. */
  readonly page: string;
}

/** One of the service's own pages. */
export function AboutWebpage({ page }: Props) {
  const { value, error, retry } = useStored(configSlice);
  const uri = value?.aboutpages?.[page];
  if (uri) {
    return <Webpage uri={uri} />;
  }
  if (value || error) {
    return <ListErrorView onPress={retry} />;
  }
  return <ActivityIndicator size="large" color={DefaultStyle.color.brand} style={styles.spinner} />;
}

const styles = StyleSheet.create({ spinner: { flex: 1 } });
