import { PersonRelation } from "../../controllers";
import { likesMe, type Relation } from "../../model/relationChanges";
import type { SuperLikeData } from "../../model/superLikes";

export type BarButton = "chat" | "like" | "superLike" | "match" | "decline" | "accept";

/** Named like the end of its text's key. */
export type SuperLikeHint = "onboarding" | "onboarding_free";

interface Offer {
  /** The page was opened for a vote. */
  readonly shouldVote: boolean;
  readonly hasSuperLike: boolean;
}

/** Whether the other one likes the member, who has not answered yet. */
const waitsForAnswer = (relation: Relation): boolean =>
  likesMe(relation) &&
  !PersonRelation.iLikedUser(relation) &&
  !PersonRelation.isDislikedUser(relation);

/** The buttons of the bar, in their order. */
export function barButtons(relation: Relation, { shouldVote, hasSuperLike }: Offer): BarButton[] {
  if (PersonRelation.isMatch(relation)) {
    return ["chat", "match"];
  }
  const isSuperLiked = PersonRelation.iSuperLikedUser(relation);
  const wantsAnswer = shouldVote ? !PersonRelation.iLikedUser(relation) : waitsForAnswer(relation);
  if (wantsAnswer) {
    return isSuperLiked ? ["chat"] : ["chat", "decline", "accept"];
  }
  return [
    "chat",
    ...(isSuperLiked ? [] : ["like" as const]),
    ...(hasSuperLike ? ["superLike" as const] : []),
  ];
}

/**
 * A hint that the member hasn't seen yet, as long as it would point at the button for super-likes.
 */
export function superLikeHint(
  relation: Relation,
  data: SuperLikeData | null,
  { shouldVote, hasSuperLike }: Offer,
): SuperLikeHint | null {
  if (
    !hasSuperLike ||
    shouldVote ||
    PersonRelation.isMatch(relation) ||
    PersonRelation.iSuperLikedUser(relation) ||
    waitsForAnswer(relation)
  ) {
    return null;
  }
  if (data?.onboardingShown === false) {
    return "onboarding";
  }
  return data?.hasFree && data.freeOnboardingShown === false ? "onboarding_free" : null;
}
