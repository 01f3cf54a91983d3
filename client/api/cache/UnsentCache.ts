import { record } from "../../model/BaseModel";
import { listOf } from "../../model/fieldTypes";

/** A message that the service isn't known to have. */
export class UnsentMessage extends record("UnsentMessage", () => ({
  /** When it was written, in milliseconds. */
  id: Number,
  text: String,
  source: String,
  /** The newest message that was known when it went out; null when the service can't have it. */
  after: Number,
  /** Messages with the same words that are known to be others. */
  others: listOf(Number),
})) {}

/**
 * How the names of the texts of a conversation begin. Each message has a text of its own: another
 * tab, which may not know of it, can't delete it with what it stores there.
 */
export const unsentIn = (threadId: number) => `thread_${threadId}_`;
