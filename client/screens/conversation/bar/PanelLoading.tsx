/*
 * Shows a spinner in the middle of a panel, or a row that offers `onRetry` once `hasFailed` is
 * set.
 */
import { ActivityIndicator, View } from "react-native";
import { LoadMoreErrorRow } from "../../../ui/kit/LoadMoreErrorRow";
import DefaultStyle from "../../../ui/theme";
import { panelStyles } from "./panelStyles";

interface Props {
  readonly hasFailed: boolean;
  /**
   * Any return type fits, so an async loader can be passed as it is.
   */
  readonly onRetry: () => unknown;
}

/** Stands in a panel until it has something to show. */
export const PanelLoading = ({ hasFailed, onRetry }: Props) => (
  <View style={panelStyles.middle}>
    {hasFailed ? (
      <LoadMoreErrorRow onRetry={onRetry} />
    ) : (
      <ActivityIndicator size="large" color={DefaultStyle.color.brand} />
    )}
  </View>
);
