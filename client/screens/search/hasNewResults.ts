import { memberOn } from "../../model/memberOn";
import { type SearchCard, SearchCardType } from "../../model/searches";

/** How many cards at the beginning are compared. */
const COMPARED = 10;
/** The member is told of new results when more than this share of the first cards has changed. */
const WORTH_A_LOOK = 0.2;

const idOn = (card: SearchCard | undefined) =>
  card?.type === SearchCardType.USER ? memberOn(card)?.userid : undefined;

/** Whether the fresh results begin with enough other members to tell of them. */
export function hasNewResults(shown: readonly SearchCard[], fresh: readonly SearchCard[]): boolean {
  // Hidden and blocked members aren't found again: counted in, all who follow would seem new.
  const known = shown.filter(({ isHidden, isBlocked }) => !isHidden && !isBlocked);
  const first = known.slice(0, COMPARED);
  // Only members are compared: one promotion more or less would make all who follow seem new.
  const found = fresh.filter(memberOn);
  const others = first.filter(memberOn).filter((card, place) => {
    const [before, now] = [idOn(card), idOn(found[place])];
    return before && now && before !== now;
  });
  return others.length / first.length > WORTH_A_LOOK;
}
