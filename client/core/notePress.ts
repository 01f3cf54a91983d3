import { noteWriting } from "../platform/noteWriting";

/** The keys of all open pages, the one in front last. */
type OpenPages = () => readonly string[];

let openPages: OpenPages = () => [];

/** For who shows the pages. */
export function tellPages(tell: OpenPages): void {
  openPages = tell;
}

/** What would have asked the member something wasn't done: they have gone on. */
export class GoneOnError extends Error {
  constructor() {
    super("The member has gone on to something else");
  }
}

/** Whether the member has gone to another page than the one on which they have pressed, or has begun to write. */
export type HasGoneOn = () => boolean;

/**
 * For a press that may lead to a question or a paywall once the server has answered: these would take what the
 * member presses and types by then. A page that has closed itself may lead on, over the one that it has left
 * them on.
 */
export function notePress(): HasGoneOn {
  const before = openPages();
  const page = before.at(-1) ?? "";
  const hasWritten = noteWriting();
  return () => {
    const now = openPages();
    const front = now.at(-1) ?? "";
    const hasLeft = front !== page && (now.includes(page) || !before.includes(front));
    return hasLeft || hasWritten();
  };
}
