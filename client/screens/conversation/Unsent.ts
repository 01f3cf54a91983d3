import { UnsentMessage, unsentIn } from "../../api/cache/UnsentCache";
import { UnsentTexts } from "../../api/cache/UnsentTexts";
import { newMessage, type WrittenMessage } from "./writtenMessages";

/** The same record, unless the device knows something new of the message. */
function newer(copy: WrittenMessage, { after, others }: WrittenMessage): WrittenMessage {
  const isSame = after === copy.after && others.length === copy.others.length;
  return isSame ? copy : { ...copy, after, others };
}

/**
 * The messages of a conversation that aren't known to be sent. They are still there when the app
 * starts again.
 */
export class Unsent {
  private readonly texts = new UnsentTexts();

  constructor(private readonly threadId: number) {}

  /**
   * Brings the messages up to what the device knows of them: another tab may have sent one, or
   * tried to, or written one of its own. Messages of another tab, or of an earlier run of the app,
   * appear as not sent: the member decides.
   */
  follow(written: readonly WrittenMessage[]): WrittenMessage[] {
    const known = new Map(written.map((each) => [this.nameOf(each), each]));
    const stored = this.texts.names(unsentIn(this.threadId)).sort();
    return [...new Set([...known.keys(), ...stored])].flatMap((name) => {
      const copy = known.get(name);
      if (!copy || copy.isAwaited) {
        return copy ?? this.readMessage(name) ?? [];
      }
      return this.texts.isGone(name) ? [] : newer(copy, this.readMessage(name) ?? copy);
    });
  }

  /** Stores only what has changed: another tab may know more of the rest. */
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
        this.texts.setRecord(name, UnsentMessage, message);
      }
    }
    for (const name of known.keys()) {
      this.texts.set(name, "");
    }
  }

  private readMessage(name: string): WrittenMessage | null {
    const { id, text, source, after, others } =
      this.texts.getRecord(name, UnsentMessage) ?? new UnsentMessage();
    if (!id) {
      return null;
    }
    const message = newMessage(this.threadId, text ?? "", id);
    message.isSending = false;
    return { message, source, after, others: others ?? [], isAwaited: false };
  }

  private nameOf({ message }: WrittenMessage): string {
    return unsentIn(this.threadId) + message.messageFakeId;
  }
}
