import { type SwipeableProps, SwipeableRow } from "./SwipeableRow";

/** A row that a swipe takes out of its list. The list closes the gap. */
export function SwipeableListItem<Item>(props: SwipeableProps<Item>) {
  return <SwipeableRow {...props} />;
}
