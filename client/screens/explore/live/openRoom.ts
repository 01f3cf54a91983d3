import { LiveRoomNews } from "../../../model/liveStreams";
import { Person } from "../../../model/members";
import { openRoomSocket } from "../../../platform/roomSocket";

/**
 * What can happen in the room of a live stream. The app only listens there: what a member writes
 * goes through calls of the service.
 */
export interface RoomListeners {
  readonly onMessage: (text: string, from: Person) => void;
  readonly onLike: (from: Person) => void;
  readonly onShare: () => void;
  readonly onJoin: (viewers: number, who: Person) => void;
  readonly onLeave: (viewers: number, who: Person) => void;
  /** The moderators have ended the stream of the member with that id. */
  readonly onKick: (userId: number | null) => void;
}

interface RoomOptions extends RoomListeners {
  readonly address: string;
  readonly isSocketOnly?: boolean;
  readonly onOpen: () => void;
  /** The connection is cut, never stood, or the server has sent the member away. */
  readonly onEnd: (isSentAway: boolean) => void;
}

/**
 * The pause before the next try. Without it, a server in trouble would be called again and again.
 */
const RETURN_AFTER_MS = 2000;

/**
 * A room no longer exists if it sends the streamer away this soon after they have come, twice in a
 * row.
 */
const AT_ONCE_MS = 1000;
const MOST_REFUSALS = 2;

type Tell = (room: RoomListeners, news: LiveRoomNews, who: Person) => void;

const ACTIONS = new Map<unknown, Tell>([
  ["explorelive|message", (room, { message }, who) => room.onMessage(message ?? "", who)],
  ["explorelive|like", (room, _news, who) => room.onLike(who)],
  ["explorelive|share", (room) => room.onShare()],
  ["explorelive|join", (room, { viewers }, who) => room.onJoin(viewers ?? 0, who)],
  ["explorelive|leave", (room, { viewers }, who) => room.onLeave(viewers ?? 0, who)],
  ["explorelive|kick_streamer", (room, { uid }) => room.onKick(uid)],
]);

/** News that can't be read is left out: the stream goes on. */
function hear(room: RoomListeners, payload: unknown): void {
  const [action, data] = Array.isArray(payload) ? payload : [];
  const tell = ACTIONS.get(action);
  if (!tell) {
    console.warn(`unhandled action[${action}]`);
    return;
  }
  try {
    const news = LiveRoomNews.fromJson(data as object);
    tell(room, news, news.user ?? new Person());
  } catch (error) {
    console.error("Could not read what happens in a live room", error);
  }
}

/** Listens to what happens in a live room. The returned function leaves the room. */
export function openRoom(options: RoomOptions): () => void {
  const { address, isSocketOnly, onOpen, onEnd } = options;
  return openRoomSocket({
    address,
    isSocketOnly,
    onOpen,
    onMessage: (payload) => hear(options, payload),
    onEnd: (reason, isSentAway) => {
      console.warn("The connection to a live room has ended", reason);
      onEnd(isSentAway);
    },
  });
}

interface StayOptions extends RoomListeners, Pick<RoomOptions, "address"> {
  /** The server has ended the stream, and nobody sees the streamer any more. */
  readonly onClosed: () => void;
}

/**
 * Does the same for the streamer, and enters the room again whenever the connection is cut:
 * otherwise they would go on talking to people whom they no longer hear.
 */
export function stayInRoom(options: StayOptions): () => void {
  let leaveRoom = () => {};
  let pause: ReturnType<typeof setTimeout> | undefined;
  let refusals = 0;
  const enter = () => {
    let openedAt = Number.NEGATIVE_INFINITY;
    leaveRoom = openRoom({
      ...options,
      isSocketOnly: true,
      onOpen: () => {
        openedAt = Date.now();
      },
      onEnd: (isSentAway) => {
        // Only being sent away counts: a weak line may break as soon, and must not end the stream.
        const isRefused = isSentAway && Date.now() - openedAt < AT_ONCE_MS;
        refusals = isRefused ? refusals + 1 : 0;
        if (refusals === MOST_REFUSALS) {
          options.onClosed();
        } else {
          pause = setTimeout(enter, RETURN_AFTER_MS);
        }
      },
    });
  };
  enter();
  return () => {
    clearTimeout(pause);
    leaveRoom();
  };
}
