import { ApplicationApiModule } from "../api/ApplicationApiModule";
import { tryForAMinute } from "../core/tryForAMinute";
import type { ZorrinServer } from "../model/conversations";
import { openWebSocket, type Socket } from "../platform/webSocket";

interface Owner {
  onFrame(text: string): void;
  /** The connection broke by a failure, not by a closing. */
  onBroken(): void;
}

/** The address of the chat server, with the message and the event after which to listen. */
function socketAddress(server: ZorrinServer): string {
  const { lastmessageid, chatsequenceid, eventsequenceid } = server;
  const chat = encodeURIComponent(`${lastmessageid}|${chatsequenceid}`);
  return `${server.server}&chat=${chat}&event=${eventsequenceid ?? ""}`;
}

/** One connection to the chat server, from the search for its address to its end. */
export class ChatConnection {
  /** Never fails. */
  readonly opened: Promise<void>;
  private socket: Socket | null = null;
  private hasEnded = false;

  constructor(private readonly owner: Owner) {
    this.opened = this.open().catch((error) => {
      this.hasEnded = true;
      console.error("Could not connect to the chat server", error);
    });
  }

  get isAlive(): boolean {
    const { socket } = this;
    return !this.hasEnded && (!socket || socket.state === "connecting" || socket.state === "open");
  }

  /** The owner hears nothing more, whatever is still on its way. */
  close(): void {
    this.hasEnded = true;
    this.socket?.close();
  }

  private async open(): Promise<void> {
    const server = await tryForAMinute(
      () => ApplicationApiModule.getZorrinServer(),
      () => this.hasEnded,
    );
    if (this.hasEnded) {
      return;
    }
    if (!server?.server) {
      throw new Error("There is no chat server");
    }
    const socket = openWebSocket(socketAddress(server));
    this.socket = socket;
    socket.onMessage = (text) => {
      if (!this.hasEnded) {
        this.owner.onFrame(text);
      }
    };
    socket.onError = () => {
      if (!this.hasEnded) {
        this.close();
        this.owner.onBroken();
      }
    };
  }
}
