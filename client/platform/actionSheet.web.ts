/** A browser answers as Android, which has no such menu. */
export async function chooseFromSheet(): Promise<number | null> {
  return null;
}
