import { record } from "../../model/BaseModel";
import { listOf } from "../../model/fieldTypes";
import { CacheEntries } from "./CacheEntry";

/** A message that the service isn't known to have. */
export class UnsentMessage extends record("UnsentMessage", () => ({
  /** When it was written, in milliseconds. */
  id: Number,
  text: String,
  source: String,
  /** The newest message that was known when it went out, or else when it was stored. */
  after: Number,
})) {}

export class Unsent extends record("Unsent", () => ({
  /** The text half written. */
  draft: String,
  source: String,
  messages: listOf(UnsentMessage),
})) {}

/** What members have written in conversations and not sent, by the id of the other member. */
export const UnsentCache = new CacheEntries({ key: "CACHE_CONVERSATION_UNSENT", type: Unsent });
