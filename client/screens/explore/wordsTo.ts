import { UnsentText } from "../../api/cache/UnsentText";
import type { Story } from "../../model/stories";

/**
 * What the member has written to the person of a story and not yet sent. It belongs to the person,
 * because their story can come back on a new card.
 */
export const wordsTo = ({ userId }: Story) => new UnsentText(`story_${userId}`);

/** Joins a message that wasn't sent with what its writer has typed since. */
export const putBefore = (text: string, later: string): string =>
  [text, later].filter(Boolean).join("\n");

export function giveBack(words: UnsentText, text: string): void {
  if (words.text !== text) {
    words.text = putBefore(text, words.text);
  }
}
