import { decodeNamedEntities } from "./markup";

/**
 * Whether a text from the server is the one that a member wrote: the server removes the blanks
 * around it, and sends entities.
 */
export const isSameText = (told: string | null | undefined, written: string): boolean =>
  decodeNamedEntities(told ?? "").trim() === written.trim();
