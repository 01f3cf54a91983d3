/*
 * Works out the title and the status bar of a page from the parameters that it was opened with.
 */
import type { ScreenOptions } from "../../core/ScreenOptions";
import { Translation } from "../../core/texts/Translation";
import { GenericPaywallRequestType } from "../../model/payments";
import type { AddonData } from "../../model/products";
import { type PaywallKind, paywallLook } from "./paywallLook";

/**
 * Holds `unknown` values so that `includes` also accepts a missing type, which then gets light
 * content.
 */
const DARK_ON_LIGHT: readonly unknown[] = [
  GenericPaywallRequestType.GENERIC_PAYWALL_REQUEST_CREDITS,
  GenericPaywallRequestType.GENERIC_PAYWALL_REQUEST_PRODUCT,
];

/** For the paywall, and for the page about what it sells. */
export const paywallOptions: ScreenOptions = {
  // A kind without a look, such as an unknown product, is titled like premium.
  title: (kind: PaywallKind) => Translation.get(paywallLook(kind).title ?? "paywall.title_premium"),
  statusBar: ({ type }) => ({
    style: DARK_ON_LIGHT.includes(type) ? "dark-content" : "light-content",
  }),
};

export const addonOptions: ScreenOptions = {
  title: ({ addon }: { readonly addon?: AddonData }) => addon?.titleCopy ?? "",
};
