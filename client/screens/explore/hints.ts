import { PersonRelation } from "../../controllers";
import type { Story } from "../../model/stories";
import type { SuperLikeData } from "../../model/superLikes";
import { isXSell } from "./StoryStack";

/** The things that are explained to new members, each of them once. */
export type Hint = "tutorial" | "like" | "superLike" | "freeSuperLike";

/** Null until it was read. */
export type SeenHints = { readonly [Name in Hint]: boolean } | null;

/** The hint to show over a story; null for none. */
export function findHint(
  seen: SeenHints,
  story: Story | null,
  superLikeData: SuperLikeData | null,
): Hint | null {
  if (!seen || !story || isXSell(story)) {
    return null;
  }
  if (!seen.tutorial) {
    return "tutorial";
  }
  if (!seen.like) {
    return "like";
  }
  if (superLikeData && !seen.superLike) {
    return "superLike";
  }
  const isForFree =
    superLikeData?.hasFree && story.relation && !PersonRelation.isMatch(story.relation);
  return isForFree && !seen.freeSuperLike ? "freeSuperLike" : null;
}
