import { SocketClass } from "./socketClass";

type SocketState = "connecting" | "open" | "closing" | "closed";

export interface Socket {
  readonly state: SocketState;
  /** Text frames only. */
  onMessage: (text: string) => void;
  /**
   * The connection broke. This may be called twice,
   * but not when somebody has closed the connection.
   */
  onError: () => void;
  close(): void;
}

const STATES: readonly SocketState[] = ["connecting", "open", "closing", "closed"];
/** The code of a close that nobody has asked for. */
const ABNORMAL_CLOSURE = 1006;

/** Assign the handlers at once: events come only after the caller's own step has ended. */
export function openWebSocket(url: string): Socket {
  const connection = new SocketClass(url);
  const socket: Socket = {
    get state() {
      return STATES[connection.readyState] ?? "closed";
    },
    onMessage: () => {},
    onError: () => {},
    close: () => connection.close(),
  };
  connection.onmessage = ({ data }: { data?: unknown }) => {
    if (typeof data === "string") {
      socket.onMessage(data);
    }
  };
  connection.onerror = () => socket.onError();
  // Only this code tells in browsers that the network is
  // gone. `wasClean` doesn't help, since phones never set it.
  connection.onclose = ({ code }: { code?: number }) => {
    if (code === ABNORMAL_CLOSURE) {
      socket.onError();
    }
  };
  return socket;
}
