import { perSession } from "../../api/perSession";
import { ServerClock } from "../../model/ServerClock";
import { keepPageOpen } from "../../platform/keepPageOpen";
import { type Arrival, arrivalsIn } from "../common/hasArrived";
import { sendOnce } from "../common/sendOnce";
import { ConversationCopy } from "./ConversationCopy";

/** The app knows the server's time only to about a second, as it does the date of a message. */
const TOLERANCE_MS = 2_000;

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

/** One call to the server, which may have brought one more into the conversation. */
interface Try {
  /** The key of what it sends, and when that first went out. */
  readonly of: string;
  /** By the server's clock; infinite while the call is under way. */
  endedAt: number;
}

const records = perSession(() => ({
  /** When something first went out that may have arrived although sending it has failed. */
  unanswered: new Map<string, number>(),
  /** By conversation and look. */
  tries: new Map<string, Try[]>(),
}));

/**
 * Sends a photo, a video or a sticker into a conversation, and returns whether it was taken. The
 * other member gets it once, however often it is tried. In the conversation it can't be told from
 * others of its look. So it counts as arrived once there are more of them than these can have
 * brought: otherwise one of them would pass for this one, which would be lost.
 */
export async function shareOnce(
  { threadId, look, name }: Shared,
  share: () => Promise<boolean>,
): Promise<boolean> {
  const { unanswered, tries } = records();
  const place = JSON.stringify([threadId, look]);
  const key = JSON.stringify([place, name]);
  const earlier = unanswered.get(key);
  const since = earlier ?? ServerClock.earliest() ?? Number.POSITIVE_INFINITY;
  unanswered.set(key, since);
  const of = `${key} ${since}`;
  const isMeant: Arrival["isMeant"] = ({ type, sticker }) => (sticker?.id ?? type) === look;

  const send = async () => {
    const own = { of, endedAt: Number.POSITIVE_INFINITY };
    tries.set(place, [...(tries.get(place) ?? []), own]);
    try {
      return await share();
    } finally {
      own.endedAt = ServerClock.earliest() ?? own.endedAt;
    }
  };
  const isThere = async () => {
    const copy = ConversationCopy.of(threadId);
    const isShown = () => {
      const others = tries
        .get(place)
        ?.filter((each) => each.of !== of && each.endedAt > since - TOLERANCE_MS);
      const { messages } = copy.state.conversation ?? {};
      const arrived = arrivalsIn(messages, { userId: threadId, since, isMeant });
      return arrived.length > (others?.length ?? 0);
    };
    await copy.refresh().catch((error: unknown) => {
      // The chat server may have brought it, on a connection of its own.
      if (!isShown()) {
        throw error;
      }
    });
    return isShown();
  };

  const letPageGo = keepPageOpen();
  try {
    const isTaken = await sendOnce({ name: key, wasTried: earlier !== undefined, isThere, send });
    unanswered.delete(key);
    return isTaken;
  } finally {
    letPageGo();
  }
}
