/*
 * Runs `openWebSocket` against a real server on this machine, started anew for each test. A test
 * first sets what the server does with a connection, then connects and follows the socket's state
 * to its end.
 */
import type { AddressInfo } from "node:net";
import { WebSocketServer } from "ws";
import { openWebSocket, type Socket } from "./webSocket";

let server: WebSocketServer;

beforeEach(async () => {
  // Port 0 lets the system pick a free one, which `address()` knows only once the server is
  // listening.
  server = new WebSocketServer({ port: 0, host: "127.0.0.1" });
  await new Promise((listening) => server.once("listening", listening));
});
afterEach(() => server.close());

const connect = () => openWebSocket(`ws://127.0.0.1:${(server.address() as AddressInfo).port}`);

/** By the time that the state is reached, all events before it have been told. */
async function reach(socket: Socket, state: Socket["state"]): Promise<void> {
  while (socket.state !== state) {
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
}

test("hands on text frames only, and knows its state until it is closed", async () => {
  server.on("connection", (client) => {
    // Sent first, so this would be the awaited message if binary frames weren't dropped.
    client.send(Buffer.from("binary"));
    client.send('{"chat":{}}');
  });
  const socket = connect();
  expect(socket.state).toBe("connecting");
  const text = await new Promise((resolve) => {
    socket.onMessage = resolve;
  });
  expect([text, socket.state]).toEqual(['{"chat":{}}', "open"]);
  socket.close();
  expect(socket.state).toBe("closing");
  await reach(socket, "closed");
});

// `terminate` skips the closing handshake, which a client sees as code 1006.
test.each([
  ["close", 0],
  ["terminate", 1],
] as const)('a "%s" by the server is reported as %i errors', async (end, errors) => {
  server.on("connection", (client) => client[end]());
  const socket = connect();
  socket.onError = jest.fn();
  await reach(socket, "closed");
  expect(socket.onError).toHaveBeenCalledTimes(errors);
});
