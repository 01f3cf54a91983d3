import { isSame } from "../../../core/isSame";
import { Utils } from "../../../core/Utils";
import type { Promo } from "../../../model/promos";

/** The lowest rank is the most important. */
const rankOf = ({ priority }: Promo): number => priority ?? 0;

/**
 * Picks any of the most important promotions that the server offers. The one on show stays as long
 * as it is among these: otherwise the inbox would change with each visit.
 */
export function pickInboxPromo(promos: readonly Promo[] | null, shown: Promo | null): Promo | null {
  // The app has no row for "facebook_ad".
  const offers = (promos ?? []).filter(({ template }) => template !== "facebook_ad");
  const first = Math.min(...offers.map(rankOf));
  const best = offers.filter((promo) => rankOf(promo) === first);
  return best.some((promo) => isSame(promo, shown)) ? shown : (Utils.shuffle(best)[0] ?? null);
}
