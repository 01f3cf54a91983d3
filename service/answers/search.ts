import type * as Records from "../records";
import type { SearchOrder } from "../world/Discovery";
import type { Account } from "../world/members";
import { productIds } from "../world/Shop";
import type { World } from "../world/World";
import { listedPersonRecord } from "./people";
import { promoCard } from "./searchPromos";

const FIRST_PROMO_PLACE = 8;
const CARDS_FROM_PROMO_TO_PROMO = 26;
const CARDS_BETWEEN_MANY_PROMOS = 3;
const UPLOAD_PLACE = 2;
const REVIEW_PLACE = 21;

/** Sells the first place in search, or counts down how long the member still has it. */
export function firstInSearchRecord(
  world: World,
  me: Account,
): { type: "FIRSTINSEARCH"; data: Records.FirstInSearchCardData } {
  const { until, isDaily } = world.discovery.firstPlace(me);
  return {
    type: "FIRSTINSEARCH",
    data: {
      productId: productIds.firstInSearch,
      credits: world.shop.price(productIds.firstInSearch),
      isFirstInSearch: until > world.clock.now(),
      isDailyFirstInSearchEnabled: isDaily,
      countPeople: world.discovery.candidates(me).length,
      timeEnd: until,
    },
  };
}

/** A page of a tab's results. Their order stays the same, so that the pages fit together. */
export function searchCards(
  world: World,
  me: Account,
  order: SearchOrder,
  { start, limit }: { start: number; limit: number },
): Records.SearchCard[] {
  const people = world.discovery.results(me, order);
  const hasPhoto = world.photos.hasProfilePhoto(me);
  // Whoever has no photo sees the most popular members only blurred.
  const isBlurred = order === "hottest" && !hasPhoto;
  const isMain = order === "all";
  const promoStep = me.meetsManyPromos ? CARDS_BETWEEN_MANY_PROMOS : CARDS_FROM_PROMO_TO_PROMO;

  /** The card that stands at this place in place of a member; null for none. */
  const extraAt = (place: number): (() => Records.SearchCard) | null => {
    const promo = (place - FIRST_PROMO_PLACE) / promoStep;
    if (Number.isInteger(promo) && promo >= 0) {
      return () => promoCard(world, me, { order, people }, promo);
    }
    if (isMain && place === 0) {
      return () => firstInSearchRecord(world, me);
    }
    if (isMain && place === UPLOAD_PLACE && !hasPhoto) {
      return () => ({ type: "UPLOADPHOTO" });
    }
    return isMain && place === REVIEW_PLACE && me.hasReviewCard ? () => ({ type: "REVIEW" }) : null;
  };

  const cards: (() => Records.SearchCard)[] = [];
  const addExtras = () => {
    for (let card = extraAt(cards.length); card && !me.isAlone; card = extraAt(cards.length)) {
      cards.push(card);
    }
  };
  for (const other of people) {
    addExtras();
    cards.push(() => ({
      type: isBlurred ? "USERBLUR" : "USER",
      data: listedPersonRecord(world, me, other),
    }));
  }
  addExtras();
  cards.push(() => ({ type: "ENDOFRESULTS" }));
  // A page after the end still has the last card, or the client would go on asking for ever.
  const from = Math.min(start, cards.length - 1);
  return cards.slice(from, from + limit).map((card) => card());
}
