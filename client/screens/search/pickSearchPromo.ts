import type { Promo } from "../../model/promos";

const LAST_PRIORITY = 10;

/** Without faces there is nothing on it to look at. */
function isEmpty({ template, templateData }: Promo): boolean {
  const users = templateData?.users;
  return template === "messages_read_v1" && !(Array.isArray(users) && users.length > 0);
}

/** One of the promotions that go first; null when none is meant to show. `random` is below 1. */
export function pickSearchPromo(promos: readonly Promo[], random: number): Promo | null {
  const shown = promos.filter(
    (promo) =>
      Number.isInteger(promo.priority) &&
      Number(promo.priority) >= 1 &&
      Number(promo.priority) <= LAST_PRIORITY &&
      !isEmpty(promo),
  );
  const first = Math.min(...shown.map(({ priority }) => Number(priority)));
  const candidates = shown.filter(({ priority }) => priority === first);
  return candidates[Math.floor(random * candidates.length)] ?? null;
}
