import type * as Records from "../records";
import type { SearchOrder } from "../world/Discovery";
import type { Account, Member } from "../world/members";
import { productIds } from "../world/Shop";
import type { World } from "../world/World";
import { listedPersonRecord } from "./people";
import { avatarUrl } from "./photos";

const FACES = 4;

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

const promo = (
  template: string,
  priority: number,
  rule: string,
  templateData: Record<string, unknown> = {},
): Records.Promo => ({ template, priority, rule, templateData, promoCode: `search-${template}` });

const faces = (world: World, people: Member[]) => ({
  users: people.slice(0, FACES).map((each) => ({ avatar: avatarUrl(world, each) })),
});

/** What premium would bring on this tab. */
function premiumPromo(world: World, me: Account, order: SearchOrder, people: Member[]) {
  const [first] = people;
  switch (order) {
    case "online": {
      const partners = world.threads.partners(me);
      const unread = partners.filter((other) => world.threads.unread(other, me) > 0);
      const data = { ...faces(world, unread), count: unread.length };
      return promo("messages_read_v1", 1, "search.banner.messageread", data);
    }
    case "new":
      return promo("new_users_v2", 1, "search.banner.newusers", faces(world, people));
    case "hottest":
      return promo("popular_users", 1, "search.banner.popularusers", faces(world, people));
    default:
      if (world.limits.canWrite(me) || !first) {
        return promo("invisible", 2, "search.banner.anonymously");
      }
      return promo("chat_limit_v1", 1, "search.banner.messagelimit", {
        avatar: avatarUrl(world, first),
        firstName: first.firstName,
      });
  }
}

/** What can be had for credits; the client tells by the template what to buy. */
function productPromo(world: World, order: SearchOrder, people: Member[]) {
  const cost = (productId: number) => ({ cost: world.shop.price(productId) });
  switch (order) {
    case "online":
      return promo("pick_me", 2, "search", cost(productIds.pickMe));
    case "new":
      return promo("stickers", 2, "search");
    case "hottest":
      return promo("first_in_search", 2, "search", {
        ...cost(productIds.firstInSearch),
        count: people.length,
      });
    default:
      return promo("boost", 2, "search", cost(productIds.boost));
  }
}

/** The client draws one promotion of the card, one with the lowest priority. */
function promoCard(world: World, me: Account, order: SearchOrder, people: Member[]) {
  const promos = [productPromo(world, order, people)];
  if (!world.limits.isPremium(me)) {
    promos.unshift(premiumPromo(world, me, order, people));
  }
  return { type: "PROMO", promos } as const;
}

/** A part of the result of a tab, whose order stays so that the parts fit together. */
export function searchCards(
  world: World,
  me: Account,
  order: SearchOrder,
  { start, limit }: { start: number; limit: number },
): Records.SearchCard[] {
  const people = world.discovery.results(me, order);
  // The most wanted show their face only to those who show their own.
  const isBlurred = order === "hottest" && !world.photos.hasProfilePhoto(me);
  const isMain = order === "all";
  const cards: (() => Records.SearchCard)[] = people.map((other) => () => ({
    type: isBlurred ? "USERBLUR" : "USER",
    data: listedPersonRecord(world, me, other),
  }));
  const extras: { place: number; isShown: boolean; card: () => Records.SearchCard }[] = [
    // The last place first, or each card would move the next.
    { place: 21, isShown: isMain && me.hasReviewCard, card: () => ({ type: "REVIEW" }) },
    { place: 8, isShown: true, card: () => promoCard(world, me, order, people) },
    {
      place: 2,
      isShown: isMain && !world.photos.hasProfilePhoto(me),
      card: () => ({ type: "UPLOADPHOTO" }),
    },
    { place: 0, isShown: isMain, card: () => firstInSearchRecord(world, me) },
  ];
  for (const { place, isShown, card } of me.isAlone ? [] : extras) {
    if (isShown && place <= cards.length) {
      cards.splice(place, 0, card);
    }
  }
  cards.push(() => ({ type: "ENDOFRESULTS" }));
  // Without an end the client would ask on for ever.
  const from = Math.min(start, cards.length - 1);
  return cards.slice(from, from + limit).map((card) => card());
}
