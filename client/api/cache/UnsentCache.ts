import { record } from "../../model/BaseModel";
import { listOf } from "../../model/fieldTypes";

/** A message of which it isn't known whether the service has it. */
export class UnsentMessage extends record("UnsentMessage", () => ({
  /** When it was written, in milliseconds. */
  id: Number,
  text: String,
  source: String,
  /** The newest message that was known when it went out; null when the service can't have it. */
  after: Number,
  /** Ids of messages with the same words that are certainly not this one. */
  others: listOf(Number),
})) {}

/**
 * The beginning of the names of all unsent texts of a conversation. Each message is stored by
 * itself: otherwise another tab, which may not know of it, could delete it by storing its own.
 */
export const unsentIn = (threadId: number) => `thread_${threadId}_`;
