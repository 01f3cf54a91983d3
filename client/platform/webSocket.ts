import { SocketClass } from "./socketClass";

type SocketState = "connecting" | "open" | "closing" | "closed";

export interface Socket {
  readonly state: SocketState;
  /** Text frames only. */
  onMessage: (text: string) => void;
  onError: () => void;
  onClose: () => void;
  close(): void;
}

const STATES: readonly SocketState[] = ["connecting", "open", "closing", "closed"];

/** Assign the handlers at once: events come only after the caller's own step has ended. */
export function openWebSocket(url: string): Socket {
  const connection = new SocketClass(url);
  const socket: Socket = {
    get state() {
      return STATES[connection.readyState] ?? "closed";
    },
    onMessage: () => {},
    onError: () => {},
    onClose: () => {},
    close: () => connection.close(),
  };
  connection.onmessage = ({ data }: { data?: unknown }) => {
    if (typeof data === "string") {
      socket.onMessage(data);
    }
  };
  connection.onerror = () => socket.onError();
  connection.onclose = () => socket.onClose();
  return socket;
}
