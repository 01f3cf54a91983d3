import { memo } from "react";
import { InboxFilter, type InboxThread } from "../../../model/inboxes";
import { Promo } from "../../../model/promos";
import { PromoRow } from "./PromoRow";
import { ThreadRow } from "./ThreadRow";

interface Props {
  readonly item: InboxThread | Promo;
  readonly filterType: InboxFilter;
  readonly onPress: (item: InboxThread | Promo) => void;
  /** The work that a swipe means: when it has ended, a row that is still listed comes back. */
  readonly onDelete: (thread: InboxThread, confirmType: "archive" | "delete") => unknown;
  readonly onDismissPromo: (promo: Promo) => unknown;
}

/** An entry of the inbox. Drawn again only when its record changes: keep the operations the same. */
export const InboxListItem = memo(function InboxListItem(props: Props) {
  const { item, filterType, onPress, onDelete, onDismissPromo } = props;
  // What is in the archive has nowhere else to go.
  const removal = filterType === InboxFilter.ARCHIVED ? "delete" : "archive";
  const press = () => onPress(item);
  return item instanceof Promo ? (
    <PromoRow
      promo={item}
      removal={removal}
      onPress={press}
      onRemove={() => onDismissPromo(item)}
    />
  ) : (
    <ThreadRow
      thread={item}
      removal={removal}
      onPress={press}
      onRemove={() => onDelete(item, removal)}
    />
  );
});
