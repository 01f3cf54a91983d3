interface RoomSocketListeners {
  readonly onOpen: () => void;
  readonly onMessage: (payload: unknown) => void;
  /**
   * The connection broke, never stood, or the server has sent the member away. Told once, and not to who has
   * closed it.
   */
  readonly onEnd: (reason: string, isSentAway: boolean) => void;
}

interface RoomSocketOptions extends RoomSocketListeners {
  readonly address: string;
  /** Leaves out the requests with which a connection begins on lines that let no socket through. */
  readonly isSocketOnly?: boolean;
}

/** The server's own word for it, which no broken line says. */
const SENT_AWAY = "io server disconnect";

/** Connects to the room of a live stream. It never comes back by itself; the result closes it in any state. */
export function openRoomSocket(options: RoomSocketOptions): () => void {
  const { address, isSocketOnly = false, onOpen, onMessage, onEnd } = options;
  let close: (() => void) | null = () => {};
  const end = (reason: unknown) => {
    if (close) {
      close();
      close = null;
      // The rest of an error may hold the address with its key.
      onEnd(reason instanceof Error ? reason.message : String(reason), reason === SENT_AWAY);
    }
  };
  const connect = async () => {
    const { io } = await import("socket.io-client");
    if (!close) {
      return;
    }
    const socket = io(address, {
      path: "/",
      reconnection: false,
      // Or a second room on the same server would share the first one's connection, and its address.
      forceNew: true,
      ...(isSocketOnly && { transports: ["websocket"] }),
    });
    close = () => socket.off().close();
    socket.on("connect", onOpen);
    socket.on("msg", onMessage);
    socket.on("connect_error", end);
    socket.on("disconnect", end);
  };
  connect().catch(end);
  return () => {
    close?.();
    close = null;
  };
}
