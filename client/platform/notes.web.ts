/** Notes are not in the database: a tab that closes loses what it has just begun to write there. */
const PREFIX = "vandu.note.";

export function readNote(name: string): string | null {
  return localStorage.getItem(PREFIX + name);
}

export function writeNote(name: string, text: string): void {
  localStorage.setItem(PREFIX + name, text);
}

export function deleteNote(name: string): void {
  localStorage.removeItem(PREFIX + name);
}

export function noteNames(): string[] {
  const keys = Object.keys(localStorage).filter((key) => key.startsWith(PREFIX));
  return keys.map((key) => key.slice(PREFIX.length));
}
