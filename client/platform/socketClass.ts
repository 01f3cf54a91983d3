/**
 * Names the runtime's own global WebSocket class, read once at load.
 */
export const SocketClass = globalThis.WebSocket;
