import type { FieldType, ValueOf } from "../../model/fieldTypes";
import { Parser } from "../../model/Parser";
import { deleteNote, noteNames, readNote, writeNote } from "../../platform/notes";
import { fileNameOf } from "./CacheEntry";

const WRITER = "writer";

/** A device without room, or a browser that may store nothing, must not keep anybody from writing. */
function tryNote<Result, Otherwise>(doing: string, otherwise: Otherwise, step: () => Result) {
  try {
    return step();
  } catch {
    // The error itself may quote what the member has written.
    console.error(`Could not ${doing} a note`);
    return otherwise;
  }
}

/** The id of whoever is signed in; null when nobody is. */
export const currentWriter = () => tryNote("read", null, () => readNote(WRITER));

/** Whoever is signed in, by id: what is written from now on is theirs. */
export function setWriter(memberId: number | null | undefined): void {
  tryNote("change", undefined, () =>
    memberId ? writeNote(WRITER, String(memberId)) : deleteNote(WRITER),
  );
}

/**
 * What the signed-in member has written and not sent yet, by name. It is on the device when `set`
 * returns, since members close the app right after "Send". Each member finds their own only: after
 * a session that the service has ended, the next one may be somebody else.
 */
export class UnsentTexts {
  private readonly writer = currentWriter();
  /** What couldn't be stored lasts as long as this does. */
  private readonly unstored = new Map<string, string>();

  get(name: string): string | null {
    const stored = () => (this.writer === null ? null : readNote(this.noteOf(name)));
    return this.unstored.get(name) ?? tryNote("read", null, stored);
  }

  /** Another tab may have sent it. */
  isGone(name: string): boolean {
    const isStored = () => readNote(this.noteOf(name)) !== null;
    return !this.unstored.has(name) && !tryNote("read", true, isStored);
  }

  /** An empty text is none. */
  set(name: string, text: string): void {
    this.unstored.delete(name);
    if (text === "") {
      tryNote("delete", undefined, () => deleteNote(this.noteOf(name)));
      return;
    }
    // Nothing of a member may come back after their sign-out.
    const isStored =
      this.writer !== null &&
      this.writer === currentWriter() &&
      tryNote("write", false, () => {
        writeNote(this.noteOf(name), text);
        return true;
      });
    if (!isStored) {
      this.unstored.set(name, text);
    }
  }

  getRecord<Type extends FieldType>(name: string, type: Type): ValueOf<Type> | null {
    return tryNote("read", null, () => {
      const text = this.get(name);
      return text === null ? null : Parser.fromJsonStringToType(type, text);
    });
  }

  setRecord<Type extends FieldType>(name: string, type: Type, value: ValueOf<Type> | null): void {
    this.set(name, value === null ? "" : Parser.fromTypeToJsonString(type, value));
  }

  /** The names that begin so. */
  names(start: string): string[] {
    return this.notes(start).map((note) => note.slice(this.noteOf("").length));
  }

  deleteAll(start = ""): void {
    for (const note of this.notes(start)) {
      tryNote("delete", undefined, () => deleteNote(note));
    }
  }

  private notes(start: string): string[] {
    return tryNote("find", [], noteNames).filter((note) => note.startsWith(this.noteOf(start)));
  }

  private noteOf(name: string): string {
    return fileNameOf(String(this.writer), name);
  }
}
