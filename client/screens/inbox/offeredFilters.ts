import { InboxFilter } from "../../model/inboxes";
import type { Settings } from "../../model/memberSettings";

/**
 * The filters to choose from. Some members have no folder for filtered messages ("OTHER"): it is
 * offered to them only while they are looking at it.
 */
export const offeredFilters = (
  settings: Settings | null,
  selected: InboxFilter,
): readonly InboxFilter[] =>
  Object.values(InboxFilter.getValues()).filter(
    (filter) => filter !== "OTHER" || settings?.hasOtherInbox !== false || selected === "OTHER",
  );
