import { perSession } from "../../api/perSession";
import { ServerClock } from "../../model/ServerClock";
import { keepPageOpen } from "../../platform/keepPageOpen";
import { type Arrival, isAmong } from "../common/hasArrived";
import { sendOnce } from "../common/sendOnce";
import { ConversationCopy } from "./ConversationCopy";

interface Shared extends Pick<Arrival, "isMeant"> {
  readonly threadId: number;
  /**
   * What tells it from all else that the member sends there, such as its file and its text. The same
   * each time that it is tried again.
   */
  readonly name: readonly unknown[];
}

interface Attempt {
  readonly number: number;
  /** When it first went out; null if it can't be told from others in the conversation. */
  readonly since: number | null;
}

/** What may have arrived although sending it has failed. */
const unanswered = perSession(() => new Map<string, Attempt>());
let begun = 0;
let underWay = 0;

/**
 * Sends a photo, a video or a sticker into a conversation, and returns whether it was taken. The
 * other member gets it once, however often it is tried. When others were on their way at the same
 * time this doesn't look for it: one of them would pass for this one, which would be lost.
 */
export async function shareOnce(
  { threadId, name, isMeant }: Shared,
  share: () => Promise<boolean>,
): Promise<boolean> {
  const attempts = unanswered();
  const key = JSON.stringify([threadId, name]);
  const earlier = attempts.get(key);
  const attempt = earlier ?? {
    number: ++begun,
    since: underWay === 0 ? ServerClock.earliest() : null,
  };
  attempts.set(key, attempt);
  const isThere = async () => {
    const { number, since } = attempt;
    if (since === null || number !== begun) {
      return false;
    }
    const copy = ConversationCopy.of(threadId);
    const isShown = () =>
      isAmong(copy.state.conversation?.messages, { userId: threadId, since, isMeant });
    await copy.refresh().catch((error: unknown) => {
      // The chat server may have brought it, on a connection of its own.
      if (!isShown()) {
        throw error;
      }
    });
    return isShown();
  };
  const letPageGo = keepPageOpen();
  underWay++;
  try {
    const isTaken = await sendOnce({
      name: key,
      wasTried: earlier !== undefined,
      isThere,
      send: share,
    });
    attempts.delete(key);
    return isTaken;
  } finally {
    underWay--;
    letPageGo();
  }
}
