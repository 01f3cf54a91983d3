import { ActivityIndicator } from "react-native";
import DefaultStyle from "../theme";
import { CardListItem, type CardListItemProps } from "./CardListItem";

/** Stands at the end of a list of cards while its next page loads. */
export function CardListLoadingItem(
  props: Pick<CardListItemProps<null>, "horizontal" | "height" | "width" | "style">,
) {
  const renderContent = () => <ActivityIndicator size="large" color={DefaultStyle.color.brand} />;
  return <CardListItem item={null} {...props} renderContent={renderContent} />;
}
