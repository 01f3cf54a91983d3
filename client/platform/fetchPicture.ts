import { File, Paths } from "expo-file-system";
import { randomId } from "./randomId";

/**
 * A notification doesn't wait longer for its picture: the
 * system may soon stop the app, and the text matters more.
 */
const LIMIT_MS = 5_000;

/**
 * Downloads a picture for a notification; null if that fails. The caller has to delete the file.
 */
export async function fetchPicture(address: string | undefined): Promise<File | null> {
  if (!address) {
    return null;
  }
  const copy = new File(Paths.cache, `picture-${randomId()}`);
  const wait = new AbortController();
  const limit = setTimeout(() => wait.abort(), LIMIT_MS);
  try {
    return await File.downloadFileAsync(address, copy, { signal: wait.signal });
  } catch (error) {
    console.warn("A picture for a notification didn't come", error);
    if (copy.exists) {
      copy.delete();
    }
    return null;
  } finally {
    clearTimeout(limit);
  }
}
