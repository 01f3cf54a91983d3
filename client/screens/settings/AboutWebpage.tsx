import { useCallback, useEffect } from "react";
import { ActivityIndicator, StyleSheet } from "react-native";
import { useSelector } from "react-redux";
import type { StoreState } from "../../api/store/ReduxStore";
import { SettingsController } from "../../controllers/SettingsController";
import { ListErrorView } from "../../ui/kit/ListErrorView";
import { Webpage } from "../../ui/kit/Webpage";
import DefaultStyle from "../../ui/theme";

interface Props {
  /** The name under which the service tells the page's address. */
  readonly page: string;
}

/** One of the service's own pages. */
export function AboutWebpage({ page }: Props) {
  const { value, error } = useSelector((state: StoreState) => state.CACHE_CONFIG);
  const hasConfig = value !== null;

  const load = useCallback(async () => {
    try {
      await SettingsController.getConfig();
    } catch (failure) {
      console.error("Could not load where the service's pages are", failure);
    }
  }, []);

  useEffect(() => {
    if (!hasConfig) {
      load();
    }
  }, [hasConfig, load]);

  const uri = value?.aboutpages?.[page];
  if (uri) {
    return <Webpage uri={uri} />;
  }
  if (value || error) {
    return <ListErrorView onPress={load} />;
  }
  return <ActivityIndicator size="large" color={DefaultStyle.color.brand} style={styles.spinner} />;
}

const styles = StyleSheet.create({ spinner: { flex: 1 } });
