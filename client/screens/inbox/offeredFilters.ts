import { InboxFilter } from "../../model/inboxes";
import type { Settings } from "../../model/memberSettings";

/** Some members have no room for filtered messages. Whoever is in it may look on. */
export const offeredFilters = (
  settings: Settings | null,
  selected: InboxFilter,
): readonly InboxFilter[] =>
  Object.values(InboxFilter.getValues()).filter(
    (filter) => filter !== "OTHER" || settings?.hasOtherInbox !== false || selected === "OTHER",
  );
