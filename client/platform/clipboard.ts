/**
 * Loads expo-clipboard only when something is copied; a refusal becomes an error.
 */
export async function copyText(text: string): Promise<void> {
  const { setStringAsync } = await import("expo-clipboard");
  if (!(await setStringAsync(text))) {
    throw new Error("The clipboard has not taken the text");
  }
}
