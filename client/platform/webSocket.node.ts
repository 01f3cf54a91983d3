/*
 * Wraps a connection of the `ws` library for Node, and passes its events to whatever handlers the
 * socket holds at that moment.
 */
import { WebSocket } from "ws";
import type { Socket, SocketState } from "./webSocket";

const STATES: readonly SocketState[] = ["connecting", "open", "closing", "closed"];

export function openWebSocket(url: string): Socket {
  const connection = new WebSocket(url);
  const socket: Socket = {
    get state() {
      return STATES[connection.readyState] ?? "closed";
    },
    onMessage: () => {},
    onError: () => {},
    onClose: () => {},
    close: () => connection.close(),
  };
  connection.on("message", (data, isBinary) => {
    // `ws` delivers text as bytes too, so only the flag tells the two kinds apart.
    if (!isBinary) socket.onMessage(String(data));
  });
  connection.on("error", () => socket.onError());
  connection.on("close", () => socket.onClose());
  return socket;
}
