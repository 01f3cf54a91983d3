/** A text in pieces: every second one is what was looked for. */
type Pieces = readonly string[];

const literally = (text: string) => text.replace(/[\\^$.*+?()[\]{}|]/g, "\\$&");

/** Finds the typed text wherever it stands, in capitals or not. */
export function piecesOfEvery(text: string, typed: string): Pieces {
  return typed === "" ? [text] : text.split(new RegExp(`(${literally(typed)})`, "giu"));
}

/** Finds only the first place of the typed text, and only in the same capitals. */
export function piecesOfFirst(text: string, typed: string): Pieces {
  const start = text.indexOf(typed);
  if (typed === "" || start < 0) {
    return [text];
  }
  return [text.slice(0, start), typed, text.slice(start + typed.length)];
}
