import type { BoostUser } from "../../model/boosts";

/** The people who have seen the member during a boost, each of them once. */
export interface Audience {
  readonly shown: readonly BoostUser[];
  /** People who will appear one after another, the first ones first. */
  readonly waiting: readonly BoostUser[];
}

export const NOBODY: Audience = { shown: [], waiting: [] };

/** Adds people who aren't there yet. The first `atOnce` of them are shown, the others wait. */
export function admit(audience: Audience, people: readonly BoostUser[], atOnce: number): Audience {
  const { shown, waiting } = audience;
  const known = new Set([...shown, ...waiting].map(({ userId }) => userId));
  const fresh = people.filter(({ userId }) => !known.has(userId) && known.add(userId));
  if (fresh.length === 0) {
    return audience;
  }
  return {
    shown: [...shown, ...fresh.slice(0, atOnce)],
    waiting: [...waiting, ...fresh.slice(atOnce)],
  };
}

/**
 * Called each second: shows the next of the people who wait, in front of the others. They are
 * spread evenly over the seconds that are left, so that everybody is there at the end.
 */
export function reveal(audience: Audience, secondsLeft: number): Audience {
  const { shown, waiting } = audience;
  if (waiting.length === 0) {
    return audience;
  }
  if (secondsLeft === 0) {
    return { shown: [...shown, ...waiting], waiting: [] };
  }
  const count = Math.ceil(waiting.length / secondsLeft);
  return {
    shown: [...waiting.slice(0, count).reverse(), ...shown],
    waiting: waiting.slice(count),
  };
}
