/*
 * Keeps each note as a file of its own in one folder, with synchronous calls, so a note can be
 * read back as soon as `writeNote` returns.
 */
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { documentAt } from "./testDocuments";

const FOLDER = "notes";

const pathOf = (name: string) => documentAt(`${FOLDER}/${name}`);

export function readNote(name: string): string | null {
  return existsSync(pathOf(name)) ? readFileSync(pathOf(name), "utf8") : null;
}

export function writeNote(name: string, text: string): void {
  mkdirSync(documentAt(FOLDER), { recursive: true });
  writeFileSync(pathOf(name), text);
}

export function deleteNote(name: string): void {
  // With `force`, a note that doesn't exist is no error.
  rmSync(pathOf(name), { force: true });
}

export function noteNames(): string[] {
  return existsSync(documentAt(FOLDER)) ? readdirSync(documentAt(FOLDER)) : [];
}
