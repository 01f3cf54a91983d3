/** A browser behaves like Android, which has no such menu. */
export async function chooseFromSheet(): Promise<number | null> {
  return null;
}
