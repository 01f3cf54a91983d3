import { PersonRelationHelper } from "../../controllers";
import type { PhotoBoxResponse } from "../../core/pageParams";

export type Relation = readonly string[];
export type RelationChange = (relation: Relation) => Relation;

const { addRelation, isMatch, iLikedUser, removeRelation, userLikedMe, userSuperLikedMe } =
  PersonRelationHelper;

const without =
  (...tokens: string[]): RelationChange =>
  (relation) =>
    tokens.reduce<Relation>(removeRelation, relation);

export const likesMe = (relation: Relation): boolean =>
  userLikedMe(relation) || userSuperLikedMe(relation);

/** A like that is too late for a match or for another like. */
export const isLiked = (relation: Relation): boolean => isMatch(relation) || iLikedUser(relation);

export function afterLike(relation: Relation): Relation {
  const liked = addRelation(relation, "ivoteyes");
  return likesMe(relation) ? addRelation(removeRelation(liked, "ivoteno"), "match") : liked;
}

/** The like was not to be. What the member had declined before stays open again. */
export const afterStoppedLike: RelationChange = (relation) =>
  without("match", "ivoteyes")(afterLike(relation));

/** Here a match takes the place of the like. */
function afterLikeOnPhotos(relation: Relation): Relation {
  const open = removeRelation(relation, "ivoteno");
  return likesMe(open)
    ? addRelation(removeRelation(open, "ivoteyes"), "match")
    : addRelation(open, "ivoteyes");
}

export const afterSuperLike: RelationChange = (relation) =>
  afterLikeOnPhotos(addRelation(relation, "isuperlike"));

export const afterUnlike = without("match", "ivoteyes", "isuperlike");

export const afterDecline: RelationChange = (relation) =>
  addRelation(afterUnlike(relation), "ivoteno");

const afterBlock: RelationChange = (relation) => addRelation(afterDecline(relation), "blocked");

export const afterUnblock = without("blocked");

/** What the member did among the photos; null when it says nothing about the relation. */
export function changeByPhotos(action: PhotoBoxResponse["action"]): RelationChange | null {
  switch (action) {
    case "LIKE":
      return afterLikeOnPhotos;
    case "SUPERLIKE":
      return afterSuperLike;
    case "DISLIKE":
    case "HIDE":
      return afterDecline;
    case "BLOCK":
      return afterBlock;
    default:
      return null;
  }
}
