import { UnsentText } from "../../api/cache/UnsentText";
import type { Story } from "../../model/stories";

/** What the member has written on a story's card, until it is sent: the card may be another one by then. */
export const wordsTo = ({ userId }: Story) => new UnsentText(`story_${userId}`);
