/*
 * Finds the colours and the title for what a paywall sells. Most kinds are looked up by their
 * type, single products by their product id, in two tables that are filled once when the module
 * loads. The titles in them are keys and not texts, so the tables don't depend on the language.
 */
import { ProductId } from "../../core/ProductId";
import type { GenericPaywallRequestType } from "../../model/payments";
import DefaultStyle from "../../ui/theme";

const { color, mixin } = DefaultStyle;

/** What a paywall sells. */
export interface PaywallKind {
  readonly type?: GenericPaywallRequestType | null;
  readonly productId?: number | null;
}

interface PaywallLook {
  readonly background?: string;
  readonly border?: string;
  /** The colour of the title and the icons. */
  readonly tint?: string;
  /** The title's key in the catalogues. */
  readonly title: string | null;
}

/**
 * The border takes the background's colour, so it doesn't stand out. The title is only the end of
 * a key: "vip" becomes "paywall.title_vip".
 */
const inColor = (background: string, title: string, tint = color.white): PaywallLook => ({
  background,
  border: background,
  tint,
  title: `paywall.title_${title}`,
});

/**
 * Stands in both tables, because VIP can be asked for by its own type or as a product.
 */
const VIP = inColor(color.premiumVipColor, "vip", color.premiumVipTextColor);

/**
 * The product type has no entry here, since its look depends on the product id.
 */
const LOOKS: { readonly [Type in GenericPaywallRequestType]?: PaywallLook } = {
  GENERIC_PAYWALL_REQUEST_PREMIUM: inColor(color.premiumColor, "premium"),
  GENERIC_PAYWALL_REQUEST_CREDITS: {
    background: color.backgroundColorDark,
    border: mixin.color(color.black, 0.12),
    tint: mixin.color(color.black, 0.87),
    title: "paywall.title_credits",
  },
  GENERIC_PAYWALL_REQUEST_TOKENS: inColor(color.tokenColor, "live_tokens"),
  GENERIC_PAYWALL_REQUEST_VIP: VIP,
};

const PRODUCT_LOOKS: { readonly [productId: number]: PaywallLook } = {
  [ProductId.BOOST]: inColor(color.boostColor, "product_boost"),
  [ProductId.PICKME]: inColor(color.pickmeColor, "product_discover"),
  [ProductId.FIRSTINSEARCH]: inColor(color.fisColor, "product_fis"),
  [ProductId.SPOTLIGHT]: inColor(color.spotlightColor, "product_spotlight"),
  [ProductId.VIP]: VIP,
};

/** The colours and the title for what is sold. An unknown product has neither. */
export function paywallLook({ type, productId }: PaywallKind): PaywallLook {
  // A missing product id is looked up as 0, and a missing type gives no look at all.
  const look =
    type === "GENERIC_PAYWALL_REQUEST_PRODUCT"
      ? PRODUCT_LOOKS[productId ?? 0]
      : type && LOOKS[type];
  return look || { title: null };
}
