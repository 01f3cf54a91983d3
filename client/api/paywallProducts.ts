import { BasePurchaseModule } from "./BasePurchaseModule";
import { StickersCache } from "./cache/StickersCache";

// These are bought in the paywall; only what follows a purchase happens here.

export class PremiumModule extends BasePurchaseModule {
  /** Some packs of stickers come with it. */
  static async handleSuccessfulBuy(): Promise<void> {
    await StickersCache.packs.delete();
    await super.handleSuccessfulBuy();
  }
}

/** They pay for all other products. */
export class CreditsModule extends BasePurchaseModule {}

/** They pay for gifts in live streams. */
export class TokensModule extends BasePurchaseModule {}
