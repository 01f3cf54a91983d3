import { ConversationCache } from "./ConversationCache";
import { InboxCache } from "./InboxCache";

/** To be called after a change: the stored conversations and inbox would show how it was before. */
export async function dropThreads(threadids: readonly number[]): Promise<void> {
  await Promise.all(threadids.map((threadid) => ConversationCache.of(threadid).delete()));
  await InboxCache.deleteAll();
}
