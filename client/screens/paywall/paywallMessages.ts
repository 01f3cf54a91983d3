/** What the web page that sells may ask of the app. */
export type PaywallMessage =
  | {
      readonly action: "buy";
      /** The page's own id for the order. */
      readonly orderId: string;
      /** The store's id for the product. */
      readonly productId: string;
      readonly isSubscription: boolean;
      /** The function of the page that waits for the outcome. */
      readonly callback: string;
    }
  | { readonly action: "close" }
  /** The server has booked a payment. */
  | { readonly action: "purchase"; readonly orderId: string };

const PAID = 4;

/** A name, or names joined by dots: nothing else may get into a script. */
const FUNCTION_NAME = /^[A-Za-z_$][\w$]*(\.[A-Za-z_$][\w$]*)*$/;

const textOf = (value: unknown): string =>
  typeof value === "string" || typeof value === "number" ? String(value || "") : "";

function readRecord(text: string): Readonly<Record<string, unknown>> {
  try {
    return { ...JSON.parse(text) };
  } catch {
    return {};
  }
}

/** Null for a message that needs nothing done, such as about a payment that isn't complete yet. */
export function readPaywallMessage(text: string): PaywallMessage | null {
  const { action, orderid, serviceid, type, callback, status, orderId } = readRecord(text);
  switch (action) {
    case "buy":
      return {
        action,
        orderId: textOf(orderid),
        productId: textOf(serviceid),
        isSubscription: type !== "consumable",
        callback: textOf(callback),
      };
    case "close":
      return { action };
    case "purchase":
      return status === PAID ? { action, orderId: textOf(orderId) } : null;
    default:
      return null;
  }
}

const ESCAPES: { readonly [sign: string]: string } = {
  "\n": "\\n",
  "\r": "\\r",
  "\u2028": "\\u2028",
  "\u2029": "\\u2029",
};

/** The text as a string of JavaScript, escaped so that nothing in it can end the string. */
const quoted = (text: string): string =>
  `'${text.replace(/[\\'\n\r\u2028\u2029]/g, (sign) => ESCAPES[sign] ?? `\\${sign}`)}'`;

/** A script that calls a function of the page. Null if `callback` is no name of a function. */
export function callOfPage(callback: string, isPaid: boolean, proof: readonly string[] = []) {
  return FUNCTION_NAME.test(callback)
    ? `${callback}(${[isPaid, ...proof.map(quoted)].join(", ")}); true;`
    : null;
}
