import { perSession } from "../../api/perSession";
import { decodeNamedEntities } from "../../core/markup";
import { ServerClock } from "../../model/ServerClock";
import { hasArrived } from "./hasArrived";

interface PhotoComment {
  readonly userId: number;
  readonly photoId: number;
  readonly text: string;
}

/** When comments went out that may have arrived without an answer, by photo and words. */
const unanswered = perSession(() => new Map<string, number>());

/**
 * Sends what a member writes about a photo, and answers whether it was taken. After a failure it looks for
 * the comment in their conversation, and again before the next try: there was no connection to look with,
 * and the other member would read the same words twice.
 */
export async function commentOnce(
  { userId, photoId, text }: PhotoComment,
  send: () => Promise<boolean>,
): Promise<boolean> {
  const open = unanswered();
  const name = `${photoId} ${text}`;
  const since = open.get(name) ?? ServerClock.now() ?? 0;
  const isThere = () =>
    hasArrived(
      userId,
      since,
      ({ photoID, message }) =>
        Number(photoID) === photoId && decodeNamedEntities(message ?? "").trim() === text.trim(),
    );
  let isTaken: boolean;
  try {
    isTaken = (open.has(name) && (await isThere())) || (await send());
  } catch (error) {
    open.set(name, since);
    if (!(await isThere().catch(() => false))) {
      throw error;
    }
    isTaken = true;
  }
  open.delete(name);
  return isTaken;
}
