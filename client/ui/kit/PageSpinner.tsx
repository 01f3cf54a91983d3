import { ActivityIndicator, type ActivityIndicatorProps } from "react-native";
import { Translation } from "../../core/texts/Translation";
import DefaultStyle from "../theme";

/**
 * Stands in for a page, or most of it, while that loads. Screen readers say that it loads. A
 * spinner in a button needs no name: there the button itself counts as busy.
 */
export const PageSpinner = (props: ActivityIndicatorProps) => (
  <ActivityIndicator
    accessibilityLabel={Translation.get("messages.title_loading")}
    size="large"
    color={DefaultStyle.color.brand}
    {...props}
  />
);
