/*
 * Decides which step, if any, stands between a member and an action, and describes those steps for
 * the client. A rule pairs a `ruleId` with an `action`, and the action is a key of the fixed table
 * `definitions`, which `file` hands out. `own` lists the rules that depend on the member alone,
 * while `towards` lists those for dealing with another member and leaves the chat step to
 * `chatAction`. No result is stored: each call reads limits, photos and relations again, and
 * `stateHash` condenses the member's rights into a short value for comparison.
 */
import { createHash } from "node:crypto";
import type * as Records from "../records";
import type { Account, Member } from "./members";
import { productIds } from "./Shop";
import type { World } from "./World";

const premium = (trigger: string): Records.RuleDefinition => ({
  type: "unlimited",
  options: { trigger },
});
const vip = (trigger: string): Records.RuleDefinition => ({ type: "vip", options: { trigger } });
/** Paywalls for one purpose, such as credits for a boost. */
const paywall = (type: string, trigger: string, productid: number): Records.RuleDefinition => ({
  type,
  options: { trigger, productid },
});
/**
 * Several keys of the table share this object, so it must not be changed in place.
 */
const free: Records.RuleDefinition = { type: "none", options: {} };
const later: Records.RuleButton = { title: "Later", type: "cancel", action: "close" };
/**
 * A button carries its trigger in `data`, whereas the definitions made by `premium` carry it in
 * `options`.
 */
const getPremium = (trigger: string): Records.RuleButton => ({
  title: "Get Premium",
  type: "unlimited",
  action: "unlimited",
  data: { trigger },
});

/** Which reason the paywall for premium names, by the rule that led there. */
const reasonsForPremium: Record<string, string> = {
  "browse.anonymously": "anonymously",
  "chat.messageread": "messageread",
  "chat.messagelimit": "messagelimit",
  "chat.secretmessages": "secretmessages",
  "chat.delayedmessagesending": "delayedmessages",
  "chat.clips": "clips",
  "chat.stickers": "stickers",
  "search.banner.newusers": "offer",
  "search.banner.popularusers": "offer",
  "search.banner.messageread": "messageread",
  "search.banner.messagelimit": "messagelimit",
  "search.banner.anonymously": "anonymously",
  "search.banner.supercharged": "offer",
  "search.banner.premiumtrial": "offer",
};

/**
 * The definitions of what a rule leads to, by the `action` of the rule. Only the keys that begin
 * with "profile.chat" are known to the client.
 */
const definitions: Record<string, Records.RuleDefinition> = {
  free,
  "profile.chat.default": free,
  "profile.chat.uploadphoto": { type: "photoupload", options: {} },
  "profile.chat.chatlimitreached": premium("chatlimit"),
  "profile.chat.unlimited.newuser": premium("newuser"),
  "profile.chat.unlimited.agematch": premium("agematch"),
  "profile.chat.unlimited.locationmatch": premium("locationmatch"),
  "profile.chat.unlimited.gendermatch": premium("gendermatch"),
  "profile.chat.unlimited.onewaymatch": premium("onewaymatch"),
  "profile.chat.unlimited.contactpopular": premium("contactpopular"),
  "profile.chat.unlimited.contactmorepeople": premium("contactmorepeople"),
  "photo.missing": { type: "photoupload", options: {} },
  "like.limit": {
    type: "dialog",
    options: {
      icon: "unlimited",
      title: "You have no likes left today",
      body: "New likes arrive tomorrow. With Premium you never run out.",
      buttons: [getPremium("likelimit"), later],
    },
  },
  "comment.limit": {
    type: "dialog",
    options: {
      icon: "unlimited",
      title: "No messages left today",
      body: "Come back tomorrow to write to {__user.firstName}, or write right now with Premium.",
      buttons: [getPremium("commentlimit"), later],
    },
  },
  "likes.hidden": {
    type: "blockingoverlay",
    options: {
      title: "Somebody likes you",
      body: "See everybody who likes you with Premium.",
      buttons: [getPremium("likesyou")],
    },
  },
  "views.locked": {
    type: "blockingoverlay",
    options: {
      title: "You had visitors",
      body: "Like a few people in Explore to see who came by, or open the list with Premium.",
      buttons: [
        {
          title: "Go to Explore",
          type: "highlight",
          action: "scheme",
          data: { url: "vandu://discover" },
        },
        getPremium("views"),
      ],
    },
  },
  "offer.premium": premium("offer"),
  "offer.vip": vip("offer"),
  "offer.credits": paywall("credits", "offer", productIds.boost),
  "offer.tokens": paywall("tokens", "offer", productIds.credits),
  "offer.boost": paywall("product", "offer", productIds.boost),
  "go.explore": { type: "scheme", options: { url: "vandu://discover" } },
  "choice.offers": {
    type: "dialog",
    options: {
      icon: "unlimitedvip",
      title: "Be seen by more people",
      body: "VIP members are found first. A boost does it for fifteen minutes.",
      buttons: [
        { title: "Get VIP", type: "vip", action: "vip", data: { trigger: "offer" } },
        {
          title: "Get credits",
          type: "credits",
          action: "credits",
          data: { trigger: "offer", productid: productIds.boost },
        },
        later,
      ],
    },
  },
  "choice.photo": {
    type: "dialog",
    options: {
      icon: "avatar",
      title: "Show who you are",
      body: "People answer more often when they can see you.",
      buttons: [{ title: "Add a photo", type: "highlight", action: "photoupload" }, later],
    },
  },
  ...Object.fromEntries(
    Object.values(reasonsForPremium).map((trigger) => [`premium.${trigger}`, premium(trigger)]),
  ),
};

/** A free offer would count as bought, so these always lead to the paywall. */
const offers: Record<string, string> = {
  "profile.unlimited": "offer.premium",
  "profile.vip": "offer.vip",
  "settings.unlimited": "offer.premium",
  "settings.vip": "offer.vip",
  ...Object.fromEntries(
    Object.entries(reasonsForPremium).map(([ruleId, trigger]) => [ruleId, `premium.${trigger}`]),
  ),
};

/**
 * Because the actions arrive as an object, each `ruleId` yields exactly one rule, and a later
 * spread replaces an earlier action for the same id. `own` and `towards` rely on this for their
 * overrides.
 */
const rulesFrom = (actions: Record<string, string>): Records.Rule[] =>
  Object.entries(actions).map(([ruleId, action]) => ({ ruleId, action, translationParams: {} }));

/** Works out what a member may do for free, anew each time. */
export class Rules {
  constructor(private readonly world: World) {}

  /**
   * Each definition is copied and given its key as `name`. The shared `free` object therefore
   * appears once named "free" and once named "profile.chat.default", without either copy affecting
   * the other.
   */
  file(): Record<string, Records.RuleDefinition> {
    return Object.fromEntries(
      Object.entries(definitions).map(([name, definition]) => [name, { name, ...definition }]),
    );
  }

  /**
   * The order of the entries matters, as the last one for an id wins. `offers` sets
   * "browse.anonymously" to "premium.anonymously", the premium line then turns it into "free", and
   * the scenario's rules come last so that they can override everything before them.
   */
  own(me: Account): Records.Rule[] {
    const isPremium = this.world.limits.isPremium(me);
    return rulesFrom({
      "inbox.thread": this.world.photos.hasProfilePhoto(me) ? "free" : "photo.missing",
      "view.likesyou": me.paysToSeeLikes && !isPremium ? "likes.hidden" : "free",
      "view.views": me.visitorLock && !isPremium ? "views.locked" : "free",
      "product.boost": "free",
      "product.spotlight": "free",
      "product.pickme": "free",
      "product.firstinsearch": "free",
      "product.messagebomb": "free",
      "product.stickers": "free",
      ...offers,
      ...(isPremium ? { "browse.anonymously": "free" } : {}),
      ...me.rulesOfScenario,
    });
  }

  /**
   * Only the exact action "free" counts, so an id that `own` doesn't list is not free. Rules that
   * only `towards` produces, such as "profile.like", can't be looked up here unless the scenario
   * adds them.
   */
  isFree(me: Account, ruleId: string): boolean {
    return this.own(me).some((rule) => rule.ruleId === ruleId && rule.action === "free");
  }

  /** The rules for what `me` does towards another member. */
  towards(me: Account, other: Member): Records.Rule[] {
    // Liking a profile and liking a photo share this one answer, so both close together when
    // `canLike` turns false.
    const like = this.world.limits.canLike(me) ? "free" : "like.limit";
    const comment = this.world.limits.canWrite(me) ? "free" : "comment.limit";
    return rulesFrom({
      "profile.like": like,
      "profile.likephoto": like,
      "profile.photocomment": comment,
      "profile.qacomment": comment,
      "profile.chat": this.chatAction(me, other),
      "game.visit": "free",
      "explore.photocomment": comment,
      "explore.livestreamcomment": comment,
      "product.superlike": "free",
      "product.superlikephoto": "free",
      ...me.rulesOfScenario,
    });
  }

  /** Changes whenever a right changes; the client then asks for its rules again. */
  stateHash(me: Account): string {
    // `own` doesn't contain the like and comment rules, so the two limits behind them are added
    // separately. Without them, using up the day's likes would leave the hash unchanged. What
    // depends on the other member, such as the chat step, is not part of it.
    const rights = [
      this.own(me),
      this.world.limits.canLike(me),
      this.world.limits.canWrite(me),
      this.world.limits.isPremium(me),
    ];
    // The hash covers the JSON text, so the order of the rules counts as well as their content.
    // Sixteen hex digits keep 64 bits of it, which is enough to notice a change.
    return createHash("sha256").update(JSON.stringify(rights)).digest("hex").slice(0, 16);
  }

  /**
   * The step that has to come before `me` can write to the other; "profile.chat.default" = none.
   */
  chatAction(me: Account, other: Member): string {
    // The helpdesk comes before all other checks, so a member can write to it without a photo and
    // with no messages left.
    if (other.isHelpdesk) {
      return "profile.chat.default";
    }
    const { limits, photos, relations, threads } = this.world;
    // The first missing step is the answer: somebody with neither a photo nor messages left is
    // asked for the photo first, and learns of the limit only afterwards.
    if (!photos.hasProfilePhoto(me)) {
      return "profile.chat.uploadphoto";
    }
    // This limit stands before the test for an open conversation, so neither a match nor earlier
    // words get round it.
    if (!limits.canWrite(me)) {
      return "profile.chat.chatlimitreached";
    }
    // A match asks the member to write at once.
    const isOpen =
      limits.isPremium(me) || threads.hasWords(me, other) || relations.isMatch(me, other);
    // Premium, earlier words or a current match each lift the other member's gate. Otherwise its
    // value completes the key: "newuser" gives "profile.chat.unlimited.newuser", which
    // `definitions` maps to the premium paywall with that trigger. A new gate value therefore
    // needs its own entry in the table.
    return other.chatGate && !isOpen
      ? `profile.chat.unlimited.${other.chatGate}`
      : "profile.chat.default";
  }
}
