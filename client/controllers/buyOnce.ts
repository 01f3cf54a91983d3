import { paymentNote } from "../api/cache/MemberNote";
import { perSession } from "../api/perSession";
import type { Session } from "../api/Session";
import { type HasGoneOn, notePress } from "../core/notePress";

/** What a member wants to buy, by its product and item, and until when they can. */
export interface Wish {
  readonly name: string;
  /** Nobody else may pay for it. */
  readonly session: Session;
  readonly hasGoneOn: HasGoneOn;
}

/** The one product of which only the credits tell. */
export const PICK_ME = "pick-me";

const underWay = perSession((session) => ({
  session,
  purchases: new Map<string, Promise<unknown>>(),
  /** Where each was pressed last: whoever presses again on another page waits for the question there. */
  pages: new Map<string, HasGoneOn>(),
}));

/** Runs a purchase of whoever is signed in. Who presses again meanwhile waits for the same end. */
export function buyOnce<Result>(
  name: string,
  buy: (wish: Wish) => Promise<Result>,
): Promise<Result> {
  const { session, purchases, pages } = underWay();
  pages.set(name, notePress());
  const hasGoneOn = () => pages.get(name)?.() === true;
  const run = () => {
    if (name !== PICK_ME) {
      // From now on the credits tell of this purchase, too.
      paymentNote(PICK_ME).delete();
    }
    return buy({ name, session, hasGoneOn });
  };
  const purchase = purchases.get(name) ?? run().finally(() => purchases.delete(name));
  purchases.set(name, purchase);
  return purchase as Promise<Result>;
}
