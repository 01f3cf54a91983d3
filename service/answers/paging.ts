const PAGE_LIMIT = 100;

/** The part of a list that a client asks for; nobody gets more than a hundred at once. */
export function pageOf<T>(list: readonly T[], start: number, limit: number): T[] {
  const from = Math.max(0, start);
  return list.slice(from, from + Math.max(0, Math.min(limit, PAGE_LIMIT)));
}
