/*
 * Builds the promotion records for a member's inbox in one of two ways. A member with a list of
 * turns gets at most one template per visit, going round that list; anybody else gets all
 * templates that fit their state at once. Either way, `record` turns a template into the final
 * record, and `facts` supplies the parts that differ. Dismissals and turns are held in memory per
 * account object, and only the campaign can be dismissed.
 */
import { avatarUrl } from "../answers/photos";
import type * as Records from "../records";
import type { Account, InboxPromo } from "./members";
import type { World } from "./World";

const CAMPAIGN = "summer-walks";
const CAMPAIGN_VIEW = "view08-1.jpg";

/**
 * Chooses what the inbox offers beside the conversations. Each member can dismiss a campaign for
 * good.
 */
export class Promotions {
  private readonly dismissed = new Map<Account, Set<string>>();
  private readonly turns = new Map<Account, number>();

  constructor(private readonly world: World) {}

  dismiss(me: Account, promoId: string): void {
    const ids = this.dismissed.get(me) ?? new Set();
    this.dismissed.set(me, ids);
    // Other ids are ignored, so the set never holds more than this one campaign.
    if (promoId === CAMPAIGN) {
      ids.add(promoId);
    }
  }

  /**
   * All pages of one visit to the inbox offer the same, or the promotion would change while the
   * member scrolls.
   */
  forInbox(me: Account, isFirstPage: boolean): Records.Promo[] {
    if (me.promoTurns.length === 0) {
      return this.fitting(me).map((template) => this.record(me, template));
    }
    // Starting from -1 puts the first visit on turn 0. Its later pages add 0 and stay there, and
    // the next visit moves to 1. With two templates in the list, the third visit has turn 2, and 2
    // % 2 leads back to the first.
    const turn = (this.turns.get(me) ?? -1) + (isFirstPage ? 1 : 0);
    this.turns.set(me, turn);
    const template = me.promoTurns[turn % me.promoTurns.length] as InboxPromo;
    // A dismissed campaign leaves its turn empty instead of passing it to the next template. The
    // conditions in `fitting` don't apply to turns.
    return this.isDismissed(me, template) ? [] : [this.record(me, template)];
  }

  private fitting(me: Account): InboxPromo[] {
    if (me.isAlone) {
      return [];
    }
    const isPremium = this.world.limits.isPremium(me);
    // Nobody should be asked to pay for what they can see anyway.
    const hasHiddenLikes =
      !this.world.rules.isFree(me, "view.likesyou") &&
      this.world.activity.list(me, "ACTIVITY_LIKES").length > 0;
    const offers: [InboxPromo, boolean][] = [
      ["stickers", true],
      ["message_bomb", this.world.messageBombs.secondsToWait(me) === 0],
      ["browse_invisibly", !isPremium],
      ["likes_you", hasHiddenLikes],
      ["promo_campaign", !this.isDismissed(me, "promo_campaign")],
    ];
    return offers.flatMap(([template, fits]) => (fits ? [template] : []));
  }

  private isDismissed(me: Account, template: InboxPromo): boolean {
    // Dismissals are stored under the campaign's id, not the template's name, so the two have to
    // be matched here.
    return template === "promo_campaign" && this.dismissed.get(me)?.has(CAMPAIGN) === true;
  }

  private record(me: Account, template: InboxPromo): Records.Promo {
    return {
      template,
      rule: "",
      promoCode: `inbox-${template.replaceAll("_", "-")}`,
      templateData: {},
      ...this.facts(me, template),
    };
  }

  /** The lower the priority's number, the sooner it is shown. */
  private facts(me: Account, template: InboxPromo): Records.Promo {
    switch (template) {
      case "promo_campaign":
        return { priority: 1, templateData: this.campaign() };
      case "likes_you": {
        const likes = this.world.activity.list(me, "ACTIVITY_LIKES");
        const blurredAvatar = likes[0] ? avatarUrl(this.world, likes[0].from, true) : "";
        const templateData = { blurredAvatar, likeCount: likes.length };
        return { priority: 2, rule: "profile.unlimited", templateData };
      }
      case "browse_invisibly":
        return { priority: 4, rule: "browse.anonymously" };
      default:
        // Stickers and message bombs come here, between the likes (2) and anonymous browsing (4).
        return { priority: 3 };
    }
  }

  private campaign(): Record<string, unknown> {
    const { pictures, addresses } = this.world;
    const thumbnail = pictures.smallerUrl("thumbnail", CAMPAIGN_VIEW);
    const small = pictures.smallerUrl("small", CAMPAIGN_VIEW);
    return {
      promoId: CAMPAIGN,
      promoUrl: `${addresses.origin}/pages/news?v=1`,
      title: "Long evenings are made for <u>walking</u>.",
      cta: "See what is new",
      imageUrls: { "1x": thumbnail, "1,5x": small, "2x": small, "3x": small, "4x": small },
      fontColor: "#4a3b2a",
      fontSize: "15",
      backgroundColor: "#fff4dc",
    };
  }
}
