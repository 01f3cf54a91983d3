/**
 * An answer that tells the client why a call was not done. Throw it from anywhere below a method.
 */
export class Refusal extends Error {
  constructor(
    reason: string,
    readonly body: unknown,
    /** Whether the terminal tells of it. */
    readonly isNoted = true,
  ) {
    super(reason);
  }
}

const envelope = (response: unknown) => ({ clb: { code: 200, response } });

/**
 * Refuses with a number; `more` reaches the caller too, such as the product that lacked credits.
 */
export function refuse(
  code: number,
  reason: string,
  more: { productid?: number; itemid?: string } & Record<string, unknown> = {},
): never {
  throw new Refusal(`${code} ${reason}`, envelope({ error: { code, reason, ...more } }));
}

/**
 * Every log-in gets this answer: noted, it would hide the links and codes that the terminal shows.
 */
export function refuseAsUnchanged(): never {
  const error = { code: 703, reason: "Nothing has changed" };
  throw new Refusal(error.reason, envelope({ error }), false);
}

/** Refuses a form for one or more of its fields; the client shows the first. */
export function refuseFields(codes: number[]): never {
  throw new Refusal(`fields ${codes.join(", ")}`, envelope({ errors: codes }));
}

/** Refuses with a code that is a name and not a number. */
export function refuseByName(code: string, reason: string): never {
  throw new Refusal(code, { code, response: reason });
}

/** Makes the client sign in again by itself, or log out when it can't. */
export function refuseAsSignedOut(): never {
  throw new Refusal("not signed in", { clb: { code: 401 } });
}

/** For what no real client sends: bad signatures, bodies and parameters. */
export function refuseAsBroken(reason: string): never {
  throw new Refusal(reason, { clb: { code: 400, response: reason } });
}
