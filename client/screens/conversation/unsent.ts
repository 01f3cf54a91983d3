import { Unsent, UnsentCache, UnsentMessage } from "../../api/cache/UnsentCache";
import { newMessage, type WrittenMessage } from "./writtenMessages";

/** A text half written, and what the server wants to know of where it comes from. */
export interface Draft {
  readonly message: string;
  readonly source: string | null;
}

interface Kept {
  readonly draft: Draft;
  readonly written: readonly WrittenMessage[];
}

export const NO_DRAFT: Draft = { message: "", source: null };

/** For the next start of the app: systems end it whenever they need the memory, as during a call. */
export async function storeUnsent(threadId: number, { draft, written }: Kept): Promise<void> {
  const entry = UnsentCache.of(threadId);
  if (draft.message === "" && written.length === 0) {
    await entry.delete();
    return;
  }
  const messages = written.map(({ message, source, after }) => {
    const id = Number(message.messageFakeId);
    return Object.assign(new UnsentMessage(), { id, text: message.message, source, after });
  });
  const { message, source } = draft;
  await entry.set(Object.assign(new Unsent(), { draft: message, source, messages }));
}

/** Whatever was on its way has not been heard of since: the member decides whether it goes out again. */
export async function readUnsent(threadId: number): Promise<Kept> {
  const kept = await UnsentCache.of(threadId).get();
  const written = kept?.messages?.map(({ id, text, source, after }) => {
    const message = newMessage(threadId, text ?? "", id ?? 0);
    message.isSending = false;
    return { message, source, after, isAwaited: false };
  });
  const { draft, source } = kept ?? new Unsent();
  return { draft: draft ? { message: draft, source } : NO_DRAFT, written: written ?? [] };
}
