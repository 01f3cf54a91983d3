/**
 * The start of a text, `limit` 16-bit units at most, as text inputs count. Half an emoji at the end
 * would show as a broken sign, and some requests can't carry it.
 */
export function cutText(text: string, limit: number): string {
  return text.slice(0, limit).replace(/[\ud800-\udbff]$/, "");
}
