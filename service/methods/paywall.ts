/*
 * Shows what can be bought, opens orders for it and settles payments. The client only ever sends
 * back the id of a price, so the ids made for the price lists must lead createOrder to the same
 * offer again. Small ids are places in the list of offers, and ids above DAILY_PRICES stand for
 * the daily offer combined with a product. An opened order gets an id, which returns with the
 * receipt when the payment is verified.
 */
import { type Methods, method } from "../api/method";
import { dailyOffer, inEuros, type Offer, offers } from "../catalogue/offers";
import { kindOfProduct, type PaywallKind, paywalls } from "../catalogue/paywalls";
import type * as Records from "../records";
import type { Account } from "../world/members";
import { productIds } from "../world/Shop";
import type { World } from "../world/World";

/** The id of the price for a product every day: this number plus the product's id. */
const DAILY_PRICES = 1000;

/**
 * Each perk is spread last, so a perk that has a type or a color of its own would keep it.
 */
const carousel = (kind: PaywallKind): Records.PaywallCarousel[] => {
  const { color, perks } = paywalls[kind];
  return perks.map((perk) => ({ type: kind, color, ...perk }));
};

/**
 * Amounts go out as text: 9.5 euros gives the price "9.50". Topping up is offered only where the
 * offer brings credits.
 */
const pricepoint = (offer: Offer, pricepointId: number): Records.Pricepoint => ({
  pricepointId: String(pricepointId),
  serviceid: offer.id,
  packageDescription: offer.title,
  credits: String(offer.credits),
  freeCredits: "0",
  price: offer.euros.toFixed(2),
  currencyCode: "EUR",
  priceString: inEuros(offer.euros),
  priceStringTotal: inEuros(offer.euros),
  saving: 0,
  popular: false,
  supportsTopup: offer.credits > 0,
});

const prices = (me: Account, pricepoints: Records.Pricepoint[]) => ({
  store: { hasAlias: me.paymentMethods.length > 0, topupCap: 50, pricepoints },
});

/**
 * The id is the place in the full list of offers, counted from 1, not the place among those shown.
 * If the fourth offer is the first with credits, its id is still 4. Numbering after the filter
 * would make createOrder open another offer.
 */
const pricesOf = (isSold: (offer: Offer) => boolean) =>
  method({}, ({ me }) =>
    prices(
      me,
      offers.flatMap((each, index) => (isSold(each) ? pricepoint(each, index + 1) : [])),
    ),
  );

/** Opens an order for a price, as long as it is one of those that are sold this way. */
function createOrder(
  world: World,
  me: Account,
  pricepointId: number,
  isSold: (offer: Offer) => boolean,
  productId = 0,
  itemId = "",
): Records.PaymentCreateOrderResponse {
  // 1007 means the daily offer for product 7, while 3 means offers[2]. The bound itself isn't
  // daily, so product ids must start at 1, and the list of offers must stay within 1000 entries.
  const isDaily = pricepointId > DAILY_PRICES;
  const offer = isDaily ? dailyOffer : offers[pricepointId - 1];
  // An id outside the list, such as 0, finds no offer. One of another sort, such as a price for
  // credits in an order for premium, fails isSold. Both get a plain failure, and no order is
  // opened.
  if (!offer || !isSold(offer)) {
    return { success: false };
  }
  // For a daily price the product comes out of the price's id and replaces the one passed in: 1007
  // gives 7 whatever productId says.
  const wish = { offer, productId: isDaily ? pricepointId - DAILY_PRICES : productId, itemId };
  return { success: true, orderid: world.orders.open(me, wish).id };
}

const isPremium = ({ premiumDays }: Offer) => premiumDays > 0;
const isCredits = ({ credits }: Offer) => credits > 0;
const isTokens = ({ tokens }: Offer) => tokens > 0;

export const paywallMethods: Methods = {
  "paywall.getUnlimitedCarousel": method({ trigger: "text?", userid: "text?" }, () =>
    carousel("premium"),
  ),
  "paywall.getCreditsCarousel": method({ productid: "number?" }, () => carousel("credits")),
  "paywall.getProductCarousel": method({ productid: "number?" }, ({ params }) =>
    carousel(kindOfProduct(params.productid ?? 0)),
  ),
  "paywall.getTokenCarousel": method({}, () => carousel("tokens")),

  "payment.getDiamondPricepoints": pricesOf(isPremium),
  "payment.getCreditPricepoints": pricesOf(isCredits),
  "payment.getTokenPricepoints": pricesOf(isTokens),
  "payment.getProductPricepoints": method({ productId: "number" }, ({ me, params }) =>
    prices(me, [pricepoint(dailyOffer, DAILY_PRICES + params.productId)]),
  ),

  "payment.createDiamondOrder": method(
    { pricepointid: "number", trigger: "text?", promoId: "number?", promoCode: "text?" },
    ({ world, me, params }) => createOrder(world, me, params.pricepointid, isPremium),
  ),
  "payment.createCreditsOrder": method(
    {
      pricepointid: "number",
      trigger: "text?",
      productid: "number?",
      itemid: "number?",
      promoId: "number?",
      promoCode: "text?",
      liveMeOrderId: "text?",
    },
    ({ world, me, params }) => {
      const { pricepointid, productid, itemid } = params;
      // Credits and tokens are ordered through the same call, so both sorts of offers count as
      // sold here.
      const isSold = (offer: Offer) => isCredits(offer) || isTokens(offer);
      // An item id of 0 counts as no item, just like a missing one.
      const item = itemid ? String(itemid) : "";
      return createOrder(world, me, pricepointid, isSold, productid ?? 0, item);
    },
  ),
  "payment.createProductOrder": method(
    { pricepointid: "number", trigger: "text?" },
    ({ world, me, params }) =>
      createOrder(world, me, params.pricepointid, (offer) => offer === dailyOffer),
  ),

  "payment.verifyIosPayment": method(
    {
      receipt: "text",
      orderId: "text",
      transactionId: "text",
      trigger: "text?",
      productId: "number?",
      itemId: "number?",
    },
    ({ world, me, deviceId, params }): Records.VerifyIosPaymentResponse => {
      const { receipt, orderId, transactionId } = params;
      // Without a receipt or a transaction there is nothing to settle, so the orders aren't asked
      // at all.
      if (receipt === "" || transactionId === "") {
        return { success: false, errorId: 1 };
      }
      const purchase = { payload: orderId, payment: transactionId, receipt };
      const outcome = world.orders.settle(me, deviceId, purchase);
      if (outcome === "booked") {
        return { success: true };
      }
      // A payment that is already known gets an error of its own, 2. The other failures share 1
      // with the missing receipt above.
      return { success: false, errorId: outcome === "known" ? 2 : 1 };
    },
  ),

  "payment.getTokenAmount": method(
    {},
    ({ me }): Records.TokenResponse => ({
      tokens: me.tokens,
      success: true,
    }),
  ),

  /** The offer that follows right after another purchase. */
  "payment.getAddon": method({ orderId: "text?" }, () => ({
    success: true,
    addon: {
      bgColor: "ffffff",
      titleCopy: "One more thing",
      titleColor: "2b2b36",
      bodyColor: "6a6a7a",
      buttonCopy: "Yes, please",
      buttonColor: "7b4dff",
      buttonCopyColor: "ffffff",
      cancelCopy: "No, thanks",
      cancelColor: "6a6a7a",
      productType: "boost",
      pricepoint: [
        {
          pricepointId: DAILY_PRICES + productIds.boost,
          serviceid: dailyOffer.id,
          packageType: "boost",
          price: inEuros(dailyOffer.euros),
          titleCopy: "A boost every day",
          bodyCopy: `Be seen for fifteen minutes each day, a whole month long, for ${inEuros(dailyOffer.euros)}.`,
        },
      ],
    },
  })),
};
