import { BoostModule } from "../api/BoostModule";
import { ConversationModule } from "../api/ConversationModule";
import { FirstInSearchModule } from "../api/FirstInSearchModule";
import { GiftsModule } from "../api/GiftsModule";
import { noteDecision } from "../api/members/decisions";
import { PickMeModule } from "../api/PickMeModule";
import { CreditsModule, PremiumModule, TokensModule } from "../api/paywallProducts";
import { RuleModule } from "../api/RuleModule";
import { Session } from "../api/Session";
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
import { Translation } from "../core/Translation";
import { DialogFactory } from "../dialogs/DialogFactory";
import { PopupFactory } from "../dialogs/PopupFactory";
import { BoostBuyAttempt } from "../model/boosts";
import { FirstInSearchBuyAttempt } from "../model/firstInSearch";
import type { Settings } from "../model/memberSettings";
import type { MessageBombBuyAttempt } from "../model/messageBombs";
import { GenericBuyAttempt, PickMeBuyAttempt } from "../model/products";
import { SpotlightBuyAttempt } from "../model/spotlights";
import { SuperLikePersonBuyAttempt, SuperLikePhotoBuyAttempt } from "../model/superLikes";
import { openPaywall } from "../rules/openPaywall";
import { RuleEngine } from "../rules/RuleEngine";
import { RuleId } from "../rules/RuleId";
import { buyMessageBomb } from "./buyMessageBomb";
import { buyPlacement } from "./buyPlacement";
import { afterPurchase, buyWithCredits } from "./buyWithCredits";
import { type CreditProduct, costOf } from "./costOf";
import { Purse } from "./Purse";

const refused = { success: false };

/** What the paywall itself sells. `module` drops what is stale after a purchase. */
function buyInPaywall(
  offer: Parameters<typeof openPaywall>[0],
  module: Pick<typeof CreditsModule, "handleSuccessfulBuy">,
): Promise<GenericBuyAttempt> {
  return Purse.once(`${offer.type} ${offer.productId}`, async () => {
    const success = await openPaywall(offer, () => module.handleSuccessfulBuy());
    return Object.assign(new GenericBuyAttempt(), { success, showedPaywall: true });
  });
}

const buyDaily = (
  trigger: string,
  productId: number,
  module: Pick<typeof CreditsModule, "handleSuccessfulBuy">,
) => buyInPaywall({ type: "GENERIC_PAYWALL_REQUEST_PRODUCT", trigger, productId }, module);

/**
 * Everything that members buy, from the question whether they may to the thanks. `trigger` names the
 * place where it began. An attempt without success has cost nothing.
 */
export class PurchaseController {
  /** In credits. */
  static async getCost(productId: CreditProduct, settings?: Settings | null): Promise<number> {
    return costOf(productId, settings ?? (await SettingsModule.get()));
  }

  // To be seen by more people. `isConfirmed`: the member has already agreed to the price.

  /** `peopleCount` have seen the boost that is running. */
  static buyBoost(trigger: string, isConfirmed = false, peopleCount = 0): Promise<BoostBuyAttempt> {
    return Purse.once("boost", (pay) =>
      buyPlacement(pay, isConfirmed, {
        productId: ProductId.BOOST,
        ruleId: RuleId.ID_PRODUCT_BOOST,
        trigger,
        newAttempt: () => new BoostBuyAttempt(),
        states: BoostBuyState,
        send: (confirm) => BoostModule.buy(trigger, confirm),
        onDelivered: () => BoostModule.handleSuccessfulBuy(),
        confirmDialog: (credits) =>
          peopleCount
            ? DialogFactory.createBoostExtendConfirmDialog(credits, peopleCount)
            : DialogFactory.createBoostConfirmDialog(credits),
        moderationDialog: DialogFactory.createBoostPhotoBeingModeratedDialog,
        successDialog: DialogFactory.createBoostSuccessDialog,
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
  ): Promise<SpotlightBuyAttempt> {
    return Purse.once("spotlight", (pay) =>
      buyPlacement(pay, isConfirmed, {
        productId: ProductId.SPOTLIGHT,
        ruleId: RuleId.ID_PRODUCT_SPOTLIGHT,
        trigger,
        newAttempt: () => new SpotlightBuyAttempt(),
        states: SpotlightBuyState,
        send: (confirm) => SpotlightModule.buy(trigger, confirm, announcement),
        onDelivered: () => SpotlightModule.handleSuccessfulBuy(),
        confirmDialog: DialogFactory.createSpotlightConfirmDialog,
        moderationDialog: DialogFactory.createSpotlightPhotoBeingModeratedDialog,
        successDialog: DialogFactory.createSpotlightSuccessDialog,
        buyDaily: async (attempt) => {
          attempt.dailySpotlightBuyAttempt =
            await PurchaseController.buyDailySpotlight("spotlightsuccess");
        },
      }),
    );
  }

  static buyFirstInSearch(trigger: string, isConfirmed = false): Promise<FirstInSearchBuyAttempt> {
    return Purse.once("first in search", (pay) =>
      buyPlacement(pay, isConfirmed, {
        productId: ProductId.FIRSTINSEARCH,
        ruleId: RuleId.ID_PRODUCT_FIRSTINSEARCH,
        trigger,
        newAttempt: () => new FirstInSearchBuyAttempt(),
        states: FirstInSearchBuyState,
        send: (confirm) => FirstInSearchModule.buy(trigger, confirm),
        onDelivered: () => FirstInSearchModule.handleSuccessfulBuy(),
        confirmDialog: DialogFactory.createFirstInSearchConfirmDialog,
        moderationDialog: DialogFactory.createFirstInSearchPhotoBeingModeratedDialog,
        successDialog: DialogFactory.createFirstInSearchSuccessDialog,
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
  ): Promise<PickMeBuyAttempt> {
    return Purse.once("pick me", (pay) =>
      buyPlacement(pay, isConfirmed, {
        productId: ProductId.PICKME,
        ruleId: RuleId.ID_PRODUCT_PICKME,
        trigger,
        newAttempt: () => new PickMeBuyAttempt(),
        states: PickMeBuyState,
        send: (confirm) => PickMeModule.buy(trigger, confirm),
        onDelivered: () => PickMeModule.handleSuccessfulBuy(),
        confirmDialog: (credits) => DialogFactory.createPickMeConfirmDialog(isExplore, credits),
        moderationDialog: DialogFactory.createPickMePhotoBeingModeratedDialog,
        successDialog: (upsell) => DialogFactory.createPickMeSuccessDialog(isExplore, upsell),
        buyDaily: async (attempt) => {
          attempt.dailyPickMeBuyAttempt = await PurchaseController.buyDailyPickMe("pickmesuccess");
        },
      }),
    );
  }

  // The same for every day, paid in the paywall

  static buyDailyBoost(trigger: string): Promise<GenericBuyAttempt> {
    return buyDaily(trigger, ProductId.BOOST, BoostModule);
  }

  static buyDailySpotlight(trigger: string): Promise<GenericBuyAttempt> {
    return buyDaily(trigger, ProductId.SPOTLIGHT, SpotlightModule);
  }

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
    return Purse.once("message bomb", (pay) => buyMessageBomb(pay, trigger, message, custom));
  }

  static buyPersonSuperLike(userId: number, trigger: string): Promise<SuperLikePersonBuyAttempt> {
    const { SUCCESS, NONE } = SuperLikeBuyState;
    return Purse.once(`super-like of ${userId}`, async (pay) => {
      if (!(await RuleEngine.enforceRule(userId, RuleId.ID_PRODUCT_SUPERLIKE))) {
        return Object.assign(new SuperLikePersonBuyAttempt(), refused, { state: String(NONE) });
      }
      return buyWithCredits(pay, {
        trigger,
        userId,
        send: async () =>
          (await SuperLikeModule.superLikePerson(userId, trigger)) ??
          new SuperLikePersonBuyAttempt(),
        onDelivered: () => SuperLikeModule.handleSuperLike(userId),
        attemptFor: async ({ success, showedPaywall, refusal }) => {
          // Without credits it has become a like at least.
          const like = await afterPurchase(() => SuperLikePersonBuyAttempt.fromJson(refusal));
          if (!success && like?.hasLiked) {
            await noteDecision(userId, "LIKE", like.relation);
          }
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
    return Purse.once(`super-like of photo ${photoId}`, async (pay) => {
      if (!(await RuleEngine.enforceRule(userId, RuleId.ID_PRODUCT_SUPERLIKE_PHOTO))) {
        return Object.assign(new SuperLikePhotoBuyAttempt(), refused);
      }
      return buyWithCredits(pay, {
        trigger,
        userId,
        send: async () =>
          (await SuperLikeModule.superLikePhoto(userId, photoId, trigger)) ??
          new SuperLikePhotoBuyAttempt(),
        onDelivered: () => SuperLikeModule.handlePhotoSuperLike(userId),
        attemptFor: ({ success, showedPaywall }) =>
          Object.assign(new SuperLikePhotoBuyAttempt(), { success, showedPaywall }),
      });
    });
  }

  /** `insteadOf`: the gifts that the member was told had failed, and for which they send this one. */
  static buyGifts(
    receiverId: number,
    giftId: number,
    message: string,
    insteadOf: readonly number[] = [],
  ): Promise<boolean> {
    const nameOf = (id: number) => `gift ${id} for ${receiverId}`;
    return Purse.once(
      nameOf(giftId),
      (pay) =>
        buyWithCredits(pay, {
          trigger: "gifts",
          userId: receiverId,
          send: () => GiftsModule.buyGift(receiverId, giftId, message),
          onDelivered: () => GiftsModule.handleSuccessfulBuy(),
          attemptFor: ({ success }) => success,
        }),
      insteadOf.map(nameOf),
    );
  }

  static purchaseStickerPack(packId: number): Promise<boolean> {
    return Purse.once(`stickers ${packId}`, async (pay) => {
      if (!(await RuleEngine.enforceRuleSelf(RuleId.ID_PRODUCT_STICKERS))) {
        return false;
      }
      return buyWithCredits(pay, {
        trigger: "stickers",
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
    return Purse.once(`highlight of ${messageId}`, (pay) =>
      buyWithCredits(pay, {
        trigger,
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

  static buyTokens(trigger: string, otherUserId: number | null = null): Promise<GenericBuyAttempt> {
    return buyInPaywall(
      { type: "GENERIC_PAYWALL_REQUEST_TOKENS", trigger, otherUserId },
      TokensModule,
    );
  }

  /** The rule tells which membership is sold, and how; `userId` when it concerns another member. */
  static buyPremium(ruleId: string, userId?: number): Promise<GenericBuyAttempt> {
    return Purse.once(`premium ${ruleId}`, async () => {
      // Without the rules everything counts as free, and nothing would be sold as bought.
      const canAsk = (await RuleModule.getRuleFile()) !== null;
      if (!canAsk) {
        PopupFactory.createToastPopup(Translation.get("paywall.dialog_error_title")).show();
      }
      const success =
        canAsk &&
        Boolean(
          await (userId === undefined
            ? RuleEngine.enforceRuleSelf(ruleId)
            : RuleEngine.enforceRule(userId, ruleId)),
        );
      if (success) {
        // Free for who has premium already: settings that don't know of it would go on selling it.
        await PremiumModule.handleSuccessfulBuy();
      }
      return Object.assign(new GenericBuyAttempt(), { success, showedPaywall: true });
    });
  }

  /** Browsing without being seen: as told, else the other way round. */
  static toggleAnonymous(isWanted?: boolean): Promise<GenericBuyAttempt> {
    return Purse.once("anonymous browsing", async () => {
      const attempt = new GenericBuyAttempt();
      attempt.success = false;
      if (await RuleEngine.enforceRuleSelf(RuleId.ID_BROWSE_ANONYMOUSLY)) {
        const settings = await Session.during(() => SettingsModule.get());
        if (settings) {
          const answer = await SettingsModule.setAnonymous(isWanted ?? !settings.browseanonymously);
          attempt.success = answer?.success === true;
        }
      }
      return attempt;
    });
  }
}
