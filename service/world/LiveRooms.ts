import { briefPersonRecord } from "../answers/people";
import type { Account, Member } from "./members";
import type { World } from "./World";

interface RoomSocket {
  send(action: string, data: unknown): void;
  /** Sends the member away. */
  close(): void;
  /** The line breaks without a word. */
  cut(): void;
}

interface Viewer {
  member: Account;
  /** Null from the call that announces the viewer until the socket is there. */
  socket: RoomSocket | null;
}

interface Room {
  streamer: Member;
  broadcast: RoomSocket | null;
  viewers: Map<Member, Viewer>;
  shares: number;
}

const startOf = (action: string) => `explorelive|${action}`;

/** One room for each live stream; whoever is connected hears what happens in it. */
export class LiveRooms {
  private readonly rooms = new Map<Member, Room>();

  constructor(private readonly world: World) {}

  open(streamer: Member): void {
    this.closeRoom(streamer);
    this.rooms.set(streamer, { streamer, broadcast: null, viewers: new Map(), shares: 0 });
  }

  isOpen(streamer: Member): boolean {
    return this.rooms.has(streamer);
  }

  viewers(streamer: Member): number {
    return this.rooms.get(streamer)?.viewers.size ?? 0;
  }

  shares(streamer: Member): number {
    return this.rooms.get(streamer)?.shares ?? 0;
  }

  streamers(): Member[] {
    return [...this.rooms.keys()];
  }

  /** Only those who are in a room can do something there. */
  isInside(me: Account, streamer: Member): boolean {
    const room = this.rooms.get(streamer);
    return room !== undefined && (me === streamer || room.viewers.has(me));
  }

  /** The room's address for one member, with the key that names the member there. */
  address(me: Account, streamer: Member): string {
    const key = this.world.passKeys.issue(me, "room");
    return `${this.world.addresses.rooms}/?room=${streamer.id}&key=${key}`;
  }

  /** False when the stream is over. The others hear of the viewer once the socket is there. */
  startViewing(me: Account, streamer: Member): boolean {
    const room = this.rooms.get(streamer);
    if (!room) {
      return false;
    }
    if (!room.viewers.has(me)) {
      room.viewers.set(me, { member: me, socket: null });
    }
    return true;
  }

  stopViewing(me: Account, streamer: Member): void {
    const room = this.rooms.get(streamer);
    const viewer = room?.viewers.get(me);
    if (!room || !viewer) {
      return;
    }
    room.viewers.delete(me);
    viewer.socket?.close();
    if (viewer.socket) {
      this.tell(streamer, "leave", {
        viewers: room.viewers.size,
        user: briefPersonRecord(this.world, me),
      });
    }
  }

  /** Breaks the connection of somebody in the room. They may come back. */
  cut(me: Account, streamer: Member): void {
    const room = this.rooms.get(streamer);
    (me === streamer ? room?.broadcast : room?.viewers.get(me)?.socket)?.cut();
  }

  /** Connects the broadcaster or an announced viewer; the result ends the connection. */
  connect(me: Account, streamerId: number, socket: RoomSocket): (() => void) | null {
    const streamer = this.world.member(streamerId);
    const room = streamer ? this.rooms.get(streamer) : undefined;
    if (!streamer || !room) {
      return null;
    }
    if (me === streamer) {
      room.broadcast = socket;
      return () => {
        if (room.broadcast === socket) {
          room.broadcast = null;
        }
      };
    }
    const viewer = room.viewers.get(me) ?? { member: me, socket: null };
    const isNew = viewer.socket === null;
    viewer.socket = socket;
    room.viewers.set(me, viewer);
    if (isNew) {
      this.tell(streamer, "join", {
        viewers: room.viewers.size,
        user: briefPersonRecord(this.world, me),
      });
    }
    return () => {
      if (viewer.socket === socket) {
        this.stopViewing(me, streamer);
      }
    };
  }

  /** Says something to everybody in the room, the streamer too. */
  tell(streamer: Member, action: string, data: Record<string, unknown>): void {
    const room = this.rooms.get(streamer);
    if (!room) {
      return;
    }
    for (const socket of [
      room.broadcast,
      ...[...room.viewers.values()].map((each) => each.socket),
    ]) {
      socket?.send(startOf(action), data);
    }
  }

  /** Somebody in the room does something that the others see. */
  act(me: Member, streamer: Member, action: "like" | "share" | "message", message?: string): void {
    const room = this.rooms.get(streamer);
    if (room && action === "share") {
      room.shares++;
    }
    this.tell(streamer, action, {
      ...(message === undefined ? {} : { message }),
      user: briefPersonRecord(this.world, me),
    });
  }

  /** The moderators end a stream; whoever is in the room hears why. */
  removeStreamer(streamer: Member): void {
    this.tell(streamer, "kick_streamer", { uid: streamer.id });
    this.closeRoom(streamer);
  }

  closeRoom(streamer: Member): void {
    const room = this.rooms.get(streamer);
    this.rooms.delete(streamer);
    if (!room) {
      return;
    }
    room.broadcast?.close();
    for (const { socket } of room.viewers.values()) {
      socket?.close();
    }
  }

  close(): void {
    for (const streamer of [...this.rooms.keys()]) {
      this.closeRoom(streamer);
    }
  }
}
