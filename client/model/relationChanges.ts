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

/** A like that is too late for a match or for another like. */
export const isLiked = (relation: Relation): boolean => isMatch(relation) || iLikedUser(relation);

export function afterLike(relation: Relation): Relation {
  const liked = addRelation(relation, "ivoteyes");
  return likesMe(relation) ? addRelation(removeRelation(liked, "ivoteno"), "match") : liked;
}

export const afterMatch = having("match");

/** The like was not to be. What the member had declined before stays open again. */
export const afterStoppedLike: RelationChange = (relation) =>
  without("match", "ivoteyes")(afterLike(relation));

/** Here a match takes the place of the like. */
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
 * The answer to a vote brings the whole list. But a block may be newer, and so may be what the other has done,
 * where the list is that of a later copy; and only the app knows who is hidden.
 */
export function afterAnswer(answer: Relation): RelationChange {
  const told = without(BLOCKED, HIDDEN)(answer);
  const kept = [BLOCKED, HIDDEN, "othervoteyes", "othersuperlike"];
  if (iLikedUser(told)) {
    kept.push("match");
  }
  return (relation) => relation.filter((token) => kept.includes(token)).reduce(addRelation, told);
}
