import { avatarUrl } from "../answers/photos";
import type * as Records from "../records";
import type { Account } from "./members";
import type { World } from "./World";

const CAMPAIGN = "summer-walks";

/** What the inbox offers beside the conversations. Each member can dismiss a campaign for good. */
export class Promotions {
  private readonly dismissed = new Map<Account, Set<string>>();

  constructor(private readonly world: World) {}

  dismiss(me: Account, promoId: string): void {
    const ids = this.dismissed.get(me) ?? new Set();
    this.dismissed.set(me, ids);
    if (promoId === CAMPAIGN) {
      ids.add(promoId);
    }
  }

  /** The lower the priority's number, the sooner it is shown. */
  forInbox(me: Account): Records.Promo[] {
    if (me.isAlone) {
      return [];
    }
    const likes = this.world.activity.list(me, "ACTIVITY_LIKES");
    const isPremium = this.world.limits.isPremium(me);
    const promo = (
      template: string,
      priority: number,
      more: Records.Promo = {},
    ): Records.Promo => ({
      template,
      priority,
      rule: "",
      promoCode: `inbox-${template.replaceAll("_", "-")}`,
      templateData: {},
      ...more,
    });
    const offers = [
      promo("stickers", 3),
      promo("message_bomb", 3),
      isPremium ? null : promo("browse_invisibly", 4, { rule: "browse.anonymously" }),
      isPremium || !likes[0]
        ? null
        : promo("likes_you", 2, {
            rule: "profile.unlimited",
            templateData: {
              blurredAvatar: avatarUrl(this.world, likes[0].from, true),
              likeCount: likes.length,
            },
          }),
      this.dismissed.get(me)?.has(CAMPAIGN)
        ? null
        : promo("promo_campaign", 1, { templateData: this.campaign() }),
    ];
    return offers.filter((offer) => offer !== null);
  }

  private campaign(): Record<string, unknown> {
    const picture = this.world.pictures.url("gift-sunflower.png");
    return {
      promoId: CAMPAIGN,
      promoUrl: `${this.world.addresses.origin}/pages/news?v=1`,
      title: "Long evenings are made for walking.",
      cta: "See what is new",
      imageUrls: { "1x": picture, "2x": picture, "3x": picture },
      fontColor: "#4a3b2a",
      fontSize: "15",
      backgroundColor: "#fff4dc",
    };
  }
}
