/** Fails if the browser refuses. Otherwise the member would paste what was there before. */
export async function copyText(text: string): Promise<void> {
  await navigator.clipboard.writeText(text);
}
