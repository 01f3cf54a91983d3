import type { Server as HttpServer, IncomingMessage } from "node:http";
import type { Duplex } from "node:stream";
import { Server as RoomServer } from "socket.io";
import { WebSocketServer } from "ws";
import type { World } from "../world/World";
import { wholeNumber } from "./http";

/** Chat clients only listen; whatever they send is cut off early. */
const CHAT_MESSAGE_BYTES = 1024;
/** How long a closed room waits for the next request of a client, to tell it that it has closed. */
const GOODBYE_MS = 500;

type Upgrade = (request: IncomingMessage, socket: Duplex, head: Buffer) => void;

const refuseUpgrade: Upgrade = (_request, socket) => {
  socket.end("HTTP/1.1 403 Forbidden\r\nConnection: close\r\n\r\n");
};

/** Lets chat clients in at "/chat", each with the key from its own address; the result ends all. */
export function attachChat(
  server: HttpServer,
  currentWorld: () => World,
  otherSockets: Upgrade = refuseUpgrade,
): () => void {
  const chat = new WebSocketServer({ noServer: true, maxPayload: CHAT_MESSAGE_BYTES });
  server.on("upgrade", (request: IncomingMessage, socket: Duplex, head: Buffer) => {
    socket.on("error", () => socket.destroy());
    const url = new URL(request.url ?? "/", "http://localhost");
    if (url.pathname !== "/chat") {
      return otherSockets(request, socket, head);
    }
    const world = currentWorld();
    const session = world.passKeys.sessionOf(url.searchParams.get("key") ?? "", "chat");
    if (!session) {
      return refuseUpgrade(request, socket, head);
    }
    chat.handleUpgrade(request, socket, head, (client) => {
      const [lastMessage] = (url.searchParams.get("chat") ?? "").split("|");
      const disconnect = world.chat.connect(session.account, client, {
        lastMessageId: wholeNumber(lastMessage),
        eventSequence: wholeNumber(url.searchParams.get("event")),
      });
      client.on("error", () => client.terminate());
      const hangUp = () => client.close();
      session.atEnd.add(hangUp);
      client.on("close", () => {
        session.atEnd.delete(hangUp);
        disconnect();
      });
    });
  });
  return () => {
    for (const client of chat.clients) {
      client.terminate();
    }
  };
}

/** Opens the live rooms on a server of their own: their path is the root. */
export function attachRooms(server: HttpServer, currentWorld: () => World): () => void {
  const rooms = new RoomServer(server, { path: "/", serveClient: false, cors: { origin: true } });
  // The library would wait for half a minute, and the process couldn't end before.
  rooms.engine.on("connection", ({ transport }: { transport: object }) =>
    Object.assign(transport, { closeTimeout: GOODBYE_MS }),
  );
  rooms.on("connection", (client) => {
    const { room, key } = client.handshake.query;
    const world = currentWorld();
    const me = world.passKeys.accountOf(String(key), "room");
    const leave =
      me &&
      world.rooms.connect(me, wholeNumber(String(room)), {
        send: (action, data) => client.emit("msg", [action, data]),
        close: () => client.disconnect(true),
        cut: () => client.conn.close(),
      });
    if (leave) {
      client.on("disconnect", leave);
    } else {
      client.disconnect(true);
    }
  });
  return () => void rooms.close();
}
