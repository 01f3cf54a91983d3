import type { Promo } from "../../model/promos";

const LAST_PRIORITY = 10;

/**
 * This template shows the faces of members who have read the member's messages. Without any there
 * is nothing to show.
 */
function isEmpty({ template, templateData }: Promo): boolean {
  const users = templateData?.users;
  return template === "messages_read_v1" && !(Array.isArray(users) && users.length > 0);
}

/**
 * Picks one of the most important promotions; null when there is none to show. Those with a
 * priority outside 1 to 10 never show. `random` is at least 0 and below 1.
 */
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
