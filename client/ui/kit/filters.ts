export interface FilterOption {
  readonly key: string;
  /** What the member reads. */
  readonly translation: string;
}

/**
 * The text of the option with this key. Null, and an error in the log, if there isn't exactly one.
 */
export function findFilterText(
  filters: readonly FilterOption[],
  key: string | null,
): string | null {
  const found = filters.filter((filter) => filter.key === key);
  if (found.length !== 1) {
    console.error(`error in finding filter by key ${key}`);
    return null;
  }
  return found[0]?.translation ?? null;
}
