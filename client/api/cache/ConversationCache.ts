import { CacheKey } from "../../model/CacheKey";
import { Conversation } from "../../model/conversations";
import { CacheEntries } from "./CacheEntry";
import { ONE_HOUR } from "./lifetimes";

/** Conversations, by the user id of the other member. */
export const ConversationCache = new CacheEntries({
  key: CacheKey.CACHE_CONVERSATION,
  type: Conversation,
  lifetime: ONE_HOUR,
});
