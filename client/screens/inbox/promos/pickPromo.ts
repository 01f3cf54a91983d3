import { isSame } from "../../../core/isSame";
import { Utils } from "../../../core/Utils";
import type { Promo } from "../../../model/promos";

/** The lower, the more important. */
const rankOf = ({ priority }: Promo): number => priority ?? 0;

/**
 * The promo to show above the inbox: any of the most important ones that the server offers. The one that shows
 * already stays for as long as it is among these, or the inbox would change at each look.
 */
export function pickPromo(promos: readonly Promo[] | null, shown: Promo | null): Promo | null {
  const offers = (promos ?? []).filter(({ template }) => template !== "facebook_ad");
  const first = Math.min(...offers.map(rankOf));
  const best = offers.filter((promo) => rankOf(promo) === first);
  return best.some((promo) => isSame(promo, shown)) ? shown : (Utils.shuffle(best)[0] ?? null);
}
