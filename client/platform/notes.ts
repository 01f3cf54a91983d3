import { fileAt, fileNames, folderAt, replaceFile } from "./phoneFiles";

const FOLDER = "vanduNotes";

const pathOf = (name: string) => `${FOLDER}/${name}`;

// Notes are short texts. They are on the device when a
// call returns, even if the app ends right after it.

/** Null when there is none. */
export function readNote(name: string): string | null {
  const file = fileAt(pathOf(name));
  return file.exists ? file.textSync() : null;
}

/** Fails when the device has no room. */
export function writeNote(name: string, text: string): void {
  folderAt(FOLDER).create({ intermediates: true, idempotent: true });
  replaceFile(pathOf(name), text);
}

export function deleteNote(name: string): void {
  const file = fileAt(pathOf(name));
  if (file.exists) {
    file.delete();
  }
}

/** The names of all notes. */
export const noteNames = (): string[] => fileNames(FOLDER);
