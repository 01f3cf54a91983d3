/*
 * Builds the promotion cards that search puts between people. promoCard chooses template names
 * from the card's number, the tab and what the member already has. Its inner helper then turns
 * each name into a full offer, with the selling rule, a promo code and the data that templateData
 * gathers for that template.
 */
import type * as Records from "../records";
import type { SearchOrder } from "../world/Discovery";
import type { Account, Member } from "../world/members";
import { productIds } from "../world/Shop";
import type { World } from "../world/World";
import { avatarUrl } from "./photos";

const FACES = 4;

/**
 * The order matters: later cards walk through this list and then the products, one template per
 * card.
 */
const premiumTemplates = [
  "new_users",
  "new_users_v2",
  "popular_users",
  "messages_read_v1",
  "chat_limit_v1",
  "invisible",
] as const;
const productTemplates = ["boost", "pick_me", "first_in_search", "stickers"] as const;
type Template = (typeof premiumTemplates | typeof productTemplates)[number];

/**
 * The rules by which the client sells what a card offers. For the other templates it knows what to
 * sell.
 */
const rules: Partial<Record<Template, string>> = {
  new_users: "search.banner.newusers",
  new_users_v2: "search.banner.newusers",
  popular_users: "search.banner.popularusers",
  messages_read_v1: "search.banner.messageread",
  chat_limit_v1: "search.banner.messagelimit",
  invisible: "search.banner.anonymously",
};

/**
 * Fewer than four people give a shorter list, and nobody gives an empty one.
 */
const faces = (world: World, people: Member[]) => ({
  users: people.slice(0, FACES).map((each) => ({ avatar: avatarUrl(world, each) })),
});

function templateData(
  world: World,
  me: Account,
  template: Template,
  people: Member[],
): Record<string, unknown> {
  const cost = (productId: number) => ({ cost: world.shop.price(productId) });
  switch (template) {
    case "new_users":
    case "new_users_v2":
    case "popular_users":
      return faces(world, people);
    case "messages_read_v1": {
      const partners = world.threads.partners(me);
      // Keeps only partners with something unread. The count covers all of them while the faces
      // stop at four, so six such partners give a count of 6 beside 4 pictures.
      const unread = partners.filter((other) => world.threads.unread(other, me) > 0);
      return { ...faces(world, unread), count: unread.length };
    }
    case "chat_limit_v1": {
      // Shows the first person of the tab's results; with no results the data stays empty.
      const [first] = people;
      return first ? { avatar: avatarUrl(world, first), firstName: first.firstName } : {};
    }
    case "boost":
      return cost(productIds.boost);
    case "pick_me":
      return cost(productIds.pickMe);
    case "first_in_search":
      return { ...cost(productIds.firstInSearch), count: people.length };
    default:
      return {};
  }
}

/** The offer of premium that fits this tab. */
function premiumTemplateOf(world: World, me: Account, order: SearchOrder): Template {
  switch (order) {
    case "online":
      return "messages_read_v1";
    case "new":
      return "new_users_v2";
    case "hottest":
      return "popular_users";
    default:
      // The message limit is offered only to members who can't write at the moment; the others get
      // the invisible offer.
      return world.limits.canWrite(me) ? "invisible" : "chat_limit_v1";
  }
}

/**
 * "satisfies" demands an entry for every search order, yet keeps the exact names, which the
 * comparison with the product list in promoCard needs.
 */
const productTemplatesByOrder = {
  all: "boost",
  online: "pick_me",
  new: "stickers",
  hottest: "first_in_search",
} as const satisfies Record<SearchOrder, Template>;

/**
 * One of the promotion cards that stand between the people, counted from 0. The first offers what
 * fits the tab, and the client picks by priority; the others go through everything there is, small
 * and big.
 */
export function promoCard(
  world: World,
  me: Account,
  { order, people }: { order: SearchOrder; people: Member[] },
  number: number,
): Records.SearchCard {
  const promo = (template: Template, priority: number): Records.Promo => ({
    template,
    priority,
    rule: rules[template] ?? "search",
    templateData: templateData(world, me, template, people),
    promoCode: `search-${template}`,
  });
  const isPremium = world.limits.isPremium(me);
  const isFirst = world.discovery.firstPlace(me).until > world.clock.now();
  // Whoever holds the first place right now isn't offered it again.
  const products = productTemplates.filter((each) => each !== "first_in_search" || !isFirst);
  if (number === 0) {
    const fitting = productTemplatesByOrder[order];
    // On the "hottest" tab the fitting product is the first place. If the filter above removed it,
    // nothing is found and boost takes over.
    const product = promo(products.find((each) => each === fitting) ?? "boost", 2);
    const promos = isPremium ? [product] : [promo(premiumTemplateOf(world, me, order), 1), product];
    return { type: "PROMO", promos };
  }
  const offered = isPremium ? products : [...premiumTemplates, ...products];
  // Card 0 is handled above, so counting starts at 1. A member without premium or the first place
  // has 6 + 4 = 10 offers: card 1 shows "new_users", card 10 "stickers", and card 11 starts again.
  // At least three products remain, so the remainder is never taken by zero.
  const template = offered[(number - 1) % offered.length] as Template;
  // Each full round switches the size. With 10 offers, cards 1 to 10 are small, 11 to 20 big, and
  // 21 is small again.
  const isBig = Math.floor((number - 1) / offered.length) % 2 === 1;
  return { type: isBig ? "PROMO_BIG" : "PROMO", promos: [promo(template, 1)] };
}
