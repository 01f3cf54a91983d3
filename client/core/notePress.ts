import { noteWriting } from "../platform/noteWriting";

/** The keys of all open pages, the one in front last. */
type OpenPages = () => readonly string[];

let openPages: OpenPages = () => [];

/** Called by the navigator, which knows the open pages. */
export function tellPages(tell: OpenPages): void {
  openPages = tell;
}

/** Ends an action that had to ask the member something, when they have gone on elsewhere. */
export class GoneOnError extends Error {
  constructor() {
    super("The member has gone on to something else");
  }
}

/** Whether the member has gone to another page since the press, or has begun to write. */
export type HasGoneOn = () => boolean;

/**
 * To be called at a press that may open a dialog or a paywall once the server has answered. If the
 * member has gone on by then, it must stay closed: it would take what they press and type
 * elsewhere. A page that has closed itself since may still open it, over the page below.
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
