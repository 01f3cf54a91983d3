import { ConversationCache } from "./ConversationCache";
import { InboxCache } from "./InboxCache";

/** After a change: the conversations and the rows of the inbox would still show what was before. */
export async function dropThreads(threadids: readonly number[]): Promise<void> {
  await Promise.all(threadids.map((threadid) => ConversationCache.of(threadid).delete()));
  await InboxCache.deleteAll();
}
