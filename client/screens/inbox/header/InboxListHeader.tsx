/*
 * Stacks what comes before the conversations: a teaser, the people whom the member has liked, and
 * a promotion. The row of people waits for settings that enable it, the promotion for a promo and
 * at least one conversation. The selected filter decides only whether removing the promotion is
 * shown as deleting or archiving.
 */
import { useSyncExternalStore } from "react";
import { useStateOf } from "../../../core/usePresenter";
import { InboxFilter } from "../../../model/inboxes";
import { SiblingServiceTeaser } from "../../common/SiblingServiceTeaser";
import { useFirstSettings } from "../../common/useFirstSettings";
import type { InboxPromo } from "../promos/InboxPromo";
import { PromoRow } from "../rows/PromoRow";
import { InboxWhoYouLikeRow } from "./InboxWhoYouLikeRow";
import type { Conversations } from "./PeopleYouLiked";

interface Props {
  readonly conversations: Conversations;
  readonly promotion: InboxPromo;
  readonly selectedFilter: InboxFilter;
}

/** All that stands above the conversations, also when there are none. */
export function InboxListHeader({ conversations, promotion, selectedFilter }: Props) {
  const settings = useFirstSettings();
  const { promo } = useStateOf(promotion);
  // Follows only whether there are rows: going from 0 to 1 draws this anew, from 25 to 50 doesn't.
  const hasRows = useSyncExternalStore(
    conversations.watch,
    () => conversations.state.rows.length > 0,
  );
  return (
    <>
      <SiblingServiceTeaser settings={settings} />
      {settings?.qelLive?.enabled && <InboxWhoYouLikeRow conversations={conversations} />}
      {promo && hasRows && (
        <PromoRow
          promo={promo}
          removal={selectedFilter === InboxFilter.ARCHIVED ? "delete" : "archive"}
          onPress={() => promotion.press(promo)}
          onRemove={() => promotion.dismiss(promo)}
        />
      )}
    </>
  );
}
