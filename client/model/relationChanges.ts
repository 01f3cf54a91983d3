import { PersonRelationHelper } from "./PersonRelationHelper";

export type Relation = readonly string[];
export type RelationChange = (relation: Relation) => Relation;

const { addRelation, isMatch, iLikedUser, removeRelation, userLikedMe, userSuperLikedMe } =
  PersonRelationHelper;

/** Known to the app only: the server has no token for it. */
export const HIDDEN = "hidden";
const BLOCKED = "blocked";

const without =
  (...tokens: string[]): RelationChange =>
  (relation) =>
    tokens.reduce<Relation>(removeRelation, relation);

const having =
  (token: string): RelationChange =>
  (relation) =>
    addRelation(relation, token);

export const likesMe = (relation: Relation): boolean =>
  userLikedMe(relation) || userSuperLikedMe(relation);

/** Whether the member has liked the other already, with a match or without. */
export const isLiked = (relation: Relation): boolean => isMatch(relation) || iLikedUser(relation);

export function afterLike(relation: Relation): Relation {
  const liked = addRelation(relation, "ivoteyes");
  return likesMe(relation) ? addRelation(removeRelation(liked, "ivoteno"), "match") : liked;
}

export const afterMatch = having("match");

/** Takes back a like that the server refused. A "no" that a match had replaced doesn't return. */
export const afterStoppedLike: RelationChange = (relation) =>
  without("match", "ivoteyes")(afterLike(relation));

/** Unlike after a like, a match replaces the token "ivoteyes". */
export function afterSuperLike(relation: Relation): Relation {
  const open = removeRelation(addRelation(relation, "isuperlike"), "ivoteno");
  return likesMe(open)
    ? addRelation(removeRelation(open, "ivoteyes"), "match")
    : addRelation(open, "ivoteyes");
}

export const afterDecline: RelationChange = (relation) =>
  addRelation(without("match", "ivoteyes", "isuperlike")(relation), "ivoteno");

export const afterBlock = having(BLOCKED);
export const afterUnblock = without(BLOCKED);
export const afterHide = having(HIDDEN);
export const afterUnhide = without(HIDDEN);

/**
 * Replaces a relation by the one in the server's answer to a vote, but keeps what the answer can't
 * know: who is hidden, which only the app knows, and what has happened since, such as a block or a
 * like by the other member.
 */
export function afterAnswer(answer: Relation): RelationChange {
  const told = without(BLOCKED, HIDDEN)(answer);
  const kept = [BLOCKED, HIDDEN, "othervoteyes", "othersuperlike"];
  if (iLikedUser(told)) {
    kept.push("match");
  }
  return (relation) => relation.filter((token) => kept.includes(token)).reduce(addRelation, told);
}
