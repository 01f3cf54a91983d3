import { enumeration } from "./BaseEnum";
import { record } from "./BaseModel";
import { untyped, type ValueOf } from "./fieldTypes";

// Offers of the sibling services.

/** The server names the partners by number: 0 none, 1 Qel, 2 Ornu, 3 Yvra. */
export const XSellDestination = enumeration("XSellDestination", [
  "DESTINATION_NONE",
  "DESTINATION_QEL",
  "DESTINATION_ORNU",
  "DESTINATION_YVRA",
]);
export type XSellDestination = ValueOf<typeof XSellDestination>;

/** The ring around the avatar of a member who also uses a sibling service. */
export class XSellFrame extends record("XSellFrame", () => ({
  enabled: Boolean,
  /** Number of the partner. */
  id: Number,
  name: String,
  /** Addresses: `staticImage`, and `rgb`, `alpha` and `stacked` for the moving ring. */
  assets: untyped<Record<string, unknown>>(),
  url: String,
})) {}

/** A card among the stories. */
export class XSell extends record("XSell", () => ({
  xSellPartner: Number,
  xSellDesignVariation: Number,
  xSellUrl: String,
  /** Asks for consent instead of advertising. */
  womConsentCard: Boolean,
  /** As `assets` of `XSellFrame`. */
  womConsentAssets: untyped<Record<string, unknown>>(),
  showCountdownCard: Boolean,
})) {}

export class OrnuXSell extends record("OrnuXSell", () => ({
  hasGivenConsent: Boolean,
  gameIndex: Number,
  withCards: Boolean,
})) {}

export class QelXSell extends record("QelXSell", () => ({
  gameIndex: Number,
  withCards: Boolean,
})) {}
