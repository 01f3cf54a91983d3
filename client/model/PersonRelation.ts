/**
 * Each check looks for one exact token in the list and takes a missing list for an empty one, so
 * null gives false.
 */
type Relation = readonly string[] | null | undefined;

/** What another member and the signed-in one are to each other, by the server's tokens. */
export class PersonRelation {
  static isMatch(relation: Relation): boolean {
    return relation?.includes("match") ?? false;
  }

  /**
   * Looks at this token alone: for ["isuperlike"] it gives false, while `iSuperLikedUser` gives
   * true. A caller that means either kind of like has to ask both.
   */
  static iLikedUser(relation: Relation): boolean {
    return relation?.includes("ivoteyes") ?? false;
  }

  static iSuperLikedUser(relation: Relation): boolean {
    return relation?.includes("isuperlike") ?? false;
  }

  static isDislikedUser(relation: Relation): boolean {
    return relation?.includes("ivoteno") ?? false;
  }

  static userLikedMe(relation: Relation): boolean {
    return relation?.includes("othervoteyes") ?? false;
  }

  static userSuperLikedMe(relation: Relation): boolean {
    return relation?.includes("othersuperlike") ?? false;
  }

  static iBlockedUser(relation: Relation): boolean {
    return relation?.includes("blocked") ?? false;
  }
}
