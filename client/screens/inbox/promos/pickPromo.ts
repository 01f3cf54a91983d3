import { isSame } from "../../../core/isSame";
import { Utils } from "../../../core/Utils";
import type { Promo } from "../../../model/promos";

const rankOf = ({ priority }: Promo): number => priority ?? 0;

/**
 * The one to show of those that the server offers: of the most important ones any, but the one that
 * shows already for as long as it is among them.
 */
export function pickPromo(promos: readonly Promo[] | null, shown: Promo | null): Promo | null {
  const offers = (promos ?? []).filter(({ template }) => template !== "facebook_ad");
  const first = Math.min(...offers.map(rankOf));
  const best = offers.filter((promo) => rankOf(promo) === first);
  return best.some((promo) => isSame(promo, shown)) ? shown : (Utils.shuffle(best)[0] ?? null);
}
