import type { ScreenOptions } from "../../core/ScreenOptions";
import { GenericPaywallRequestType } from "../../model/payments";

const DARK_ON_LIGHT: readonly unknown[] = [
  GenericPaywallRequestType.GENERIC_PAYWALL_REQUEST_CREDITS,
  GenericPaywallRequestType.GENERIC_PAYWALL_REQUEST_PRODUCT,
];

/** Of the paywall, and of the page about what it sells. */
export const paywallOptions: ScreenOptions = {
  statusBar: ({ type }) => ({
    style: DARK_ON_LIGHT.includes(type) ? "dark-content" : "light-content",
  }),
};
