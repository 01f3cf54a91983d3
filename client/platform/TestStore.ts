import type { Purchase } from "expo-iap";

type Listener = (event: unknown) => void;

interface Request {
  readonly request: {
    readonly apple: { readonly sku: string; readonly appAccountToken: string };
  };
}

interface Charge {
  readonly purchase: Purchase;
  isFinished: boolean;
}

/** What the store does next: at its payment sheet, or when the app finishes a purchase. */
export type Turn =
  | "pay"
  /** The member pays later, such as in a shop around the corner. */
  | "pay later"
  /** Somebody else has to agree first, such as a parent. */
  | "ask a parent"
  /** The member closes the sheet. */
  | "cancel"
  /** The store never answers, as when the app ends meanwhile. */
  | "silence"
  | "pay, then silence"
  | "failure"
  /** The store can't be opened. */
  | "closed"
  | "pay, then failure";

/**
 * For tests: a phone's store, in place of the package "expo-iap". Like
 * a real one, it doesn't sell a product again before the last purchase
 * of it is finished, and remembers all purchases when the app ends.
 */
export class TestStore {
  charges: Charge[] = [];
  next: Turn = "pay";
  /** The receipt on an iPhone. It may be missing until the phone is asked to fetch it. */
  receipt = "receipt";
  private tellOfSilence = () => {};
  private readonly bought = new Set<Listener>();
  private readonly failed = new Set<Listener>();

  constructor(readonly isIos: () => boolean) {}

  /** The purchases that were paid and aren't finished. */
  get open(): Purchase[] {
    return this.charges.filter(({ isFinished }) => !isFinished).map(({ purchase }) => purchase);
  }

  /** Simulates the end of the app: nobody waits any longer for what was bought. */
  loseApp(): void {
    this.bought.clear();
    this.failed.clear();
  }

  /** Waits until the store does something that it never answers. */
  fallsSilent(): Promise<void> {
    return new Promise((resolve) => {
      this.tellOfSilence = resolve;
    });
  }

  private never(): Promise<never> {
    this.tellOfSilence();
    return new Promise(() => {});
  }

  private takeTurn(): Turn {
    const turn = this.next;
    this.next = "pay";
    return turn;
  }

  private charge(productId: string, mark: string, purchaseState: string): Purchase {
    const number = this.charges.length + 1;
    const purchase = {
      id: `order-${number}`,
      transactionId: `order-${number}`,
      productId,
      purchaseState,
      purchaseToken: `token-${number}`,
      isAutoRenewing: false,
      ...(this.isIos()
        ? { appAccountToken: mark.toUpperCase() }
        : {
            dataAndroid: JSON.stringify({ productId }),
            signatureAndroid: "it's\nsigned\\",
            obfuscatedAccountIdAndroid: mark,
          }),
    } as unknown as Purchase;
    this.charges.push({ purchase, isFinished: false });
    return purchase;
  }

  private tell(listeners: Set<Listener>, event: unknown): null {
    setTimeout(() => {
      for (const listener of [...listeners]) {
        listener(event);
      }
    });
    return null;
  }

  private async sell({ request }: Request): Promise<unknown> {
    const { sku: productId, appAccountToken } = request.apple;
    const fail = (code: string) => this.tell(this.failed, { code, productId });
    const held = this.open.find((purchase) => purchase.productId === productId);
    if (held) {
      return this.isIos() ? held : fail("already-owned");
    }
    const turn = this.takeTurn();
    if (turn === "cancel") {
      return fail("user-cancelled");
    }
    if (turn === "ask a parent") {
      return fail("deferred-payment");
    }
    const state = turn === "pay later" ? "pending" : "purchased";
    const purchase = turn.startsWith("pay") ? this.charge(productId, appAccountToken, state) : null;
    if (turn.endsWith("silence")) {
      return this.never();
    }
    return turn.endsWith("failure") ? fail("network-error") : this.tell(this.bought, purchase);
  }

  private async finish(purchase: Purchase): Promise<void> {
    const turn = this.takeTurn();
    if (turn === "silence") {
      return this.never();
    }
    if (turn === "failure") {
      throw new Error("The store can't be reached");
    }
    for (const charge of this.charges) {
      charge.isFinished ||= charge.purchase === purchase;
    }
  }

  /** The exports of "expo-iap" that the app uses. */
  readonly package = {
    ErrorCode: {
      UserCancelled: "user-cancelled",
      BillingUnavailable: "billing-unavailable",
      DeferredPayment: "deferred-payment",
    },
    initConnection: async () => this.next !== "closed" || this.takeTurn() !== "closed",
    endConnection: async () => {},
    purchaseUpdatedListener: (listener: Listener) => listenTo(this.bought, listener),
    purchaseErrorListener: (listener: Listener) => listenTo(this.failed, listener),
    requestPurchase: (request: Request) => this.sell(request),
    getAvailablePurchases: async () => this.open,
    getPendingTransactionsIOS: async () => this.open,
    getReceiptDataIOS: async () => this.receipt,
    requestReceiptRefreshIOS: async () => {
      this.receipt = "receipt";
      return this.receipt;
    },
    getStorefront: async () => "NL",
    fetchProducts: async ({ skus }: { skus: string[] }) => skus.map((title) => ({ title })),
    finishTransaction: ({ purchase }: { purchase: Purchase }) => this.finish(purchase),
  };
}

function listenTo(listeners: Set<Listener>, listener: Listener) {
  listeners.add(listener);
  return { remove: () => listeners.delete(listener) };
}
