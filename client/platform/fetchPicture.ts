import { File, Paths } from "expo-file-system";
import { randomId } from "./randomId";

/** The system may end the app soon, and the words matter more. */
const LIMIT_MS = 5_000;

/** A copy for a moment; null when the picture doesn't come. Whoever gets it deletes it. */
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
