import type { FieldType, ValueOf } from "../../model/fieldTypes";
import { Parser } from "../../model/Parser";
import { keepPageOpen } from "../../platform/keepPageOpen";
import { deleteNote, noteNames, readNote, writeNote } from "../../platform/notes";
import { fileNameOf } from "./CacheEntry";

const WRITER = "writer";

/** A device without room, or a browser that stores nothing, must not keep anybody from writing. */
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

/** Notes who is signed in: texts that are written from now on belong to this member. */
export function setWriter(memberId: number | null | undefined): void {
  tryNote("change", undefined, () =>
    memberId ? writeNote(WRITER, String(memberId)) : deleteNote(WRITER),
  );
}

/**
 * Texts that the device refuses to store, by note: they last until the app ends or somebody signs
 * in or out.
 */
let unstored = new Map<string, string>();
let letPageGo = () => {};

/** Has a browser ask before it closes the page, for as long as there are such texts. */
function guardUnstored(): void {
  letPageGo();
  letPageGo = unstored.size > 0 ? keepPageOpen() : () => {};
}

export function forgetUnstored(): void {
  unstored = new Map();
  guardUnstored();
}

/**
 * Texts that the signed-in member has written and not sent yet, by name. A text is on the device
 * when `set` returns, since members close the app right after "Send". Each member finds only their
 * own: after a session that the service has ended, the next one may be somebody else.
 */
export class UnsentTexts {
  private readonly writer = currentWriter();
  /** The map that belongs to this member: a text that comes late must not reach the next one. */
  private readonly unstored = unstored;

  get(name: string): string | null {
    const note = this.noteOf(name);
    const stored = () => (this.writer === null ? null : readNote(note));
    return this.unstored.get(note) ?? tryNote("read", null, stored);
  }

  /** Whether the text isn't stored any longer, because another tab has sent it. */
  isGone(name: string): boolean {
    const note = this.noteOf(name);
    return !this.unstored.has(note) && !tryNote("read", true, () => readNote(note) !== null);
  }

  /** An empty text deletes the stored one. */
  set(name: string, text: string): void {
    const note = this.noteOf(name);
    if (text === "") {
      this.delete(note);
      return;
    }
    // Once they have signed out, nothing of a member may be stored any more.
    const isStored =
      this.writer !== null &&
      this.writer === currentWriter() &&
      tryNote("write", false, () => {
        writeNote(note, text);
        return true;
      });
    if (isStored) {
      this.unstored.delete(note);
    } else {
      this.unstored.set(note, text);
    }
    guardUnstored();
  }

  private delete(note: string): void {
    this.unstored.delete(note);
    guardUnstored();
    tryNote("delete", undefined, () => deleteNote(note));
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

  /** The names of the texts that begin with `start`. */
  names(start: string): string[] {
    return this.notes(start).map((note) => note.slice(this.noteOf("").length));
  }

  /** Deletes the texts whose names begin with `start`, unless they begin with one of `spared`. */
  deleteAll(start = "", spared: readonly string[] = []): void {
    const kept = new Set(spared.flatMap((beginning) => this.notes(beginning)));
    for (const note of this.notes(start)) {
      if (!kept.has(note)) {
        this.delete(note);
      }
    }
  }

  private notes(start: string): string[] {
    const notes = new Set([...this.unstored.keys(), ...tryNote("find", [], noteNames)]);
    return [...notes].filter((note) => note.startsWith(this.noteOf(start)));
  }

  private noteOf(name: string): string {
    return fileNameOf(String(this.writer), name);
  }
}
