import { record } from "../../model/BaseModel";
import { listOf } from "../../model/fieldTypes";
import { AuthCache } from "./AuthCache";
import { CacheEntries } from "./CacheEntry";
import { memberFolder } from "./CacheFolder";
import { ConversationDraft } from "./ConversationDraft";
import { UnsentMessage, unsentIn } from "./UnsentCache";
import { currentWriter, setWriter, UnsentTexts } from "./UnsentTexts";

/** What a new build has to leave for this. */
export const OLD_UNSENT = "CACHE_CONVERSATION_UNSENT";

/** All of a conversation in one entry, which tells nobody's name. */
class OldUnsent extends record("OldUnsent", () => ({
  draft: String,
  source: String,
  messages: listOf(UnsentMessage),
})) {}

const entries = new CacheEntries({ key: OLD_UNSENT, type: OldUnsent });

/**
 * Installed phones hold what was written and not sent without its writer. It is the signed-in member's:
 * these entries went with each sign-in and sign-out.
 */
export async function moveOldUnsent(): Promise<void> {
  const remembered = currentWriter() === null ? await AuthCache.rememberToken.get() : null;
  if (!remembered) {
    return;
  }
  setWriter(remembered.userId);
  const texts = new UnsentTexts();
  for (const name of await memberFolder.names(`${OLD_UNSENT}_`)) {
    const threadId = Number(name.slice(OLD_UNSENT.length + 1));
    const old = await entries.of(threadId).get();
    if (old?.draft) {
      new ConversationDraft(threadId).value = { message: old.draft, source: old.source };
    }
    for (const message of old?.messages ?? []) {
      texts.setRecord(unsentIn(threadId) + message.id, UnsentMessage, message);
    }
    await entries.of(threadId).delete();
  }
}
