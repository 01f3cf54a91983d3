/*
 * Turns a story's offer and the member's action into one event for the statistics. The partner and
 * the kind of card make the topic, the action makes the value, and a failed sending is only
 * logged.
 */
import { ExploreController } from "../../controllers";
import { Utils } from "../../core/Utils";
import type { Story } from "../../model/stories";

const NAMES = {
  DESTINATION_NONE: "unknown",
  DESTINATION_QEL: "qel",
  DESTINATION_ORNU: "ornu",
  DESTINATION_YVRA: "yvra",
};

/** Tells the statistics what the member did with an offer of a sibling service. */
export async function trackXSell(
  { xSell, ornuXsell }: Story,
  action: "view" | "skip" | "accept",
): Promise<void> {
  const name = NAMES[Utils.toXSellEnum(xSell?.xSellPartner)];
  const isConsent = xSell?.womConsentCard === true && action !== "view";
  const isOrnuView = ornuXsell !== null && action === "view";
  if (!xSell && !isOrnuView) {
    return;
  }
  // A consent card counts as womconsent once it is skipped or accepted; its mere view goes out as,
  // say, qel-xsell.
  const topic = isOrnuView ? "ornu-xsell" : `${name}-${isConsent ? "womconsent" : "xsell"}`;
  const value = isOrnuView ? ornuXsell.gameIndex : action === "view" ? undefined : 0;
  try {
    await ExploreController.trackEvent(topic, action, "migration", "explore", value);
  } catch (error) {
    console.error("Could not tell the statistics of an advert", error);
  }
}
