import { record } from "../../model/BaseModel";
import { listOf } from "../../model/fieldTypes";
import { Parser } from "../../model/Parser";
import { AuthCache } from "./AuthCache";
import { CacheEntries } from "./CacheEntry";
import { memberFolder } from "./CacheFolder";
import { draftIn, UnsentDraft, UnsentMessage, unsentIn } from "./UnsentCache";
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
      const { draft: message, source } = old;
      const draft = Object.assign(new UnsentDraft(), { message, source });
      texts.set(draftIn(threadId), Parser.fromTypeToJsonString(UnsentDraft, draft));
    }
    for (const message of old?.messages ?? []) {
      const text = Parser.fromTypeToJsonString(UnsentMessage, message);
      texts.set(unsentIn(threadId) + message.id, text);
    }
    await entries.of(threadId).delete();
  }
}
