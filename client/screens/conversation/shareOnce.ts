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

/** Something that is sent, however often it is tried. */
interface Parcel {
  /** When it first went out, by the server's clock. */
  readonly since: number;
}

/** One call to the server, which may have brought its parcel into the conversation. */
interface Call {
  readonly parcel: Parcel;
  /** Infinite while it is under way. */
  endedAt: number;
}

/** All that goes into one conversation and looks the same there: one could pass for another. */
class Lookalikes {
  /** What may have arrived although sending it has failed, by name. */
  private readonly unanswered = new Map<string, Parcel>();
  private readonly calls: Call[] = [];

  constructor(private readonly shared: Pick<Shared, "threadId" | "look">) {}

  async share(name: string, share: () => Promise<boolean>): Promise<boolean> {
    const earlier = this.unanswered.get(name);
    const parcel = earlier ?? { since: ServerClock.earliest() ?? Number.POSITIVE_INFINITY };
    this.unanswered.set(name, parcel);
    const isTaken = await sendOnce({
      name: JSON.stringify([this.shared, name]),
      wasTried: earlier !== undefined,
      isThere: () => this.hasCome(parcel),
      send: () => this.call(parcel, share),
    });
    this.unanswered.delete(name);
    return isTaken;
  }

  private async call(parcel: Parcel, share: () => Promise<boolean>): Promise<boolean> {
    const call = { parcel, endedAt: Number.POSITIVE_INFINITY };
    this.calls.push(call);
    try {
      return await share();
    } finally {
      call.endedAt = ServerClock.earliest() ?? call.endedAt;
    }
  }

  /** Looks for it in the conversation, which shows it then. Fails when that can't be read. */
  private async hasCome(parcel: Parcel): Promise<boolean> {
    const copy = ConversationCopy.of(this.shared.threadId);
    const isShown = () => this.isAmong(copy.state.conversation?.messages, parcel);
    await copy.refresh().catch((error: unknown) => {
      // The chat server may have brought it, on a connection of its own.
      if (!isShown()) {
        throw error;
      }
    });
    return isShown();
  }

  /** Whether there are more than all others can have brought: one of those must not pass for it. */
  private isAmong(messages: Parameters<typeof arrivalsIn>[0], parcel: Parcel): boolean {
    const { threadId: userId, look } = this.shared;
    const { since } = parcel;
    const others = this.calls.filter(
      (call) => call.parcel !== parcel && call.endedAt > since - TOLERANCE_MS,
    );
    const isMeant: Arrival["isMeant"] = ({ type, sticker }) => (sticker?.id ?? type) === look;
    return arrivalsIn(messages, { userId, since, isMeant }).length > others.length;
  }
}

/** By conversation and look. */
const sent = perSession(() => new Map<string, Lookalikes>());

/**
 * Sends a photo, a video or a sticker into a conversation, and returns whether it was taken. The
 * other member gets it once, however often it is tried.
 */
export function shareOnce(
  { threadId, look, name }: Shared,
  share: () => Promise<boolean>,
): Promise<boolean> {
  const place = JSON.stringify([threadId, look]);
  const lookalikes = sent().get(place) ?? new Lookalikes({ threadId, look });
  sent().set(place, lookalikes);
  return lookalikes.share(JSON.stringify(name), share).finally(keepPageOpen());
}
