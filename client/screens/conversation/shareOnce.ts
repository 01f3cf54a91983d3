import { perSession } from "../../api/perSession";
import { ServerClock } from "../../model/ServerClock";
import { keepPageOpen } from "../../platform/keepPageOpen";
import { type Arrival, isAmong } from "../common/hasArrived";
import { sendOnce } from "../common/sendOnce";
import { ConversationCopy } from "./ConversationCopy";

interface Shared {
  readonly threadId: number;
  /** What the conversation tells of it: whether it is a photo or a video, or which sticker. */
  readonly look: string | number;
  /**
   * What tells it from others of that look, such as its file and its text. The same each time that
   * it is tried again.
   */
  readonly name: readonly unknown[];
}

interface Attempt {
  /** When it first went out; null if it can't be told from others in the conversation. */
  readonly since: number | null;
}

/** All that goes into one conversation and looks the same there: one could pass for another. */
class Lookalikes {
  /** What may have arrived although sending it has failed. */
  readonly unanswered = new Map<string, Attempt>();
  newest: Attempt | null = null;
  underWay = 0;
}

const sent = perSession(() => new Map<string, Lookalikes>());

function lookalikesOf(place: string): Lookalikes {
  const known = sent().get(place) ?? new Lookalikes();
  sent().set(place, known);
  return known;
}

/**
 * Sends a photo, a video or a sticker into a conversation, and returns whether it was taken. The
 * other member gets it once, however often it is tried. When others that look the same were on
 * their way there at the same time this doesn't look for it: one of them would pass for this one,
 * which would be lost.
 */
export async function shareOnce(
  { threadId, look, name }: Shared,
  share: () => Promise<boolean>,
): Promise<boolean> {
  const others = lookalikesOf(JSON.stringify([threadId, look]));
  const key = JSON.stringify([threadId, look, name]);
  const earlier = others.unanswered.get(key);
  const attempt = earlier ?? { since: others.underWay === 0 ? ServerClock.earliest() : null };
  if (!earlier) {
    others.newest = attempt;
    others.unanswered.set(key, attempt);
  }
  const isMeant: Arrival["isMeant"] = ({ type, sticker }) => (sticker?.id ?? type) === look;
  const isThere = async () => {
    const { since } = attempt;
    if (since === null || attempt !== others.newest) {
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
  others.underWay++;
  try {
    const isTaken = await sendOnce({
      name: key,
      wasTried: earlier !== undefined,
      isThere,
      send: share,
    });
    others.unanswered.delete(key);
    return isTaken;
  } finally {
    others.underWay--;
    letPageGo();
  }
}
