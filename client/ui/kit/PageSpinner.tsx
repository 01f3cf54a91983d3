import { ActivityIndicator, type ActivityIndicatorProps } from "react-native";
import { Translation } from "../../core/texts/Translation";
import DefaultStyle from "../theme";

/**
 * Stands in for a page, or most of it, until that is there. Those who hear the screen are told so, which a button
 * with a spinner of its own does itself.
 */
export const PageSpinner = (props: ActivityIndicatorProps) => (
  <ActivityIndicator
    accessibilityLabel={Translation.get("messages.title_loading")}
    size="large"
    color={DefaultStyle.color.brand}
    {...props}
  />
);
