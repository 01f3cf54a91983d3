import { UnsentText } from "../../api/cache/UnsentText";
import { decodeNamedEntities } from "../../core/markup";
import { ServerClock } from "../../model/ServerClock";
import { md5 } from "../../platform/md5";
import { hasArrived } from "./hasArrived";

interface PhotoComment {
  readonly userId: number;
  readonly photoId: number;
  readonly text: string;
}

/**
 * Sends what a member writes about a photo, and answers whether it was taken. After a failure it looks for
 * the comment in their conversation, and again before the next try: there was no connection to look with,
 * and the other member would read the same words twice.
 */
export async function commentOnce(
  { userId, photoId, text }: PhotoComment,
  send: () => Promise<boolean>,
): Promise<boolean> {
  // When it went out first, until it is answered: the app may end before that.
  const first = new UnsentText(`commented_${photoId}_${md5(text)}`);
  const isOpen = first.text !== "";
  const since = isOpen ? Number(first.text) : (ServerClock.now() ?? 0);
  first.text = String(since);
  const isThere = () =>
    hasArrived(
      userId,
      since,
      ({ photoID, message }) =>
        Number(photoID) === photoId && decodeNamedEntities(message ?? "").trim() === text.trim(),
    );
  let isTaken: boolean;
  try {
    isTaken = (isOpen && (await isThere())) || (await send());
  } catch (error) {
    if (!(await isThere().catch(() => false))) {
      throw error;
    }
    isTaken = true;
  }
  first.text = "";
  return isTaken;
}
