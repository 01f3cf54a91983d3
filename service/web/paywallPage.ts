import { isMap } from "../api/parameters";
import { type Offer, offers, productIds } from "../world/Shop";
import type { World } from "../world/World";
import { escapeHtml, scriptJson, wholeNumber } from "./http";

const TOKENS_TYPE = "2";

/** What the page sells for the address that the app composed. */
function offersFor(query: URLSearchParams, missingCredits: number): Offer[] {
  const productId = wholeNumber(query.get("productid"));
  switch (query.get("type")) {
    case "CREDITS":
      return query.get("typeid") === TOKENS_TYPE
        ? offers.filter(({ tokens }) => tokens > 0)
        : // A smaller pack would leave the member without what was paid for.
          offers.filter(({ credits }) => credits > 0 && credits >= missingCredits);
    case "PRODUCT":
      return productId === productIds.vip
        ? offers.filter(({ vipDays }) => vipDays > 0)
        : offers.filter(({ id }) => id === "daily_product");
    default:
      return offers.filter(({ premiumDays }) => premiumDays > 0);
  }
}

const style = `*{box-sizing:border-box}body{margin:0;padding:24px 16px;font:16px/1.45 system-ui,sans-serif;color:#2b2b36;background:#fff}
h1{margin:0 0 16px;font-size:22px;text-align:center}button{display:flex;justify-content:space-between;align-items:center;width:100%;min-height:64px;margin:0 0 12px;padding:12px 20px;border:2px solid #e4e2ee;border-radius:16px;background:#fff;font:inherit;font-weight:600;color:inherit;text-align:left;cursor:pointer}
button:first-of-type{border-color:#7b4dff;background:#f6f2ff}button:active{transform:scale(.98)}button:disabled{opacity:.5}button span{font-weight:500;color:#6a6a7a}
#close{justify-content:center;border:0;color:#6a6a7a;background:none}p{min-height:24px;margin:0 0 12px;text-align:center;color:#b3261e}`;

// Runs in the page. The app answers a purchase by calling onBought: on a phone directly, in a
// browser by sending the call's text, of which nothing but its plain values is used.
const script = `
const tell = (message) => {
  const text = JSON.stringify(message);
  if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
  else parent.postMessage(text, "*");
};
const ask = async (step, values) => {
  const answer = await fetch("paywall/" + step, {
    method: "POST",
    body: JSON.stringify({ ...values, key: paywall.key }),
  });
  return answer.json();
};
const note = document.querySelector("p");
const setBusy = (isBusy) => {
  for (const button of document.querySelectorAll("button")) button.disabled = isBusy;
};
const failed = () => {
  setBusy(false);
  note.textContent = "The purchase did not go through. You have not been charged.";
};
const buy = async (offer) => {
  setBusy(true);
  note.textContent = "";
  const { orderid } = await ask("order", { offer: offer.id, productid: paywall.productId, itemid: paywall.itemId });
  if (!orderid) return failed();
  const type = offer.isSubscription ? "subscription" : "consumable";
  tell({ action: "buy", orderid, type, serviceid: offer.id, callback: "onBought" });
};
window.onBought = async (isPaid, orderid, purchaseToken, signature, receipt, transaction) => {
  if (!isPaid) return failed();
  const { success } = await ask("book", { orderid, purchaseToken, transaction });
  if (!success) return failed();
  tell({ action: "purchase", status: 4 });
  tell({ action: "close" });
};
addEventListener("message", ({ source, data }) => {
  if (source !== parent || typeof data !== "string" || !data.startsWith("onBought(")) return;
  const values = data.slice(9).match(/'(?:[^'\\\\]|\\\\[^])*'|true|false/g) || [];
  const read = (text) => text[0] === "'" ? text.slice(1, -1).replace(/\\\\([^])/g, (_, sign) => sign === "n" ? "\\n" : sign) : text === "true";
  const [isPaid, ...proof] = values.map(read);
  window.onBought(isPaid, ...proof);
});
document.querySelectorAll("[data-offer]").forEach((button, index) => {
  button.onclick = () => buy(paywall.offers[index]).catch(failed);
});
document.getElementById("close").onclick = () => tell({ action: "close" });
`;

/** The page that sells; null when its key has run out. */
export function paywallPage(world: World, query: URLSearchParams): string | null {
  const key = query.get("key") ?? "";
  const me = world.passKeys.accountOf(key, "page");
  if (!me) {
    return null;
  }
  const productId = wholeNumber(query.get("productid"));
  const itemId = query.get("itemid") ?? "";
  const shown = offersFor(query, world.shop.missingCredits(me, productId, itemId));
  const buttons = shown
    .map(
      ({ title, price }) =>
        `<button data-offer><b>${escapeHtml(title)}</b><span>${escapeHtml(price)}</span></button>`,
    )
    .join("");
  const facts = scriptJson({ key, productId, itemId, offers: shown });
  return `<!doctype html><html lang="en"><head><meta charset="utf-8"><meta name="viewport" content="width=device-width,initial-scale=1"><title>Vandu</title><style>${style}</style></head><body><h1>Choose what suits you</h1><p role="status"></p>${buttons}<button id="close">Not now</button><script>const paywall=${facts};${script}</script></body></html>`;
}

/** The two steps of a purchase: an order first, and its booking once the store was paid. */
export function paywallStep(world: World, step: string, sent: unknown): unknown {
  const { key, offer, productid, itemid, orderid, purchaseToken, transaction } = isMap(sent)
    ? sent
    : {};
  const me = world.passKeys.accountOf(String(key), "page");
  if (!me) {
    return { success: false };
  }
  if (step === "order") {
    const order = world.shop.order(me, String(offer), Number(productid) || 0, String(itemid ?? ""));
    return order ? { success: true, orderid: order.id } : { success: false };
  }
  const isPaid = typeof purchaseToken === "string" && purchaseToken !== "";
  return { success: isPaid && world.shop.book(me, String(orderid), String(transaction ?? "")) };
}
