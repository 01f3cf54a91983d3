/*
 * Runs each purchase under a key given to buyOnce and answers with an attempt object, or with a
 * boolean for gifts and sticker packs. Placements go on to buyPlacement; super-likes, gifts,
 * stickers and highlighted messages go to buyWithCredits, and offers of the paywall to
 * buyInPaywall. Callbacks carry the details: `send` makes the request, `onDelivered` tells the
 * product's module, and `attemptFor` shapes what the caller receives. Premium and anonymous
 * browsing depend on the rule engine instead. The class holds no state, so a later question about
 * a super-like has to rebuild the key and trace that its purchase used.
 */
import { BoostModule } from "../api/BoostModule";
import { ConversationModule } from "../api/ConversationModule";
import { FirstInSearchModule } from "../api/FirstInSearchModule";
import { GiftsModule } from "../api/GiftsModule";
import { noteDecision } from "../api/members/decisions";
import { PickMeModule } from "../api/PickMeModule";
import { CreditsModule, PremiumModule, TokensModule } from "../api/paywallProducts";
import { RuleModule } from "../api/RuleModule";
import { SettingsModule } from "../api/SettingsModule";
import { SpotlightModule } from "../api/SpotlightModule";
import { StickersModule } from "../api/StickersModule";
import { SuperLikeModule } from "../api/SuperLikeModule";
import {
  BoostBuyState,
  FirstInSearchBuyState,
  PickMeBuyState,
  SpotlightBuyState,
  SuperLikeBuyState,
} from "../core/buyStates";
import { ProductId } from "../core/ProductId";
import { Translation } from "../core/texts/Translation";
import { DialogFactory } from "../dialogs/DialogFactory";
import { PopupFactory } from "../dialogs/PopupFactory";
import { BoostBuyAttempt } from "../model/boosts";
import { FirstInSearchBuyAttempt } from "../model/firstInSearch";
import type { Settings } from "../model/memberSettings";
import type { MessageBombBuyAttempt } from "../model/messageBombs";
import { GenericBuyAttempt, PickMeBuyAttempt } from "../model/products";
import { SpotlightBuyAttempt } from "../model/spotlights";
import { SuperLikePersonBuyAttempt, SuperLikePhotoBuyAttempt } from "../model/superLikes";
import { md5 } from "../platform/md5";
import { openPaywall } from "../rules/openPaywall";
import { RuleEngine } from "../rules/RuleEngine";
import { RuleId } from "../rules/RuleId";
import { buyMessageBomb } from "./buyMessageBomb";
import { buyOnce, PICK_ME } from "./buyOnce";
import { buyPlacement } from "./buyPlacement";
import { afterPurchase, buyWithCredits, hasArrivedAfterAll } from "./buyWithCredits";
import { type CreditProduct, costOf } from "./costOf";
import { purchaseTraces } from "./purchaseTraces";

/**
 * Object.assign copies from this shared object and doesn't write to it. It must not become the
 * first argument, or the fields of one attempt would turn up in the next.
 */
const refused = { success: false };

/**
 * The purchase and hasSuperLiked both build their key here, since the later question finds nothing
 * under a different text. Member 7 gives "super-like-7".
 */
const superLikeOf = (userId: number) => `super-like-${userId}`;
/**
 * The prefix keeps photo 7 apart from member 7, and two photos of the same member have separate
 * keys.
 */
const photoSuperLikeOf = (photoId: number) => `photo-super-like-${photoId}`;

/** Buys something that the paywall itself sells. `module` drops what is stale after a purchase. */
function buyInPaywall(
  offer: Parameters<typeof openPaywall>[0],
  module: Pick<typeof CreditsModule, "handleSuccessfulBuy">,
): Promise<GenericBuyAttempt> {
  // The trigger is left out of the key, so the same offer opened from two places has one key.
  return buyOnce(`${offer.type} ${offer.productId}`, async () => {
    // The arrow function keeps the module as `this` when the paywall calls back; the bare method
    // would lose it.
    const success = await openPaywall(offer, () => module.handleSuccessfulBuy());
    // `showedPaywall` is true for a failed purchase as well, so callers must read `success` to
    // learn how it ended.
    return Object.assign(new GenericBuyAttempt(), { success, showedPaywall: true });
  });
}

/**
 * The key starts with the offer type, so it differs from a key such as "boost". That matters
 * because the daily offer is started from a callback of the credit purchase, which has its own
 * key.
 */
const buyDaily = (
  trigger: string,
  productId: number,
  module: Pick<typeof CreditsModule, "handleSuccessfulBuy">,
) => buyInPaywall({ type: "GENERIC_PAYWALL_REQUEST_PRODUCT", trigger, productId }, module);

/**
 * Everything that members buy, from the question whether they may to the thanks. `trigger` names
 * the place where it began. An attempt without success has cost nothing.
 */
export class PurchaseController {
  /** In credits. */
  static async getCost(productId: CreditProduct, settings?: Settings | null): Promise<number> {
    // Null and undefined both lead to the settings module. Settings that are passed in are used as
    // they stand, so the price is only as fresh as they are.
    return costOf(productId, settings ?? (await SettingsModule.get()));
  }

  // To be seen by more people. `isConfirmed`: the member has already agreed to the price.
  // `onBought` is called before the thanks.

  /** `peopleCount` have seen the boost that is running. */
  static buyBoost(
    trigger: string,
    isConfirmed = false,
    peopleCount = 0,
    onBought?: () => void,
  ): Promise<BoostBuyAttempt> {
    // One fixed key covers first boosts and extensions alike, whatever the trigger. `wish` comes
    // from buyOnce and is handed on untouched.
    return buyOnce("boost", (wish) =>
      buyPlacement(wish, isConfirmed, {
        productId: ProductId.BOOST,
        ruleId: RuleId.ID_PRODUCT_BOOST,
        trigger,
        trace: purchaseTraces.boost,
        // A factory rather than an object, because `buyDaily` below writes into the attempt and
        // purchases must not share one.
        newAttempt: () => new BoostBuyAttempt(),
        states: BoostBuyState,
        // `confirm` is chosen by buyPlacement for each request; `isConfirmed` is only what the
        // caller started with.
        send: (confirm) => BoostModule.buy(trigger, confirm),
        onDelivered: () => BoostModule.handleSuccessfulBuy(),
        onBought,
        // The price comes from buyPlacement, the count from the caller. With 0 people the dialog
        // offers a new boost; with 12 it offers to extend the one that those 12 have seen.
        confirmDialog: (credits) =>
          peopleCount
            ? DialogFactory.createBoostExtendConfirmDialog(credits, peopleCount)
            : DialogFactory.createBoostConfirmDialog(credits),
        moderationDialog: DialogFactory.createBoostPhotoBeingModeratedDialog,
        successDialog: DialogFactory.createBoostSuccessDialog,
        // The daily purchase has an attempt of its own, stored inside the boost's attempt, so its
        // failure doesn't alter the boost's `success`. Its trigger is "boostsuccess" and not the
        // caller's, which keeps the two origins apart.
        buyDaily: async (attempt) => {
          attempt.dailyBoostBuyAttempt = await PurchaseController.buyDailyBoost("boostsuccess");
        },
      }),
    );
  }

  /** `announcement`: the server has offered the place by itself. */
  static buySpotlight(
    trigger: string,
    isConfirmed = false,
    announcement = false,
    onBought?: () => void,
  ): Promise<SpotlightBuyAttempt> {
    // Follows the path of buyBoost, with the spotlight's own rule, states and dialogs.
    return buyOnce("spotlight", (wish) =>
      buyPlacement(wish, isConfirmed, {
        productId: ProductId.SPOTLIGHT,
        ruleId: RuleId.ID_PRODUCT_SPOTLIGHT,
        trigger,
        trace: purchaseTraces.spotlight,
        newAttempt: () => new SpotlightBuyAttempt(),
        states: SpotlightBuyState,
        // `announcement` goes into the request and nowhere else: the rule, the key and the dialogs
        // are the same with or without it.
        send: (confirm) => SpotlightModule.buy(trigger, confirm, announcement),
        onDelivered: () => SpotlightModule.handleSuccessfulBuy(),
        onBought,
        confirmDialog: DialogFactory.createSpotlightConfirmDialog,
        moderationDialog: DialogFactory.createSpotlightPhotoBeingModeratedDialog,
        successDialog: DialogFactory.createSpotlightSuccessDialog,
        // As with the boost, the follow-up result is nested, and a caller finds it in
        // `dailySpotlightBuyAttempt`.
        buyDaily: async (attempt) => {
          attempt.dailySpotlightBuyAttempt =
            await PurchaseController.buyDailySpotlight("spotlightsuccess");
        },
      }),
    );
  }

  /**
   * `isConfirmed` is for callers that have shown the price already, as SearchController does with
   * its card. Others leave it false.
   */
  static buyFirstInSearch(
    trigger: string,
    isConfirmed = false,
    onBought?: () => void,
  ): Promise<FirstInSearchBuyAttempt> {
    return buyOnce("first-in-search", (wish) =>
      buyPlacement(wish, isConfirmed, {
        productId: ProductId.FIRSTINSEARCH,
        ruleId: RuleId.ID_PRODUCT_FIRSTINSEARCH,
        trigger,
        trace: purchaseTraces.firstInSearch,
        newAttempt: () => new FirstInSearchBuyAttempt(),
        states: FirstInSearchBuyState,
        send: (confirm) => FirstInSearchModule.buy(trigger, confirm),
        onDelivered: () => FirstInSearchModule.handleSuccessfulBuy(),
        onBought,
        confirmDialog: DialogFactory.createFirstInSearchConfirmDialog,
        moderationDialog: DialogFactory.createFirstInSearchPhotoBeingModeratedDialog,
        successDialog: DialogFactory.createFirstInSearchSuccessDialog,
        // Awaited before the field is set, so the attempt holds the finished result of the daily
        // offer and not a promise.
        buyDaily: async (attempt) => {
          attempt.dailyFirstInSearchBuyAttempt =
            await PurchaseController.buyDailyFirstInSearch("firstinsearchsuccess");
        },
      }),
    );
  }

  /** `isExplore`: the dialogs speak of the game rather than of the cards to discover. */
  static buyPickMe(
    isExplore: boolean,
    trigger: string,
    isConfirmed = false,
    onBought?: () => void,
  ): Promise<PickMeBuyAttempt> {
    // This key is a constant exported by buyOnce, unlike the literals of the other placements.
    // Keep using it, so that both modules mean the same purchase.
    return buyOnce(PICK_ME, (wish) =>
      buyPlacement(wish, isConfirmed, {
        productId: ProductId.PICKME,
        ruleId: RuleId.ID_PRODUCT_PICKME,
        trigger,
        trace: purchaseTraces.pickMe,
        newAttempt: () => new PickMeBuyAttempt(),
        states: PickMeBuyState,
        send: (confirm) => PickMeModule.buy(trigger, confirm),
        onDelivered: () => PickMeModule.handleSuccessfulBuy(),
        onBought,
        // buyPlacement passes only the credits. `isExplore` is bound here and in the success
        // dialog, and has no effect on the request or the price.
        confirmDialog: (credits) => DialogFactory.createPickMeConfirmDialog(isExplore, credits),
        moderationDialog: DialogFactory.createPickMePhotoBeingModeratedDialog,
        // The upsell is supplied by buyPlacement and has to stay the second argument, after the
        // bound flag.
        successDialog: (upsell) => DialogFactory.createPickMeSuccessDialog(isExplore, upsell),
        buyDaily: async (attempt) => {
          attempt.dailyPickMeBuyAttempt = await PurchaseController.buyDailyPickMe("pickmesuccess");
        },
      }),
    );
  }

  // The same for every day, paid in the paywall

  static buyDailyBoost(trigger: string): Promise<GenericBuyAttempt> {
    // The module fits because it has `handleSuccessfulBuy`, the one method that buyDaily asks for.
    // Product and module must belong together, or a purchase would be reported to the wrong
    // module.
    return buyDaily(trigger, ProductId.BOOST, BoostModule);
  }

  static buyDailySpotlight(trigger: string): Promise<GenericBuyAttempt> {
    return buyDaily(trigger, ProductId.SPOTLIGHT, SpotlightModule);
  }

  /**
   * Reached in two ways: from the follow-up of buyFirstInSearch, and directly through
   * SearchController. The trigger tells them apart.
   */
  static buyDailyFirstInSearch(trigger: string): Promise<GenericBuyAttempt> {
    return buyDaily(trigger, ProductId.FIRSTINSEARCH, FirstInSearchModule);
  }

  static buyDailyPickMe(trigger: string): Promise<GenericBuyAttempt> {
    return buyDaily(trigger, ProductId.PICKME, PickMeModule);
  }

  // To reach others

  /** `custom`: the member's own words rather than a suggestion. */
  static buyMessageBomb(
    trigger: string,
    message: string,
    custom: boolean,
  ): Promise<MessageBombBuyAttempt> {
    // Each text is a purchase of its own.
    return buyOnce(`message-bomb-${md5(message)}`, (wish) =>
      buyMessageBomb(wish, trigger, message, custom),
    );
  }

  /**
   * Has three ends: a refused rule sends nothing, a successful payment gives SUCCESS, and a failed
   * one gives NONE, possibly together with a plain like.
   */
  static buyPersonSuperLike(userId: number, trigger: string): Promise<SuperLikePersonBuyAttempt> {
    const { SUCCESS, NONE } = SuperLikeBuyState;
    return buyOnce(superLikeOf(userId), async (wish) => {
      // The rule is asked inside the buyOnce callback, so its dialogs belong to the same keyed
      // purchase as the payment.
      if (!(await RuleEngine.enforceRule(userId, RuleId.ID_PRODUCT_SUPERLIKE))) {
        return Object.assign(new SuperLikePersonBuyAttempt(), refused, { state: String(NONE) });
      }
      return buyWithCredits(wish, {
        trigger,
        userId,
        trace: purchaseTraces.superLike(userId),
        // The module can answer with nothing; an attempt with its default fields then takes the
        // place, so that buyWithCredits still has an object to read.
        send: async () =>
          (await SuperLikeModule.superLikePerson(userId, trigger)) ??
          new SuperLikePersonBuyAttempt(),
        onDelivered: () => SuperLikeModule.handleSuperLike(userId),
        // Builds a new attempt from the outcome instead of passing on the server's, so its fields
        // agree with `success`.
        attemptFor: async ({ success, showedPaywall, refusal }) => {
          // If the credits didn't suffice, the server may have made it a plain like.
          const like = await afterPurchase(() => SuperLikePersonBuyAttempt.fromJson(refusal));
          // Only a failed super-like may be noted as a like. For a delivered one, handleSuperLike
          // does the work, and a LIKE noted here would contradict it.
          if (!success && like?.hasLiked) {
            await noteDecision(userId, "LIKE", like.relation);
          }
          // For a refusal that carries a like, the result is `success` false, state NONE,
          // `hasLiked` true and the relation of that like. Without a readable refusal `hasLiked`
          // is null, which means unknown rather than false. After a success the relation is null
          // even if a refusal held one.
          return Object.assign(new SuperLikePersonBuyAttempt(), {
            success,
            showedPaywall,
            state: String(success ? SUCCESS : NONE),
            hasLiked: like?.hasLiked ?? null,
            relation: success ? null : (like?.relation ?? null),
          });
        },
      });
    });
  }

  static buyPhotoSuperLike(
    userId: number,
    photoId: number,
    trigger: string,
  ): Promise<SuperLikePhotoBuyAttempt> {
    // The photo alone makes the key, while the rule is asked about its owner and the trace needs
    // both.
    return buyOnce(photoSuperLikeOf(photoId), async (wish) => {
      if (!(await RuleEngine.enforceRule(userId, RuleId.ID_PRODUCT_SUPERLIKE_PHOTO))) {
        return Object.assign(new SuperLikePhotoBuyAttempt(), refused);
      }
      return buyWithCredits(wish, {
        trigger,
        userId,
        trace: purchaseTraces.photoSuperLike(userId, photoId),
        send: async () =>
          (await SuperLikeModule.superLikePhoto(userId, photoId, trigger)) ??
          new SuperLikePhotoBuyAttempt(),
        // The module is told the member and not the photo.
        onDelivered: () => SuperLikeModule.handlePhotoSuperLike(userId),
        // The refusal isn't read here: unlike a super-like for a person, this result can't tell of
        // a plain like.
        attemptFor: ({ success, showedPaywall }) =>
          Object.assign(new SuperLikePhotoBuyAttempt(), { success, showedPaywall }),
      });
    });
  }

  /**
   * Whether a super-like has arrived although the member was told that it failed: then there is
   * nothing more to pay.
   */
  static hasSuperLiked(userId: number): Promise<boolean> {
    // Both arguments come from the same helpers that buyPersonSuperLike uses. Change a key or
    // trace there and this question must change with it.
    return hasArrivedAfterAll(superLikeOf(userId), purchaseTraces.superLike(userId));
  }

  static hasSuperLikedPhoto(userId: number, photoId: number): Promise<boolean> {
    return hasArrivedAfterAll(
      photoSuperLikeOf(photoId),
      purchaseTraces.photoSuperLike(userId, photoId),
    );
  }

  /**
   * The words between the ids keep them apart: gift 1 for member 23 is "gift-1-for-23", gift 12
   * for member 3 is "gift-12-for-3". The message isn't part of the key.
   */
  static buyGifts(receiverId: number, giftId: number, message: string): Promise<boolean> {
    return buyOnce(`gift-${giftId}-for-${receiverId}`, (wish) =>
      buyWithCredits(wish, {
        trigger: "gifts",
        userId: receiverId,
        trace: purchaseTraces.gift(receiverId, giftId),
        send: () => GiftsModule.buyGift(receiverId, giftId, message),
        onDelivered: () => GiftsModule.handleSentGift(receiverId),
        // Reduces the outcome to a boolean, so callers don't learn whether a paywall was shown.
        attemptFor: ({ success }) => success,
      }),
    );
  }

  /**
   * False covers both a refused rule and a failed payment. The rule is asked for the member alone,
   * because no one else is involved.
   */
  static purchaseStickerPack(packId: number): Promise<boolean> {
    return buyOnce(`stickers-${packId}`, async (wish) => {
      if (!(await RuleEngine.enforceRuleSelf(RuleId.ID_PRODUCT_STICKERS))) {
        return false;
      }
      return buyWithCredits(wish, {
        trigger: "stickers",
        trace: purchaseTraces.stickers(packId),
        send: () => StickersModule.purchaseStickerPack(packId),
        onDelivered: () => StickersModule.handleSuccessfulBuy(),
        attemptFor: ({ success }) => success,
      });
    });
  }

  static buyHighlightedMessage(
    trigger: string,
    threadId: number,
    messageId: string,
  ): Promise<GenericBuyAttempt> {
    // The message id alone makes the key; the thread serves the request, the trace and the update
    // afterwards.
    return buyOnce(`highlight-${messageId}`, (wish) =>
      buyWithCredits(wish, {
        trigger,
        trace: purchaseTraces.highlight(threadId, messageId),
        send: async () =>
          (await ConversationModule.buyHighlightedMessage(trigger, threadId, messageId)) ??
          new GenericBuyAttempt(),
        onDelivered: () => ConversationModule.handleHighlightedMessage(threadId),
        attemptFor: ({ success, showedPaywall }) =>
          Object.assign(new GenericBuyAttempt(), { success, showedPaywall }),
      }),
    );
  }

  // Credits, tokens, memberships

  static buyCredits(trigger: string): Promise<GenericBuyAttempt> {
    const type = "GENERIC_PAYWALL_REQUEST_CREDITS";
    return buyInPaywall({ type, trigger, productId: ProductId.CREDITS }, CreditsModule);
  }

  /**
   * Without another member the offer carries an explicit null instead of lacking the field.
   */
  static buyTokens(trigger: string, otherUserId: number | null = null): Promise<GenericBuyAttempt> {
    return buyInPaywall(
      { type: "GENERIC_PAYWALL_REQUEST_TOKENS", trigger, otherUserId },
      TokensModule,
    );
  }

  /** The rule tells which membership is sold, and how; `userId` when it concerns another member. */
  static buyPremium(ruleId: string, userId?: number): Promise<GenericBuyAttempt> {
    return buyOnce(`premium ${ruleId}`, async () => {
      // Without the rules everything counts as free: premium would seem to be bought.
      const canAsk = (await RuleModule.getRuleFile()) !== null;
      if (!canAsk) {
        PopupFactory.createToastPopup(Translation.get("paywall.dialog_error_title")).show();
      }
      // The `&&` keeps the engine from being asked when there are no rules. The comparison is with
      // undefined, so a `userId` of 0 would still count as another member.
      const success =
        canAsk &&
        Boolean(
          await (userId === undefined
            ? RuleEngine.enforceRuleSelf(ruleId)
            : RuleEngine.enforceRule(userId, ruleId)),
        );
      // Awaited, so the module has finished before the caller gets the attempt; if it fails, the
      // whole call rejects.
      if (success) {
        // The rule is also free for a member who has premium already. Stored settings that don't
        // know of it would go on selling it.
        await PremiumModule.handleSuccessfulBuy();
      }
      return Object.assign(new GenericBuyAttempt(), { success, showedPaywall: true });
    });
  }

  /** Switches anonymous browsing to `isWanted`, or without it to the opposite. */
  static toggleAnonymous(isWanted?: boolean): Promise<GenericBuyAttempt> {
    return buyOnce("anonymous browsing", async () => {
      const attempt = new GenericBuyAttempt();
      // Stays false in three cases: the rule refuses, there are no settings, or the server doesn't
      // confirm.
      attempt.success = false;
      if (await RuleEngine.enforceRuleSelf(RuleId.ID_BROWSE_ANONYMOUSLY)) {
        const settings = await SettingsModule.get();
        if (settings) {
          // `??` lets an explicit false through, where `||` would replace it by the opposite of
          // the setting. If browsing is anonymous now, no argument sends false, and true sends
          // true again.
          const answer = await SettingsModule.setAnonymous(isWanted ?? !settings.browseanonymously);
          // Comparing with true turns a missing answer into false.
          attempt.success = answer?.success === true;
        }
      }
      return attempt;
    });
  }
}
