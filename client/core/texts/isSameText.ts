import { decodeNamedEntities } from "./markup";

/** Whether the server tells what a member wrote: it leaves out the blanks around it, and sends entities. */
export const isSameText = (told: string | null | undefined, written: string): boolean =>
  decodeNamedEntities(told ?? "").trim() === written.trim();
