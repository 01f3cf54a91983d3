import type { AddressInfo } from "node:net";
import { WebSocketServer } from "ws";
import { openWebSocket } from "./webSocket";

test("hands on text frames and tells each state until the close", async () => {
  const server = new WebSocketServer({ port: 0, host: "127.0.0.1" });
  server.on("connection", (client) => {
    client.send(Buffer.from("binary"));
    client.send('{"chat":{}}');
  });
  await new Promise((listening) => server.once("listening", listening));
  const socket = openWebSocket(`ws://127.0.0.1:${(server.address() as AddressInfo).port}`);
  expect(socket.state).toBe("connecting");
  const text = await new Promise((resolve) => {
    socket.onMessage = resolve;
  });
  expect([text, socket.state]).toEqual(['{"chat":{}}', "open"]);
  const closed = new Promise<void>((resolve) => {
    socket.onClose = resolve;
  });
  socket.close();
  expect(socket.state).toBe("closing");
  await closed;
  expect(socket.state).toBe("closed");
  server.close();
});
