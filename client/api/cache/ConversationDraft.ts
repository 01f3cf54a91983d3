import { record } from "../../model/BaseModel";
import { unsentIn } from "./UnsentCache";
import { UnsentTexts } from "./UnsentTexts";

/** A text that isn't sent yet, and where it comes from, as the server wants to know. */
export interface Draft {
  readonly message: string;
  readonly source: string | null;
}

class StoredDraft extends record("StoredDraft", () => ({ message: String, source: String })) {}

export const NO_DRAFT: Draft = { message: "", source: null };

/** What the member has begun to write to somebody. It stands in the field of their conversation. */
export class ConversationDraft {
  private readonly texts = new UnsentTexts();
  private readonly name: string;
  /** The text typed in this tab: whatever another tab writes or sends, it stays in the field. */
  private typedHere: Draft | null = null;

  constructor(threadId: number) {
    this.name = `${unsentIn(threadId)}draft`;
  }

  get value(): Draft {
    const { message, source } =
      this.typedHere ?? this.texts.getRecord(this.name, StoredDraft) ?? NO_DRAFT;
    return message ? { message, source } : NO_DRAFT;
  }

  set value(draft: Draft) {
    this.typedHere = draft.message ? draft : null;
    const stored = this.typedHere && Object.assign(new StoredDraft(), draft);
    this.texts.setRecord(this.name, StoredDraft, stored);
  }
}
