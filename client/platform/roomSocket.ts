interface RoomSocketListeners {
  readonly onOpen: () => void;
  readonly onMessage: (payload: unknown) => void;
  /**
   * Called once when the connection breaks, can't be made, or the server
   * sends the member away. Not called when the caller has closed it.
   */
  readonly onEnd: (reason: string, isSentAway: boolean) => void;
}

interface RoomSocketOptions extends RoomSocketListeners {
  readonly address: string;
  /**
   * Uses a WebSocket from the start, without the usual requests for networks that block WebSockets.
   */
  readonly isSocketOnly?: boolean;
}

/** The reason for a disconnect by the server. A broken connection has another one. */
const SENT_AWAY = "io server disconnect";

/**
 * Connects to the room of a live stream. A lost connection
 * isn't made again. The result closes it in any state.
 */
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
      // Otherwise a second room on the same server would
      // share the first one's connection, and its address.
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
