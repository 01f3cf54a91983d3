export interface FilterOption {
  readonly key: string;
  /** What the member reads. */
  readonly translation: string;
}

/** Null, and an error in the log, when no option or several have the key. */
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
