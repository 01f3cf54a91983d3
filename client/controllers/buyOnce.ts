import { paymentNote } from "../api/cache/MemberNote";
import { perSession } from "../api/perSession";
import type { Session } from "../api/Session";
import { type HasGoneOn, notePress } from "../core/notePress";

/** A purchase that a member has begun. */
export interface Wish {
  readonly name: string;
  /** The session in which it began: no other member may pay for it. */
  readonly session: Session;
  readonly hasGoneOn: HasGoneOn;
}

/** The only product of which nothing but the credits tells whether the member has it. */
export const PICK_ME = "pick-me";

const underWay = perSession((session) => ({
  session,
  purchases: new Map<string, Promise<unknown>>(),
  /**
   * Whether the member has gone on since the last press. Pressed again on another page, a purchase
   * may ask for the price there.
   */
  pages: new Map<string, HasGoneOn>(),
}));

/** Runs a purchase once, however often it is pressed: further presses wait for the same end. */
export function buyOnce<Result>(
  name: string,
  buy: (wish: Wish) => Promise<Result>,
): Promise<Result> {
  const { session, purchases, pages } = underWay();
  pages.set(name, notePress());
  const hasGoneOn = () => pages.get(name)?.() === true;
  const run = () => {
    if (name !== PICK_ME) {
      // This purchase changes the credits, too: they no longer tell how an earlier "pick me" ended.
      paymentNote(PICK_ME).delete();
    }
    return buy({ name, session, hasGoneOn });
  };
  const purchase = purchases.get(name) ?? run().finally(() => purchases.delete(name));
  purchases.set(name, purchase);
  return purchase as Promise<Result>;
}
