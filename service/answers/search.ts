import type * as Records from "../records";
import type { SearchOrder } from "../world/Discovery";
import { productIds } from "../world/Shop";
import type { Account, Member } from "../world/types";
import type { World } from "../world/World";
import { listedPersonRecord } from "./people";
import { avatarUrl } from "./photos";

const FACES = 4;

/** Sells the first place in search, or counts down how long the member still has it. */
export function firstInSearchRecord(world: World, me: Account): Records.FirstInSearchCard {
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

/** What a tab advertises; the client draws one promotion of each card. */
function promoCards(world: World, me: Account, order: SearchOrder, people: Member[]) {
  const isPremium = world.limits.isPremium(me);
  const users = people.slice(0, FACES).map((each) => ({ avatar: avatarUrl(world, each) }));
  const cost = (productId: number) => ({ cost: world.shop.price(productId) });
  const unreadByOthers = world.threads
    .partners(me)
    .filter((other) => world.threads.unread(other, me) > 0);
  const [hoped] = people;
  const forPremium: Record<SearchOrder, Records.Promo[]> = {
    all: [
      promo("invisible", 3, "search.banner.anonymously"),
      ...(world.limits.canWrite(me) || !hoped
        ? []
        : [
            promo("chat_limit_v1", 1, "search.banner.messagelimit", {
              avatar: avatarUrl(world, hoped),
              firstName: hoped.firstName,
            }),
          ]),
    ],
    online: [
      promo("messages_read_v1", 1, "search.banner.messageread", {
        users: unreadByOthers.slice(0, 1).map((each) => ({ avatar: avatarUrl(world, each) })),
        count: unreadByOthers.length,
      }),
    ],
    new: [promo("new_users_v2", 1, "search.banner.newusers", { users })],
    hottest: [promo("popular_users", 1, "search.banner.popularusers", { users })],
  };
  const forAll: Record<SearchOrder, Records.Promo[]> = {
    all: [promo("boost", 2, "search", cost(productIds.boost))],
    online: [promo("pick_me", 2, "search", cost(productIds.pickMe))],
    new: [promo("stickers", 2, "search")],
    hottest: [
      promo("first_in_search", 2, "search", {
        ...cost(productIds.firstInSearch),
        count: people.length,
      }),
    ],
  };
  const promos = [...(isPremium ? [] : forPremium[order]), ...forAll[order]];
  return [{ type: "PROMO", promos } as const];
}

/** The whole result of a tab, in an order that stays; pages are cut from it. */
export function searchCards(world: World, me: Account, order: SearchOrder): Records.SearchCard[] {
  const people = world.discovery.results(me, order);
  // The most wanted show their face only to those who show their own.
  const isBlurred = order === "hottest" && !world.photos.hasProfilePhoto(me);
  const cards: Records.SearchCard[] = people.map((other) => ({
    type: isBlurred ? "USERBLUR" : "USER",
    data: listedPersonRecord(world, me, other),
  }));
  const isMain = order === "all";
  // The last place first, or each card would move the next.
  const extras: [number, Records.SearchCard[]][] = [
    [21, isMain && me.hasReviewCard ? [{ type: "REVIEW" }] : []],
    [8, promoCards(world, me, order, people)],
    [2, isMain && !world.photos.hasProfilePhoto(me) ? [{ type: "UPLOADPHOTO" }] : []],
    [0, isMain ? [firstInSearchRecord(world, me) as Records.SearchCard] : []],
  ];
  for (const [place, extra] of me.isAlone ? [] : extras) {
    if (place <= cards.length) cards.splice(place, 0, ...extra);
  }
  return [...cards, { type: "ENDOFRESULTS" }];
}
