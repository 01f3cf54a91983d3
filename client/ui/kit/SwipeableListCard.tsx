import { type SwipeableProps, SwipeableRow } from "./SwipeableRow";

/** A card that tilts while it is dragged, and whose place stays free once it is gone. */
export function SwipeableListCard<Item>(props: SwipeableProps<Item>) {
  return <SwipeableRow {...props} isCard />;
}
