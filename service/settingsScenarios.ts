import { type Scenario, scenario } from "./scenario";
import { testCard } from "./world/Orders";
import { productIds } from "./world/Shop";

const DAY_SECONDS = 86_400;

/** What the settings can show beside an ordinary account's. */
export const settingsScenarios: Scenario[] = [
  scenario(
    "subscriber",
    "pays for premium through the App Store, and for daily products by PayPal",
    {
      begin: (me, world) => {
        const now = world.clock.now();
        me.premiumUntil = now + 20 * DAY_SECONDS;
        me.isPremiumRenewed = true;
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
