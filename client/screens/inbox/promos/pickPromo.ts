import { Utils } from "../../../core/Utils";
import type { Promo } from "../../../model/promos";

/** The one to show of those that the server offers: of the most important ones any. */
export function pickPromo(promos: readonly Promo[] | null): Promo | null {
  const shown = (promos ?? []).filter(({ template }) => template !== "facebook_ad");
  const [first] = Utils.shuffle(shown).sort(
    (one, other) => (one.priority ?? 0) - (other.priority ?? 0),
  );
  return first ?? null;
}
