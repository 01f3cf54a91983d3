/** Something that can be bought for money. The ids are those in the store. */
export interface Offer {
  id: string;
  title: string;
  euros: number;
  credits: number;
  premiumDays: number;
  vipDays: number;
  tokens: number;
  isSubscription: boolean;
}

const offer = (id: string, title: string, euros: number, gives: Partial<Offer>): Offer => ({
  id,
  title,
  euros,
  credits: 0,
  premiumDays: 0,
  vipDays: 0,
  tokens: 0,
  isSubscription: false,
  ...gives,
});

/** Starts one of the products that make a member more visible, every day for a month. */
export const dailyOffer = offer("daily_product", "Every day for a month", 9.99, {
  isSubscription: true,
});

/** The app names an offer by its place in this list, so new ones come last. */
export const offers: readonly Offer[] = [
  offer("credits_100", "100 credits", 1.99, { credits: 100 }),
  offer("credits_550", "550 credits", 8.99, { credits: 550 }),
  offer("credits_1200", "1,200 credits", 16.99, { credits: 1200 }),
  offer("tokens_500", "500 live tokens", 4.99, { tokens: 500 }),
  offer("premium_month", "Premium, 1 month", 14.99, { premiumDays: 30, isSubscription: true }),
  offer("premium_year", "Premium, 1 year", 89.99, { premiumDays: 365, isSubscription: true }),
  offer("vip_month", "VIP, 1 month", 24.99, { vipDays: 30, isSubscription: true }),
  dailyOffer,
  offer("premium_quarter", "Premium, 3 months", 34.99, { premiumDays: 91, isSubscription: true }),
  offer("vip_quarter", "VIP, 3 months", 59.99, { vipDays: 91, isSubscription: true }),
  offer("tokens_1500", "1,500 live tokens", 12.99, { tokens: 1500 }),
];

export const inEuros = (euros: number): string => `€\u00a0${euros.toFixed(2)}`;

const units = ["credits", "tokens", "premiumDays", "vipDays"] as const;

/** What the offer sells; undefined for a product of every day. */
export const unitOf = (offer: Offer) => units.find((unit) => offer[unit] > 0);

/** How much there is of it, to compare the offer with others of its kind. */
export function amountOf(offer: Offer): number {
  const unit = unitOf(offer);
  return unit ? offer[unit] : 1;
}
