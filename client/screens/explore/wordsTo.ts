import { UnsentText } from "../../api/cache/UnsentText";
import type { Story } from "../../model/stories";

/** What the member has written on a story's card, until it is sent: the card may be another one by then. */
export const wordsTo = ({ userId }: Story) => new UnsentText(`story_${userId}`);

/** For what wasn't sent: it stands before what its writer has typed since. */
export const putBefore = (text: string, later: string): string =>
  [text, later].filter(Boolean).join("\n");

export function giveBack(words: UnsentText, text: string): void {
  if (words.text !== text) {
    words.text = putBefore(text, words.text);
  }
}
