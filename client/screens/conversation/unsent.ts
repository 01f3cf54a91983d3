import { draftIn, UnsentDraft, UnsentMessage, unsentIn } from "../../api/cache/UnsentCache";
import { UnsentTexts } from "../../api/cache/UnsentTexts";
import type { FieldType, ValueOf } from "../../model/fieldTypes";
import { Parser } from "../../model/Parser";
import { newMessage, type WrittenMessage } from "./writtenMessages";

/** A text half written, and what the server wants to know of where it comes from. */
export interface Draft {
  readonly message: string;
  readonly source: string | null;
}

const NO_DRAFT: Draft = { message: "", source: null };

/** What was written in a conversation and isn't known to be sent: it outlives the run of the app. */
export class Unsent {
  private readonly texts = new UnsentTexts();
  private readonly draftName: string;

  constructor(private readonly threadId: number) {
    this.draftName = draftIn(threadId);
  }

  get draft(): Draft {
    const { message, source } = this.read(UnsentDraft, this.draftName) ?? NO_DRAFT;
    return message ? { message, source } : NO_DRAFT;
  }

  set draft({ message, source }: Draft) {
    const draft = Object.assign(new UnsentDraft(), { message, source });
    this.texts.set(this.draftName, message && Parser.fromTypeToJsonString(UnsentDraft, draft));
  }

  /** The oldest first. Whatever was on its way has not been heard of since: the member decides. */
  get messages(): WrittenMessage[] {
    const names = this.texts.names(unsentIn(this.threadId)).sort();
    return names.flatMap((name) => {
      const { id, text, source, after, others } =
        this.read(UnsentMessage, name) ?? new UnsentMessage();
      if (!id) {
        return [];
      }
      const message = newMessage(this.threadId, text ?? "", id);
      message.isSending = false;
      return [{ message, source, after, others: others ?? [], isAwaited: false }];
    });
  }

  /** Stores what has changed, and only that: another tab may know of more. */
  keep(written: readonly WrittenMessage[], before: readonly WrittenMessage[]): void {
    const known = new Map(before.map((each) => [this.nameOf(each), each]));
    for (const each of written) {
      const name = this.nameOf(each);
      const { source, after, others } = each;
      const old = known.get(name);
      known.delete(name);
      if (!old || old.after !== after || old.others !== others) {
        const id = Number(each.message.messageFakeId);
        const fields = { id, text: each.message.message, source, after, others };
        const message = Object.assign(new UnsentMessage(), fields);
        this.texts.set(name, Parser.fromTypeToJsonString(UnsentMessage, message));
      }
    }
    for (const name of known.keys()) {
      this.texts.set(name, "");
    }
  }

  /** As another tab may have left it that has tried to send it, too. Null once that has worked. */
  newest(copy: WrittenMessage): WrittenMessage | null {
    const name = this.nameOf(copy);
    if (this.texts.isGone(name)) {
      return null;
    }
    const { after } = this.read(UnsentMessage, name) ?? copy;
    return after === copy.after ? copy : { ...copy, after };
  }

  private nameOf({ message }: WrittenMessage): string {
    return unsentIn(this.threadId) + message.messageFakeId;
  }

  private read<Type extends FieldType>(type: Type, name: string): ValueOf<Type> | null {
    try {
      const text = this.texts.get(name);
      return text === null ? null : Parser.fromJsonStringToType(type, text);
    } catch {
      // The error itself may quote the text.
      console.error("Could not read a text that was kept");
      return null;
    }
  }
}
