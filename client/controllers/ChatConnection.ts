import { ApplicationApiModule } from "../api/ApplicationApiModule";
import { Utils } from "../core/Utils";
import type { ZorrinServer } from "../model/conversations";
import { openWebSocket, type Socket } from "../platform/webSocket";

/** One lost call would leave the member without news for a minute. */
const ATTEMPTS = 3;
const ASK_AGAIN_AFTER_MS = 2_000;

interface Owner {
  onFrame(text: string): void;
  /** The connection broke by a failure, not by a closing. */
  onBroken(): void;
}

/** Where to listen, and from which message and event on. */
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

  /** Nothing more is heard of it, whatever is still on its way. */
  close(): void {
    this.hasEnded = true;
    this.socket?.close();
  }

  private async findServer(): Promise<ZorrinServer | null> {
    for (let attempt = 1; ; attempt++) {
      try {
        return await ApplicationApiModule.getZorrinServer();
      } catch (error) {
        if (attempt === ATTEMPTS) {
          throw error;
        }
      }
      await Utils.sleep(ASK_AGAIN_AFTER_MS);
      if (this.hasEnded) {
        return null;
      }
    }
  }

  private async open(): Promise<void> {
    const server = await this.findServer();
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
