import { type SwipeableProps, SwipeableRow } from "./SwipeableRow";

/** A card that tilts while it is dragged. Once it has gone, its place in the list stays empty. */
export function SwipeableListCard<Item>(props: SwipeableProps<Item>) {
  return <SwipeableRow {...props} isCard />;
}
