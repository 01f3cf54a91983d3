import { randomBytes } from "node:crypto";
import { type Offer, offers } from "../catalogue/offers";
import { type Account, isAccount } from "./members";
import type { World } from "./World";

const ORDERS_PER_ACCOUNT = 20;
const PAYMENTS_KEPT = 1000;

/** Pays for members who have stored no card yet, and is stored then. No money moves here. */
export const testCard = { type: "visa", brand: "visa", cardNumber: "4242" };

interface Order {
  id: string;
  account: Account;
  offer: Offer;
  productId: number;
  itemId: string;
  /** The store's own id of the purchase, or our number of a payment by card; null = not paid yet. */
  payment: string | null;
}

/** What members buy for money: an order first, and its booking once it was paid. */
export class Orders {
  private readonly byId = new Map<string, Order>();
  /** Each payment is booked once, whoever tells of it. */
  private readonly payments = new Map<string, Order>();

  constructor(private readonly world: World) {}

  of(account: Account): Order[] {
    return [...this.byId.values()].filter((each) => each.account === account);
  }

  open(account: Account, offerId: string, productId: number, itemId: string): Order | null {
    const offer = offers.find((each) => each.id === offerId);
    if (!offer) {
      return null;
    }
    for (const old of this.of(account).slice(0, -ORDERS_PER_ACCOUNT + 1)) {
      this.byId.delete(old.id);
    }
    const id = randomBytes(9).toString("hex");
    const order = { id, account, offer, productId, itemId, payment: null };
    this.byId.set(id, order);
    return order;
  }

  payByCard(account: Account, orderId: string): boolean {
    if (this.byId.get(orderId)?.account === account && account.paymentMethods.length === 0) {
      account.paymentMethods = [testCard];
    }
    return this.book(account, orderId, `card-${orderId}`);
  }

  /** Books a paid order. Whoever asks again, since the answer was lost, hears the same. */
  book(account: Account, orderId: string, payment: string): boolean {
    const order = this.byId.get(orderId);
    if (order?.account !== account || payment === "") {
      return false;
    }
    const booked = this.payments.get(payment);
    if (booked || order.payment !== null) {
      // The next try may come with an order of its own, for which the store hands over the same purchase.
      return booked?.account === account && booked.offer === order.offer;
    }
    order.payment = payment;
    this.payments.set(payment, order);
    const [oldest] = this.payments.keys();
    if (this.payments.size > PAYMENTS_KEPT && oldest) {
      this.payments.delete(oldest);
    }
    this.world.shop.deliver(account, order.offer, order.productId, order.itemId);
    return true;
  }

  /**
   * Books what the phone's store reports as paid, perhaps long after the page was left. Whoever is
   * signed in by then may be somebody else: the payload, "12345:profile", names the buyer.
   */
  settle(
    me: Account,
    payload: string,
    payment: string,
    receipt: string,
  ): "booked" | "known" | "unknown" {
    if (this.payments.has(payment)) {
      return "known";
    }
    const buyer = payload === "" ? me : this.buyerOf(me, payload);
    if (!buyer) {
      return "unknown";
    }
    const named = this.byId.get(payload);
    const sold = offers.find(({ id }) => id === productOf(receipt));
    const open = this.of(buyer).filter((each) => each.payment === null);
    const order =
      named ??
      open.findLast(({ offer }) => !sold || offer === sold) ??
      (sold && this.open(buyer, sold.id, 0, ""));
    return order && this.book(buyer, order.id, payment) ? "booked" : "unknown";
  }

  private buyerOf(me: Account, payload: string): Account | null {
    if (this.byId.get(payload)?.account === me) {
      return me;
    }
    const member = this.world.members.get(Number(/^(\d+)(:|$)/.exec(payload)?.[1]));
    return member && isAccount(member) ? member : null;
  }
}

/** Receipts of Android name the product; those of iOS can't be read here. */
function productOf(receipt: string): unknown {
  try {
    return JSON.parse(receipt)?.productId;
  } catch {
    return undefined;
  }
}
