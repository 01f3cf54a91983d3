import { CacheKey } from "../../model/CacheKey";
import { Inbox } from "../../model/inboxes";
import { CacheEntries } from "./CacheEntry";
import { ONE_HOUR } from "./lifetimes";

/** First pages of the inbox, by their `InboxFilter`. */
export const InboxCache = new CacheEntries({
  key: CacheKey.CACHE_INBOX,
  type: Inbox,
  lifetime: ONE_HOUR,
});
