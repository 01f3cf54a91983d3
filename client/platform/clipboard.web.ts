/** Fails where the browser refuses, so that nobody pastes what was there before. */
export async function copyText(text: string): Promise<void> {
  await navigator.clipboard.writeText(text);
}
