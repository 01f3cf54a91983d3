import { BasePurchaseModule } from "./BasePurchaseModule";
import { StickersCache } from "./cache/StickersCache";

// The paywall sells these products. The modules only do what follows a purchase.

export class PremiumModule extends BasePurchaseModule {
  /** Premium includes some packs of stickers. */
  static async handleSuccessfulBuy(): Promise<void> {
    await StickersCache.packs.delete();
    await super.handleSuccessfulBuy();
  }
}

/** Credits pay for all other products. */
export class CreditsModule extends BasePurchaseModule {}

/** Tokens pay for gifts in live streams. */
export class TokensModule extends BasePurchaseModule {}
