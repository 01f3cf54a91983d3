import { CacheKey } from "../../model/CacheKey";
import { listOf } from "../../model/fieldTypes";
import { Contact } from "../../model/invites";
import { Person } from "../../model/members";
import { CacheEntry } from "./CacheEntry";
import { ONE_HOUR } from "./lifetimes";

export const InviteCache = {
  /** The contacts of the member that the server knows. */
  serverContacts: new CacheEntry({
    key: CacheKey.CACHE_INVITE_SERVER_CONTACTS,
    type: listOf(Contact),
    lifetime: ONE_HOUR,
  }),
  /** Contacts who are members themselves. */
  friends: new CacheEntry({
    key: CacheKey.CACHE_INVITE_FRIENDS,
    type: listOf(Person),
    lifetime: ONE_HOUR,
  }),
};
