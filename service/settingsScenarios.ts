/*
 * Defines one account with premium, two daily products and two payment methods, its end times all
 * counted from a single reading of the world's clock.
 */
import { type Scenario, scenario } from "./scenario";
import { testCard } from "./world/Orders";
import { productIds } from "./world/Shop";

const DAY_SECONDS = 86_400;

/** An account for what the settings show only to some members. */
export const settingsScenarios: Scenario[] = [
  scenario(
    "subscriber",
    "pays for premium through the App Store, and for daily products by PayPal",
    {
      begin: (me, world) => {
        const now = world.clock.now();
        me.premiumUntil = now + 20 * DAY_SECONDS;
        me.isPremiumRenewed = true;
        // One product renews and the other doesn't, so both states stand side by side. They end 12
        // and 3 days after `now`, both before premium does.
        me.dailyProducts = [
          { productId: productIds.boost, until: now + 12 * DAY_SECONDS, isRenewed: true },
          { productId: productIds.spotlight, until: now + 3 * DAY_SECONDS, isRenewed: false },
        ];
        me.paymentMethods = [{ type: "paypal" }, testCard];
        me.settingsOfScenario = {
          diamondSubscriptionDetails: {
            provider: "IOS",
            packageDescription: "month",
            price: "9.99",
            currencyCode: "EUR",
          },
        };
      },
    },
  ),
];
