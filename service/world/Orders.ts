import { randomBytes } from "node:crypto";
import { type Offer, offers, unitOf } from "../catalogue/offers";
import { type Account, isAccount } from "./members";
import type { World } from "./World";

const ORDERS_PER_ACCOUNT = 20;
const PAYMENTS_KEPT = 1000;
/** A member who comes back for the same thing later than this wants it once more. */
const SAME_WISH_SECONDS = 3600;

/** Pays for members who have no card stored, and is stored with that. No money moves here. */
export const testCard = { type: "visa", brand: "visa", cardNumber: "4242" };

/** An offer that a member wants to pay for, with the product and item for which they need it. */
interface Wish {
  offer: Offer;
  productId: number;
  itemId: string;
}

interface Order extends Wish {
  id: string;
  account: Account;
  /**
   * The store's own id of the purchase, or our number of a payment by card; null = not paid yet.
   */
  payment: string | null;
  /**
   * The order was paid by card, but no page has heard of it: until this time, the next page tells
   * of it.
   */
  unheardUntil: number;
}

/** A purchase as a phone's store reports it. */
interface StorePurchase {
  readonly payload: string;
  /** The store's own id. */
  readonly payment: string;
  readonly receipt: string;
}

/**
 * Whether two wishes are for the same kind of thing. Whoever has paid for a month of premium and
 * heard nothing of it doesn't want a year beside it.
 */
const isSame = (a: Wish, b: Wish): boolean =>
  unitOf(a.offer) === unitOf(b.offer) && a.productId === b.productId && a.itemId === b.itemId;

/** What members buy for money: an order first, and its booking once it was paid. */
export class Orders {
  private readonly byId = new Map<string, Order>();
  /** Each payment is booked once, whoever tells of it. */
  private readonly payments = new Map<string, Order>();

  constructor(private readonly world: World) {}

  of(account: Account): Order[] {
    return [...this.byId.values()].filter((each) => each.account === account);
  }

  open(account: Account, wish: Wish): Order {
    for (const old of this.of(account).slice(0, -ORDERS_PER_ACCOUNT + 1)) {
      this.byId.delete(old.id);
    }
    const id = randomBytes(9).toString("hex");
    const order = { ...wish, id, account, payment: null, unheardUntil: 0 };
    this.byId.set(id, order);
    return order;
  }

  payByCard(account: Account, orderId: string): boolean {
    const order = this.byId.get(orderId);
    if (order?.account !== account) {
      return false;
    }
    if (order.payment === null) {
      // This call was long on its way: the member has left its page and begun anew on another.
      if (this.of(account).findLast((each) => isSame(each, order)) !== order) {
        return false;
      }
      order.unheardUntil = this.world.clock.now() + SAME_WISH_SECONDS;
    }
    if (account.paymentMethods.length === 0) {
      account.paymentMethods = [testCard];
    }
    return this.book(account, orderId, `card-${orderId}`);
  }

  /**
   * What the member has just paid for by card, if no page has heard of it. Nothing if they still
   * lack credits for this wish: then they have to buy more.
   */
  unheard(account: Account, wish: Wish): Order | undefined {
    if (this.world.shop.missingCredits(account, wish.productId, wish.itemId) > 0) {
      return undefined;
    }
    const now = this.world.clock.now();
    return this.of(account).findLast((each) => each.unheardUntil > now && isSame(each, wish));
  }

  /** A page has heard of the payment: the next one sells again. */
  hear(account: Account, orderId: string): void {
    const order = this.byId.get(orderId);
    if (order?.account === account) {
      order.unheardUntil = 0;
    }
  }

  /** Books a paid order. Whoever asks again, since the answer was lost, hears the same. */
  book(account: Account, orderId: string, payment: string): boolean {
    const order = this.byId.get(orderId);
    if (order?.account !== account || payment === "") {
      return false;
    }
    const booked = this.payments.get(payment);
    if (booked || order.payment !== null) {
      // The next try may come with an order of its own, for which the store hands over the same
      // purchase.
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

  /** Books what the phone's store reports as paid, perhaps long after the page was left. */
  settle(
    me: Account,
    deviceId: string,
    { payload, payment, receipt }: StorePurchase,
  ): "booked" | "known" | "unknown" {
    if (this.payments.has(payment)) {
      return "known";
    }
    const buyer = payload === "" ? me : this.buyerOf(me, deviceId, payload);
    if (!buyer) {
      return "unknown";
    }
    const named = this.byId.get(payload);
    const sold = offers.find(({ id }) => id === productOf(receipt));
    const open = this.of(buyer).filter((each) => each.payment === null);
    const order =
      named ??
      open.findLast(({ offer }) => !sold || offer === sold) ??
      (sold && this.open(buyer, { offer: sold, productId: 0, itemId: "" }));
    return order && this.book(buyer, order.id, payment) ? "booked" : "unknown";
  }

  /**
   * Somebody else may be signed in by now, but the payload, such as "12345:profile", names the
   * buyer. Nobody here can tell a store's receipt from a made-up one, so that only a phone on which
   * the buyer was signed in is believed.
   */
  private buyerOf(me: Account, deviceId: string, payload: string): Account | null {
    if (this.byId.get(payload)?.account === me) {
      return me;
    }
    const member = this.world.members.get(Number(/^(\d+)(:|$)/.exec(payload)?.[1]));
    return member && isAccount(member) && member.devices.has(deviceId) ? member : null;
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
