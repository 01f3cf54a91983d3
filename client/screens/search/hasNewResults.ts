import { memberOn } from "../../model/memberOn";
import { type SearchCard, SearchCardType } from "../../model/searches";

const COMPARED = 10;
/** Less isn't worth leaving one's place for. */
const WORTH_A_LOOK = 0.2;

const idOn = (card: SearchCard | undefined) =>
  card?.type === SearchCardType.USER ? memberOn(card)?.userid : undefined;

/** Whether enough other members stand at the beginning than those who are shown there. */
export function hasNewResults(shown: readonly SearchCard[], fresh: readonly SearchCard[]): boolean {
  // Whom the member has just sent away isn't found again: all the others would seem to be new.
  const known = shown.filter(({ isHidden, isBlocked }) => !isHidden && !isBlocked);
  const first = known.slice(0, COMPARED);
  // One card more or less between the members would make all who follow seem new.
  const found = fresh.filter(memberOn);
  const others = first.filter(memberOn).filter((card, place) => {
    const [before, now] = [idOn(card), idOn(found[place])];
    return before && now && before !== now;
  });
  return others.length / first.length > WORTH_A_LOOK;
}
