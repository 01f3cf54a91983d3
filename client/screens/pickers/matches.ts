/** A text in pieces: each second one is what was looked for. */
type Pieces = readonly string[];

const literally = (text: string) => text.replace(/[\\^$.*+?()[\]{}|]/g, "\\$&");

/** Wherever it stands, in capitals or not. */
export function piecesOfEvery(text: string, typed: string): Pieces {
  return typed === "" ? [text] : text.split(new RegExp(`(${literally(typed)})`, "giu"));
}

/** Only where it stands first, letter by letter. */
export function piecesOfFirst(text: string, typed: string): Pieces {
  const start = text.indexOf(typed);
  if (typed === "" || start < 0) {
    return [text];
  }
  return [text.slice(0, start), typed, text.slice(start + typed.length)];
}
