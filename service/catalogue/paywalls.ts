/*
 * Holds the texts and colours of the paywalls and decides which one fits a visit. The query of an
 * address goes into `paywallKind`, which yields a key of `paywalls`; `paywallTitle` takes that
 * key, with the trigger and product behind the visit, and gives a more personal headline where it
 * has one. Unknown input ends at the premium paywall or at the paywall's own title, so neither
 * step fails on it. The tables are shared constants that no function here changes.
 */
import { productIds } from "../world/Shop";

/** The contents of a paywall, and the colours in which the app shows it. */
export interface Paywall {
  name: string;
  title: string;
  /**
   * Six hex digits without a leading `#`, as in "4caf50"; `ink` is written the same way.
   */
  color: string;
  /** A colour that can be read on `color`. */
  ink: string;
  perks: { icon: string; title: string; body: string }[];
}

const perk = (icon: string, title: string, body: string) => ({ icon, title, body });

/**
 * One object shared by the four paywalls for something that repeats daily, so changing a field of
 * it at run time would show in all four.
 */
const everyDay = perk(
  "again",
  "Every day for a month",
  "It starts by itself. You need not think of it.",
);

/**
 * `ink` comes last so that it can be left out: white is the default, and only the light yellow of
 * `vip` passes a dark one.
 */
const paywall = (
  name: string,
  title: string,
  color: string,
  perks: Paywall["perks"],
  ink = "ffffff",
): Paywall => ({ name, title, color, ink, perks });

/**
 * Left without a type annotation on purpose of `PaywallKind`: annotated as a record of strings,
 * its keys would widen to `string` and a misspelt kind would compile.
 */
export const paywalls = {
  premium: paywall("Premium", "More of everybody", "4caf50", [
    perk("likes", "See who likes you", "Everybody who likes you, at a glance."),
    perk("chat", "Write to everybody", "As many messages as you like, to whomever you like."),
    perk("read", "Know when you were read", "Two ticks tell you that your message arrived."),
  ]),
  vip: paywall(
    "VIP",
    "Everything, and first in line",
    "fed831",
    [
      perk("star", "All of Premium", "Likes, visitors and messages without a limit."),
      perk("search", "Found first", "Others meet you sooner, in search and in Explore."),
      perk("hidden", "Seen only when you want", "Look around without leaving a trace."),
    ],
    "1e2a31",
  ),
  credits: paywall("Credits", "Credits for the moments that count", "ff6600", [
    perk("boost", "Be seen", "With a boost you come first for fifteen minutes."),
    perk("gift", "Say it with a gift", "A teddy bear opens more doors than a hello."),
  ]),
  tokens: paywall("Live tokens", "Cheer them on", "912cf5", [
    perk("gift", "Gifts while it happens", "Send one, and the whole room sees it."),
  ]),
  boost: paywall("Boost", "A boost every day", "00bee7", [
    perk("boost", "Come first", "For fifteen minutes, more people see you."),
    everyDay,
  ]),
  spotlight: paywall("Spotlight", "In the spotlight every day", "ff3f63", [
    perk("star", "On top of the page", "Everybody near you sees your photo."),
    everyDay,
  ]),
  pickme: paywall("Pick me", "Picked every day", "00cdaf", [
    perk("likes", "Among the first cards", "Explore shows you sooner."),
    everyDay,
  ]),
  firstinsearch: paywall("First in search", "The first in search, every day", "8c4fe6", [
    perk("search", "Ahead of all others", "Whoever searches finds you first."),
    everyDay,
  ]),
};

export type PaywallKind = keyof typeof paywalls;

/**
 * Only products with a paywall of their own stand here. The type promises a kind for every number,
 * but at run time other ids give undefined, which is why `kindOfProduct` needs its fallback.
 */
const kindsOfProducts: Record<number, PaywallKind> = {
  [productIds.vip]: "vip",
  [productIds.boost]: "boost",
  [productIds.spotlight]: "spotlight",
  [productIds.pickMe]: "pickme",
  [productIds.firstInSearch]: "firstinsearch",
};

export const kindOfProduct = (productId: number): PaywallKind =>
  kindsOfProducts[productId] ?? "premium";

/**
 * Text, not a number, because query parameters are strings and the comparison is strict.
 */
const TOKENS_TYPE = "2";

/** Reads what the app writes into the address of a paywall or of the page about its perks. */
export function paywallKind(query: URLSearchParams): PaywallKind {
  // The match is case-sensitive: "credits" in small letters, like a missing type, ends at premium.
  switch (query.get("type")) {
    case "CREDITS":
      return query.get("typeid") === TOKENS_TYPE ? "tokens" : "credits";
    case "PRODUCT":
      // Text that is no number becomes NaN, which has no entry in the table and so gives
      // "premium". A missing parameter is null and becomes 0.
      return kindOfProduct(Number(query.get("productid")));
    default:
      return "premium";
  }
}

/** Why somebody comes to a premium paywall, by the trigger of the rule that led there. */
const reasons: Record<string, string> = {
  likelimit: "Never run out of likes",
  commentlimit: "Write as much as you like",
  chatlimit: "Write as much as you like",
  messagelimit: "Write as much as you like",
  likesyou: "See who likes you",
  views: "See who came by",
  newuser: "Be the first to write to {name}",
  agematch: "Write to {name} all the same",
  locationmatch: "Write to {name} all the same",
  gendermatch: "Write to {name} all the same",
  onewaymatch: "Write to {name} right now",
  contactpopular: "Get through to {name}",
  contactmorepeople: "Write to {name} and to many more",
  messageread: "Know when your messages are read",
  secretmessages: "Read what was written to you",
  delayedmessages: "Let {name} read it right now",
  clips: "Watch a clip as often as you like",
  stickers: "A sticker for every mood",
  anonymously: "Look around without being seen",
};

/** What credits are bought for, by the product that the member had too few for. */
const purposes: Record<number, string> = {
  [productIds.spotlight]: "the spotlight",
  [productIds.pickMe]: "being seen 100 times",
  [productIds.gift]: "your gift",
  [productIds.highlight]: "your highlighted message",
  [productIds.firstInSearch]: "being First in Search",
  [productIds.boost]: "your boost",
  [productIds.messageBomb]: "your 100 messages",
  [productIds.stickers]: "your stickers",
  [productIds.superLike]: "your Super Like",
  [productIds.photoSuperLike]: "your Super Like",
};

/** The paywall's own title, unless we know what brings the member here. */
export function paywallTitle(
  kind: PaywallKind,
  { trigger, productId, name }: { trigger: string; productId: number; name?: string },
): string {
  // A product without a purpose falls through to the plain title of the credits paywall, since the
  // reasons below count for premium alone. With the id of a gift the result is "Credits for your
  // gift".
  if (kind === "credits" && purposes[productId]) {
    return `Credits for ${purposes[productId]}`;
  }
  // `trigger` can be any string. Without the check for own keys, "constructor" would find a
  // function inherited from Object.prototype, and the call of `replace` on it would throw.
  const reason = kind === "premium" && Object.hasOwn(reasons, trigger) ? reasons[trigger] : null;
  // The name is given through a function because `replace` reads signs such as `$&` in a plain
  // replacement string as patterns. "newuser" with the name Mia gives "Be the first to write to
  // Mia"; without a name it ends in "them".
  return reason?.replace("{name}", () => name ?? "them") ?? paywalls[kind].title;
}
