import { BasePurchaseModule } from "./BasePurchaseModule";

// These are bought in the paywall; only what follows a purchase happens here.

export class PremiumModule extends BasePurchaseModule {}

/** They pay for all other products. */
export class CreditsModule extends BasePurchaseModule {}

/** They pay for gifts in live streams. */
export class TokensModule extends BasePurchaseModule {}
