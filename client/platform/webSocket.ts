import { SocketClass } from "./socketClass";

type SocketState = "connecting" | "open" | "closing" | "closed";

export interface Socket {
  readonly state: SocketState;
  /** Text frames only. */
  onMessage: (text: string) => void;
  /** The connection broke. It may be told twice; that somebody closed it is not. */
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
  // Browsers tell in no other way that the network is gone. Phones call no close clean: the code tells.
  connection.onclose = ({ code }: { code?: number }) => {
    if (code === ABNORMAL_CLOSURE) {
      socket.onError();
    }
  };
  return socket;
}
