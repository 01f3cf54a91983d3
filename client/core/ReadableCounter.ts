const DEFAULT_LIMIT = 999;

/** The count as a badge shows it: "999+" for what is more than the limit. */
export function ReadableCounter(count: number, max?: number): string {
  const limit = max || DEFAULT_LIMIT;
  return count > limit ? `${limit}+` : String(count);
}
