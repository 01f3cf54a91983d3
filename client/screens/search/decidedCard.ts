import { memberOn } from "../../model/memberOn";
import { PersonRelation } from "../../model/PersonRelation";
import { HIDDEN, type Relation } from "../../model/relationChanges";
import type { SearchCard } from "../../model/searches";

const { iBlockedUser, iLikedUser, isMatch } = PersonRelation;

/** What a card tells of how the two members stand to each other. */
export function relationOn(card: SearchCard): Relation {
  const member = memberOn(card);
  const tokens = [
    member?.ismatch && "match",
    member?.islike && "ivoteyes",
    (card.isBlocked ?? member?.fromUserBlockedToUser) && "blocked",
    card.isHidden && HIDDEN,
  ];
  return tokens.filter((token) => typeof token === "string");
}

/**
 * The card with this relation. Where nothing changes it stays the same record: otherwise each
 * decision would draw all cards anew.
 */
export function decidedCard(card: SearchCard, relation: Relation): SearchCard {
  const shown = relationOn(card);
  const isSame = ["match", "ivoteyes", "blocked", HIDDEN].every(
    (token) => shown.includes(token) === relation.includes(token),
  );
  if (isSame) {
    return card;
  }
  const vote = { islike: iLikedUser(relation), ismatch: isMatch(relation) };
  return Object.assign(card.clone(), {
    isBlocked: iBlockedUser(relation),
    isHidden: relation.includes(HIDDEN),
    data: Object.assign(memberOn(card)?.clone() ?? {}, vote),
  });
}
