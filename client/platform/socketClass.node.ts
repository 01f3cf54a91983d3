export { WebSocket as SocketClass } from "ws";
