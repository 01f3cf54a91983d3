import { ok } from "../answers/results";
import { type Methods, method } from "../api/method";

/**
 * Reports of what a member did. Nothing depends on them, but tests can read them through the test
 * control.
 */
const dialogReport = method({ userId: "text", partner: "number", status: "number" }, () => ok);

export const logMethods: Methods = {
  "Promo.logAction": method({ action: "text", promoCode: "text?" }, () => ok),

  "Promo.dismiss": method({ promoId: "text", promoVersion: "text?" }, ({ world, me, params }) => {
    world.promotions.dismiss(me, params.promoId);
    return ok;
  }),

  "log.logXSellFeedback": dialogReport,
  "log.logXSellWOM": dialogReport,
  "log.logSunsetModal": dialogReport,
  "log.logSunsetCountdownModal": method({ userId: "text" }, () => ok),
  "log.logWomSeen": method(
    { userId: "text", toUserId: "text", partner: "number", campaign: "number" },
    () => ok,
  ),
};
