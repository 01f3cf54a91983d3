import { refuse } from "../api/refusal";
import { dailyOffer, inEuros, type Offer } from "../catalogue/offers";
import type * as Records from "../records";
import { type Account, isAccount, type Member } from "./members";
import type { World } from "./World";

export const productIds = {
  credits: 0,
  spotlight: 2,
  pickMe: 5,
  gift: 11,
  highlight: 19,
  firstInSearch: 26,
  boost: 38,
  messageBomb: 46,
  stickers: 47,
  superLike: 53,
  vip: 54,
  photoSuperLike: 55,
} as const;

/** Prices in credits. The names are those by which some screens look them up. */
export const products = [
  { productId: productIds.spotlight, name: "spotlight", credits: 100 },
  { productId: productIds.pickMe, name: "pickme", credits: 100 },
  { productId: productIds.gift, name: "gifts", credits: 100 },
  { productId: productIds.highlight, name: "premium_message", credits: 100 },
  { productId: productIds.firstInSearch, name: "firstinsearch", credits: 100 },
  { productId: productIds.boost, name: "boost", credits: 100 },
  { productId: productIds.messageBomb, name: "messagebomb", credits: 300 },
  { productId: productIds.stickers, name: "stickers", credits: 250 },
  { productId: productIds.superLike, name: "superlike", credits: 100 },
  { productId: productIds.photoSuperLike, name: "superlikephoto", credits: 100 },
];

/** Offered to a member who buys the same product again: to have it every day. */
const dailyPricepoint = { priceString: inEuros(dailyOffer.euros), saving: 60 };

const DAY_SECONDS = 86_400;
const PICK_ME_SECONDS = 3600;
const SPOTLIGHT_PLACES = 20;

/** The products that can be had every day. */
const dailyProducts: number[] = [
  productIds.boost,
  productIds.spotlight,
  productIds.pickMe,
  productIds.firstInSearch,
];

interface Refused {
  productId: number;
  itemId: string;
  cost: number;
  deliver: () => void;
}

interface SpotlightPlace {
  id: number;
  memberId: number;
}

/** The purse of each member and everything that is paid from it. */
export class Shop {
  private readonly refused = new Map<Account, Refused>();
  private readonly bought = new Map<Account, Set<number>>();
  private spotlight: SpotlightPlace[] = [];
  private lastPlace = 0;

  constructor(private readonly world: World) {}

  price(productId: number): number {
    const product = products.find((each) => each.productId === productId);
    if (!product) {
      throw new Error(`No price for product ${productId}`);
    }
    return product.credits;
  }

  /**
   * Takes the price and delivers. Without enough credits the call is refused, and what was refused
   * is delivered once the member has bought credits for it: the client doesn't ask again. `more`
   * goes with the refusal.
   */
  charge(
    me: Account,
    productId: number,
    itemId: string,
    deliver: () => void,
    more: () => Record<string, unknown> = () => ({}),
  ): void {
    const cost = this.price(productId);
    if (me.credits < cost) {
      const later = () => this.take(me, cost, deliver);
      this.refused.set(me, { productId, itemId, cost, deliver: later });
      refuse(510, "Not enough credits", {
        productid: productId,
        itemid: itemId,
        ...(dailyProducts.includes(productId) ? { nativePricepoint: dailyPricepoint } : {}),
        ...more(),
      });
    }
    this.take(me, cost, deliver);
  }

  /** The credits that a member still has to buy for the purchase that was refused last. */
  missingCredits(me: Account, productId: number, itemId: string): number {
    const refused = this.refusedFor(me, productId, itemId);
    return refused ? refused.cost - me.credits : 0;
  }

  /** Starts one of the products that make a member more visible for a while. */
  start(me: Account, productId: number): void {
    const now = this.world.clock.now();
    if (productId === productIds.boost) {
      this.world.boosts.start(me);
    } else if (productId === productIds.firstInSearch) {
      me.firstInSearchUntil = now + DAY_SECONDS;
    } else if (productId === productIds.pickMe) {
      me.pickMeUntil = Math.max(now, me.pickMeUntil) + PICK_ME_SECONDS;
    } else if (productId === productIds.spotlight) {
      this.addToSpotlight(me.id);
    }
    this.bringAttention(me, productId);
  }

  /** Whoever pays for attention gets some at once. Boosts bring their own. */
  private bringAttention(me: Account, productId: number): void {
    const { relations, activity, discovery, clock } = this.world;
    const isStranger = (other: Member) =>
      !isAccount(other) &&
      relations.tokens(me, other).length === 0 &&
      relations.of(other, me).visitedAt === 0;
    const stranger = discovery.community(me).find(isStranger);
    if (!stranger || productId === productIds.boost) {
      return;
    }
    if (productId === productIds.spotlight) {
      activity.add(me, { kind: "photolike", from: stranger, photoId: me.avatarId });
    } else {
      relations.record(stranger, me, { visitedAt: clock.now() });
    }
    const liked = relations
      .liked(me)
      .find((each) => !isAccount(each) && !relations.isMatch(me, each));
    if (productId === productIds.pickMe && liked) {
      relations.like(liked, me);
    }
    this.world.counterChanged(me);
  }

  /** The offer to have the product every day, for a member who buys it again. */
  upsell(me: Account, productId: number): Records.ProductUpsell | null {
    const bought = this.bought.get(me) ?? new Set();
    this.bought.set(me, bought);
    const isDaily = me.dailyProducts.some((daily) => daily.productId === productId);
    const isOffered = bought.has(productId) && !isDaily;
    bought.add(productId);
    return isOffered ? { nativePricepoint: dailyPricepoint } : null;
  }

  addToSpotlight(memberId: number): void {
    this.spotlight.unshift({ id: ++this.lastPlace, memberId });
    this.spotlight.length = Math.min(this.spotlight.length, SPOTLIGHT_PLACES);
  }

  /** The newest place first. */
  spotlightPlaces(): readonly SpotlightPlace[] {
    return this.spotlight;
  }

  /** Hands over what was paid, and what had been refused for lack of it. */
  deliver(account: Account, bought: Offer, productId: number, itemId: string): void {
    const now = this.world.clock.now();
    account.credits += bought.credits;
    account.tokens += bought.tokens;
    if (bought.premiumDays > 0) {
      account.premiumUntil = Math.max(now, account.premiumUntil) + bought.premiumDays * DAY_SECONDS;
      account.isPremiumRenewed = true;
    }
    if (bought.vipDays > 0) {
      account.vipUntil = Math.max(now, account.vipUntil) + bought.vipDays * DAY_SECONDS;
      account.isVipRenewed = true;
    }
    if (bought === dailyOffer && dailyProducts.includes(productId)) {
      account.dailyProducts = [
        ...account.dailyProducts.filter((each) => each.productId !== productId),
        { productId, until: now + 30 * DAY_SECONDS, isRenewed: true },
      ];
      this.start(account, productId);
    }
    const refused = this.refusedFor(account, productId, itemId);
    if (refused && bought.credits > 0) {
      this.refused.delete(account);
      refused.deliver();
    }
    this.world.chat.tell(account, "UPDATE_SETTINGS");
    // Premium opens messages that were out of reach.
    this.world.counterChanged(account);
  }

  private refusedFor(me: Account, productId: number, itemId: string): Refused | null {
    const refused = this.refused.get(me);
    return refused?.productId === productId && refused.itemId === itemId ? refused : null;
  }

  private take(me: Account, cost: number, deliver: () => void): void {
    // Still too little after a small purchase: the credits stay, the member can try again.
    if (me.credits < cost) {
      return;
    }
    me.credits -= cost;
    deliver();
    if (cost > 0) {
      this.world.chat.tell(me, "UPDATE_SETTINGS");
    }
  }
}
