// The page that sells. The app shows it in a frame; `talkScript` below is how the two talk.

import { avatarUrl } from "../answers/photos";
import { isMap } from "../api/parameters";
import { amountOf, inEuros, type Offer, offers, unitOf } from "../catalogue/offers";
import {
  type Paywall,
  type PaywallKind,
  paywallKind,
  paywalls,
  paywallTitle,
} from "../catalogue/paywalls";
import type { Account } from "../world/members";
import { testCard } from "../world/Orders";
import type { World } from "../world/World";
import { htmlPage } from "./htmlPage";
import { escapeHtml, scriptJson, wholeNumber } from "./http";

/**
 * Turns an offer's days into months: 90 days count as 3.
 */
const MONTH_DAYS = 30;
/**
 * Holds for each try, not for all of them. With three tries and a second between them, a step
 * gives up after 47 seconds at the latest.
 */
const ANSWER_LIMIT_MS = 15_000;

/** The other paywalls sell a product that starts anew every day for a month. */
const soldUnits: Partial<Record<PaywallKind, ReturnType<typeof unitOf>>> = {
  premium: "premiumDays",
  vip: "vipDays",
  credits: "credits",
  tokens: "tokens",
};

/**
 * Gives the offers of one paywall, smallest amount first, which `paywallPage` relies on. A kind
 * that `soldUnits` leaves out gets the offers for which `unitOf` gives undefined as well. If 300
 * credits are missing, the pack of 100 drops out and those of 550 and 1,200 stay. Filtering makes
 * a new list, so sorting doesn't reorder the shared catalogue.
 */
function offersOf(kind: PaywallKind, missingCredits: number): Offer[] {
  return (
    offers
      .filter((offer) => unitOf(offer) === soldUnits[kind])
      // A smaller pack would leave the member without what was paid for.
      .filter((offer) => kind !== "credits" || offer.credits >= missingCredits)
      .sort((a, b) => amountOf(a) - amountOf(b))
  );
}

/**
 * Path data for a box of 24 by 24, which `iconView` sets. The perks in the catalogue refer to
 * these names.
 */
const icons: Record<string, string> = {
  likes: "M12 20s-8-4.7-8-10.3a4.3 4.3 0 0 1 8-2 4.3 4.3 0 0 1 8 2C20 15.3 12 20 12 20z",
  chat: "M4 5h16v11h-9l-5 4v-4H4z",
  read: "M2 13l4 4 9-10M11 16l1 1 9-10",
  hidden: "M3 12s3-6 9-6 9 6 9 6-3 6-9 6-9-6-9-6zM5 19L19 5",
  star: "M12 3.5l2.6 5.5 6 .8-4.4 4.2 1.1 6-5.3-2.9L6.7 20l1.1-6-4.4-4.2 6-.8z",
  search: "M10.5 4a6.5 6.5 0 1 1 0 13 6.5 6.5 0 0 1 0-13zM15.5 15.5L21 21",
  boost: "M13 2.5L5 14h6l-1 7.5L18.5 10H12z",
  gift: "M5 11h14v9H5zM3.5 7.5h17V11h-17zM12 7.5V20M12 7.5C10 3 6 4 7.5 7.5M12 7.5C14 3 18 4 16.5 7.5",
  again: "M19.5 12a7.5 7.5 0 1 1-2.2-5.3M19.5 3.5v4h-4",
};

/**
 * An unknown name draws an empty path, so the perk keeps its place and its text. Screen readers
 * skip the icon, as the title beside it says enough.
 */
const iconView = (name: string) =>
  `<svg viewBox="0 0 24 24" aria-hidden="true"><path d="${icons[name] ?? ""}"/></svg>`;

/**
 * Shared by all pages here. The rules for low screens and for the form are kept apart in
 * `paywallStyle`, because the page of perks would lose its whole content if its list were hidden.
 */
const style = `main{flex:1;padding:24px 20px 12px}.face{display:block;width:88px;height:88px;margin:0 auto 16px;border-radius:44px;object-fit:cover}
ul{margin:0 0 24px;padding:0;list-style:none}li{display:flex;gap:14px;margin:0 0 14px}li b{display:block;font-weight:500}li div{font-size:14px;color:#616161}li b{font-size:16px;color:#212121}
svg{flex:none;width:40px;height:40px;padding:9px;border-radius:20px;fill:none;stroke:var(--ink);stroke-width:2;stroke-linecap:round;stroke-linejoin:round;background:var(--color)}`;

// A low screen leaves out the list of perks, so that nobody has to scroll to the offers. On a phone
// that lies on its side, the button doesn't stay at the edge but follows the offers.
const paywallStyle = `@media(max-height:680px){ul{display:none}}@media(min-height:440px){footer{position:sticky;bottom:0}}main>p{margin:0;text-align:center;text-wrap:balance}fieldset{margin:0;padding:0;border:0}label{display:flex;align-items:center;gap:12px;min-height:64px;margin:0 0 10px;padding:10px 16px;border:2px solid #e0e0e0;border-radius:14px;cursor:pointer}
label:has(:checked){border-color:var(--color);background:color-mix(in srgb,var(--color) 8%,#fff)}label:has(:focus-visible){outline:2px solid #0983e1;outline-offset:2px}
input{flex:none;width:20px;height:20px;margin:0;accent-color:var(--color)}label span{flex:1;font-weight:500}small{display:block;font-size:13px;font-weight:400;color:#616161}
label strong{font-weight:700;text-align:right;white-space:nowrap}em{display:block;font-style:normal;font-size:12px;font-weight:500;color:#2e7d32}
footer{padding:8px 20px 12px;text-align:center;background:#fff}button{width:100%;min-height:48px;border:0;border-radius:24px;background:none;color:#616161;font:inherit;font-weight:500;cursor:pointer}
#buy{background:var(--color);color:var(--ink);font-size:17px}button:active{opacity:.8}button:disabled{opacity:.5;cursor:default}footer p{margin:8px 0 0;font-size:13px;color:#616161}#note{margin:0 0 8px;color:#c62828}#note:empty{display:none}`;

// What the page and the app tell each other.
const talkScript = `
const phone = window.ReactNativeWebView;
const tell = (message) => {
  const text = JSON.stringify(message);
  if (phone) phone.postMessage(text);
  else parent.postMessage(text, paywall.app);
};
// Until the service hears that a page knows of the payment, the next page tells of it and sells
// nothing.
const tellPaid = (orderId) => {
  navigator.sendBeacon("paywall/heard", JSON.stringify({ key: paywall.key, orderid: orderId }));
  tell({ action: "purchase", status: 4, orderId, orderType: paywall.kind, productId: paywall.productId });
};
const close = () => tell({ action: "close" });
`;

// On a phone the page asks the app to buy in the store, and the app answers by calling `onBought`
// in the page. A browser has no store: there the stored card pays.
const sellScript = `
// Asks again after a lost answer, or a payment would stay unbooked; no step does anything twice.
// Without a limit, an answer that never comes would keep the page waiting for minutes.
const ask = async (step, values, triesLeft = 3) => {
  const wait = new AbortController();
  const limit = setTimeout(() => wait.abort(), ${ANSWER_LIMIT_MS});
  try {
    const body = JSON.stringify({ ...values, key: paywall.key });
    const answer = await fetch("paywall/" + step, { method: "POST", body, signal: wait.signal });
    return await answer.json();
  } catch (error) {
    if (triesLeft === 1) throw error;
    await new Promise((resolve) => setTimeout(resolve, 1000));
    return ask(step, values, triesLeft - 1);
  } finally {
    clearTimeout(limit);
  }
};
// Tried again after a lost answer, the same order is paid once.
let orders = {};
const form = document.querySelector("form");
const note = document.getElementById("note");
const chosen = () => paywall.offers.find(({ id }) => id === form.offer.value);
const end = (text) => {
  for (const part of form.elements) part.disabled = false;
  note.textContent = text;
};
const notPaid = () => end("The purchase did not go through. You have not been charged.");
const finish = (orderId) => {
  orders = {};
  tellPaid(orderId);
  close();
};
const showPrice = () => {
  document.getElementById("buy").textContent = (phone ? "Continue for " : "Pay ") + chosen().price;
};
form.onchange = showPrice;
form.onsubmit = async (event) => {
  event.preventDefault();
  const offer = chosen();
  for (const part of form.elements) part.disabled = true;
  note.textContent = "";
  try {
    if (orders[offer.id]?.proof) return book(orders[offer.id]);
    const { productId, itemId } = paywall;
    const { orderid, isPaid } = orders[offer.id] || (await ask("order", { offer: offer.id, productId, itemId }));
    // Another offer was paid, and its answer got lost: the page says so when it is loaded anew.
    if (isPaid) return location.reload();
    if (!orderid) return notPaid();
    // The card pays for the newest order only.
    if (!phone) orders = {};
    orders[offer.id] = { orderid };
    if (phone) {
      const type = offer.isSubscription ? "subscription" : "consumable";
      tell({ action: "buy", orderid, type, serviceid: offer.id, callback: "onBought" });
    } else if ((await ask("pay", { orderid })).success) finish(orderid);
    else {
      delete orders[offer.id];
      notPaid();
    }
  } catch {
    end("There is no connection. Please try again.");
  }
};
// Whoever has paid and got nothing presses again: then the same payment is told of, and no other is
// made.
const book = async (order) => {
  const { success } = await ask("book", order.proof).catch(() => ({}));
  if (success) finish(order.orderid);
  else if (success === false) end("Your payment has arrived. What you bought will be here in a few minutes.");
  else end("You have paid, but there is no connection. Please press again: you will not pay twice.");
};
window.onBought = (isPaid, orderid, purchaseToken, signature, receipt, transaction) => {
  if (!isPaid) return notPaid();
  const order = { orderid, proof: { orderid, purchaseToken, transaction } };
  orders[chosen().id] = order;
  book(order);
};
document.getElementById("close").onclick = close;
document.getElementById("card").hidden = Boolean(phone);
showPrice();
`;

/**
 * Sets the two colours that the styles refer to as variables. The catalogue holds them without the
 * leading hash sign, which is added here.
 */
const pageOf = ({ name, color, ink }: Paywall, styles: string, body: string) =>
  htmlPage(name, `:root{--color:#${color};--ink:#${ink}}${styles}`, body);

const perksView = ({ perks }: Paywall) =>
  `<ul>${perks
    .map(
      ({ icon, title, body }) =>
        `<li>${iconView(icon)}<div><b>${escapeHtml(title)}</b>${escapeHtml(body)}</div></li>`,
    )
    .join("")}</ul>`;

/** Tells how an offer compares with the smallest one beside it. */
function offerView(offer: Offer, smallest: Offer, isChosen: boolean): string {
  const { id, title, euros, premiumDays, vipDays } = offer;
  // Counted in the unit that the offer sells, such as days or credits. Prices can be compared only
  // between offers of the same unit, which `offersOf` sees to.
  const amount = amountOf(offer);
  // Packs without days never come above 1 here, so they show no monthly price, and neither does an
  // offer for a single month.
  const months = Math.round((premiumDays || vipDays) / MONTH_DAYS);
  // Compares the prices per unit. If 30 days cost 10 euros and 90 days cost 24, the ratio is 0.267
  // to 0.333, or 0.8, which saves 20%. The smallest offer compared with itself gives 0.
  const saving = 1 - euros / amount / (smallest.euros / amountOf(smallest));
  const percent = Math.round(saving * 100);
  const monthly = months > 1 ? `<small>${inEuros(euros / months)} a month</small>` : "";
  // An offer that saves nothing, less than half a percent, or costs more per unit gets no label.
  const saved = percent > 0 ? `<em>Save ${percent}%</em>` : "";
  // The value of the radio button is the offer's id, by which `chosen` in the page's script finds
  // the offer again.
  return `<label><input type="radio" name="offer" value="${id}"${isChosen ? " checked" : ""}><span>${escapeHtml(title)}${monthly}</span><strong>${inEuros(euros)}${saved}</strong></label>`;
}

/** The member whom the purchase is about, as far as the buyer may see them. */
function otherMember(world: World, me: Account, query: URLSearchParams) {
  const other = world.member(wholeNumber(query.get("otheruser")));
  // An unknown member, the buyer and somebody the buyer can't meet all give null. The page then
  // shows neither name nor picture, so an address with a made-up number reveals nobody.
  return other && other !== me && world.relations.canMeet(me, other) ? other : null;
}

/**
 * Shown in place of the page that sells, to a member who has paid on the last one and left it
 * without an answer.
 */
function paidPage(paywall: Paywall, { id, offer }: { id: string; offer: Offer }, facts: object) {
  // The script reports the payment as soon as the page loads, not when the button is pressed, so
  // the next page sells again even if this one is just left. `paywall` has to be defined before
  // the shared script uses it. The form's script is left out, as there is nothing to choose.
  const body = `<main><h1>You have already paid</h1><p>Your payment of ${inEuros(offer.euros)} for &ldquo;${escapeHtml(offer.title)}&rdquo; has arrived, and you will not pay twice. Only the answer got lost on its way to you.</p></main><footer><button id="buy">Continue</button></footer><script>const paywall=${scriptJson(facts)};${talkScript}tellPaid(${scriptJson(id)});document.getElementById("buy").onclick=close</script>`;
  return pageOf(paywall, style + paywallStyle, body);
}

/** The page that sells; null when its key has run out. */
export function paywallPage(world: World, query: URLSearchParams): string | null {
  const key = query.get("key") ?? "";
  const me = world.passKeys.accountOf(key, "page");
  // `answerPage` shows the text about an expired page instead.
  if (!me) {
    return null;
  }
  const productId = wholeNumber(query.get("productid"));
  const itemId = query.get("itemid") ?? "";
  const kind = paywallKind(query);
  const paywall = paywalls[kind];
  // Has to be known before the offers are picked, since it decides which packs of credits are
  // large enough.
  const missing = world.shop.missingCredits(me, productId, itemId);
  const shown = offersOf(kind, missing);
  const [smallest] = shown as [Offer];
  // The part of the facts that both pages need: the key for further steps, what was sold, and the
  // origin to which a framed page may send its messages.
  const talk = { key, kind, productId, app: world.addresses.origin };
  // Asked before anything is put up for sale, or the member could pay a second time. The smallest
  // offer serves as a sample of its kind: a payment for 550 credits is found even though the
  // smallest pack is another one.
  const paid = world.orders.unheard(me, { offer: smallest, productId, itemId });
  if (paid) {
    return paidPage(paywall, paid, talk);
  }
  const other = otherMember(world, me, query);
  const trigger = query.get("trigger") ?? "";
  const title = paywallTitle(kind, { trigger, productId, name: other?.firstName });
  const face = other
    ? `<img class="face" src="${escapeHtml(avatarUrl(world, other))}" alt="${escapeHtml(other.firstName)}">`
    : "";
  // The offer in the middle is chosen at first: the second of three, the third of four, and a
  // single one by itself.
  const middle = Math.floor(shown.length / 2);
  const choices = shown.map((offer, index) => offerView(offer, smallest, index === middle));
  // The first stored way to pay is the one named on the page. A member who has none yet sees the
  // test card.
  const { type, cardNumber = "" } = me.paymentMethods[0] ?? testCard;
  const payer =
    type === "paypal"
      ? "your PayPal account"
      : `a test card that ends in ${escapeHtml(cardNumber)}`;
  // The smallest offer speaks for all that are shown, so a paywall must not mix subscriptions with
  // single purchases.
  const terms = smallest.isSubscription
    ? "Renewed at the same price until you stop it in the settings."
    : "You pay once. Nothing is renewed.";
  // Becomes `paywall` in the page's script. The prices are already written out, so the button
  // shows exactly what the list does.
  const facts = {
    ...talk,
    itemId,
    offers: shown.map(({ id, euros, isSubscription }) => ({
      id,
      price: inEuros(euros),
      isSubscription,
    })),
  };
  // The buttons stand outside the form but belong to it through their `form` attribute. So the
  // first one submits it, and both are disabled with the other fields while a purchase runs. The
  // scripts come last because they look up these elements at once, and the shared one goes before
  // the selling one, which uses `close` straight away. The main button has no text until
  // `showPrice` fills it in.
  const body = `<main><form id="offers">${face}<h1>${escapeHtml(title)}</h1>${perksView(paywall)}<fieldset aria-label="${paywall.name}">${choices.join("")}</fieldset></form></main><footer><p id="note" role="alert"></p><button id="buy" form="offers"></button><p id="card">With ${payer}. No money moves.</p><p>${terms}</p><button id="close" type="button" form="offers">Not now</button></footer><script>const paywall=${scriptJson(facts)};${talkScript}${sellScript}</script>`;
  return pageOf(paywall, style + paywallStyle, body);
}

/** Tells more about what a paywall sells. */
export function perksPage(query: URLSearchParams): string {
  // Picks the paywall by the same rule as the page that sells, but needs no key, as it shows
  // nothing about a member.
  const paywall = paywalls[paywallKind(query)];
  const body = `<main><h1>${escapeHtml(paywall.title)}</h1>${perksView(paywall)}</main>`;
  return pageOf(paywall, style, body);
}

/** The steps of a purchase: an order first, then either the card pays or the store was paid. */
export function paywallStep(world: World, step: string, sent: unknown): unknown {
  // Anything but a map counts as empty. It then has no valid key and is refused below like any
  // other stranger.
  const { key, offer, productId, itemId, orderid, purchaseToken, transaction } = isMap(sent)
    ? sent
    : {};
  const me = world.passKeys.accountOf(String(key), "page");
  if (!me) {
    return { success: false };
  }
  if (step === "order") {
    // The page sends only the id of an offer. What it costs and contains is taken from the
    // catalogue, so a changed request can't set its own price.
    const chosen = offers.find(({ id }) => id === offer);
    if (!chosen) {
      return { success: false };
    }
    // Brought into the same form as in `paywallPage`, or a payment would not be recognised on the
    // next page. "46" becomes 46; a missing product becomes 0, and a missing item an empty text.
    const wish = { offer: chosen, productId: Number(productId) || 0, itemId: String(itemId ?? "") };
    // Looks for an unheard payment before opening an order. With `isPaid` the script loads the
    // page anew, and that shows `paidPage`.
    return world.orders.unheard(me, wish)
      ? { success: true, isPaid: true }
      : { success: true, orderid: world.orders.open(me, wish).id };
  }
  if (step === "pay") {
    return { success: world.orders.payByCard(me, String(orderid)) };
  }
  if (step === "heard") {
    // The page sends this as a beacon and doesn't read the answer, so it is the same whether or
    // not an order was found.
    world.orders.hear(me, String(orderid));
    return { success: true };
  }
  // Only "book" is left here, as `answerPage` lets no other step through. Without a token nothing
  // is booked, and the order stays as it is.
  const isPaid = typeof purchaseToken === "string" && purchaseToken !== "";
  // Names the payment, so that it can't be used for a second order. The transaction goes first,
  // and the token takes its place when there is none: "paid" with transaction "1" is known as "1".
  const payment = String(transaction || purchaseToken);
  return { success: isPaid && world.orders.book(me, String(orderid), payment) };
}
