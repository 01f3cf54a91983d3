import type { GenericPaywallRequestType } from "../../model/payments";
import type { PaywallKind } from "./paywallLook";

/** The names that the service's web pages have for what they sell. */
const NAMES: { readonly [Type in GenericPaywallRequestType]: string } = {
  GENERIC_PAYWALL_REQUEST_PREMIUM: "PREMIUM",
  GENERIC_PAYWALL_REQUEST_CREDITS: "CREDITS",
  GENERIC_PAYWALL_REQUEST_TOKENS: "CREDITS",
  GENERIC_PAYWALL_REQUEST_PRODUCT: "PRODUCT",
  GENERIC_PAYWALL_REQUEST_VIP: "PRODUCT",
};
const TOKENS_TYPE = 2;

type Value = string | number | null | undefined;

/** What the web page that sells has to know. */
export interface PaywallOffer extends PaywallKind {
  /** Where the paywall was opened from. */
  readonly trigger?: string | null;
  readonly otherUserId?: Value;
  readonly itemId?: Value;
  /** An order that the live partner waits for. */
  readonly liveMeOrderId?: string | null;
  readonly isFullScreen: boolean;
}

/** Adds values to an address that has a query already. Empty values and zeros are left out. */
const withValues = (base: string, values: { readonly [name: string]: Value }): string =>
  Object.entries(values).reduce(
    (address, [name, value]) =>
      value && value !== "0" ? `${address}&${name}=${encodeURIComponent(value)}` : address,
    base,
  );

/** The address of the web page that sells. */
export function paywallAddress(base: string, offer: PaywallOffer, language: string): string {
  return withValues(base, {
    ...kindValues(offer),
    liveorderid: offer.liveMeOrderId,
    isinappfullscreen: offer.isFullScreen ? 1 : null,
    lng: language,
  });
}

/** The address of the web page about what members get for their money. */
export function perksAddress(base: string, offer: PaywallOffer, language: string): string {
  return withValues(base, { ...kindValues(offer), lng: language });
}

function kindValues({ type, trigger, otherUserId, itemId, productId }: PaywallOffer) {
  return {
    type: type && NAMES[type],
    typeid: type === "GENERIC_PAYWALL_REQUEST_TOKENS" ? TOKENS_TYPE : null,
    trigger,
    otheruser: otherUserId,
    itemid: itemId,
    productid: productId,
  };
}
