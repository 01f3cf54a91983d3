import { messageRecord } from "../answers/conversations";
import { isAccount, type Member } from "./members";
import type { Message } from "./Threads";
import type { World } from "./World";

type ChatAction =
  | "TYPING"
  | "STOPTYPING"
  | "READ"
  | "COUNTER_CHANGE"
  | "UPDATE_SETTINGS"
  | "PHOTOIMPORT_COMPLETE"
  | "PHOTO_UPLOADED"
  | "MODERATOR_WARNING"
  | "TIMEOUT";

interface ChatSocket {
  send(text: string): void;
  close(): void;
}

interface ChatEvent {
  action: ChatAction;
  fromId?: number;
}

/** Events that a client can catch up with; who was typing is old news. */
const REMEMBERED_EVENTS = 20;

interface Line {
  sockets: Set<ChatSocket>;
  sequence: number;
  recent: { sequence: number; event: ChatEvent }[];
}

/** The one-way line to signed-in clients: new messages and signs that something changed. */
export class ChatLine {
  private readonly lines = new Map<Member, Line>();

  constructor(private readonly world: World) {}

  isConnected(member: Member): boolean {
    return (this.lines.get(member)?.sockets.size ?? 0) > 0;
  }

  /** Numbers from which a client that connects now goes on. */
  position(me: Member): { lastMessageId: number; eventSequence: number } {
    return {
      lastMessageId: this.world.threads.lastIdOf(me),
      eventSequence: this.lines.get(me)?.sequence ?? 0,
    };
  }

  /** Connects a client and sends what it has missed; the result disconnects it. */
  connect(
    me: Member,
    socket: ChatSocket,
    since: { lastMessageId: number; eventSequence: number },
  ): () => void {
    const line = this.lineOf(me);
    line.sockets.add(socket);
    const events = line.recent.filter(({ sequence }) => sequence > since.eventSequence);
    const missed = this.world.threads.partners(me).flatMap((other) =>
      this.world.threads
        .messages(me, other)
        .filter(({ id }) => id > since.lastMessageId)
        .map((message) => ({ other, message })),
    );
    missed.sort((a, b) => a.message.id - b.message.id);
    if (events.length > 0) {
      socket.send(frame({ event: events.map(({ event }) => event) }));
    }
    if (missed.length > 0) {
      socket.send(
        frame({ chat: missed.map(({ other, message }) => entry(this.world, me, other, message)) }),
      );
    }
    return () => line.sockets.delete(socket);
  }

  tell(to: Member, action: ChatAction, from: Member | null = null): void {
    if (!isAccount(to)) {
      return;
    }
    const event: ChatEvent = from ? { action, fromId: from.id } : { action };
    const line = this.lineOf(to);
    if (action !== "TYPING" && action !== "STOPTYPING") {
      line.recent.push({ sequence: ++line.sequence, event });
      if (line.recent.length > REMEMBERED_EVENTS) {
        line.recent.shift();
      }
    }
    this.push(to, frame({ event: [event] }));
  }

  deliver(to: Member, other: Member, message: Message): void {
    if (isAccount(to)) {
      this.push(to, frame({ chat: [entry(this.world, to, other, message)] }));
    }
  }

  push(to: Member, text: string): void {
    for (const socket of this.lines.get(to)?.sockets ?? []) {
      socket.send(text);
    }
  }

  hangUp(member: Member): void {
    for (const socket of this.lines.get(member)?.sockets ?? []) {
      socket.close();
    }
  }

  close(): void {
    for (const member of this.lines.keys()) {
      this.hangUp(member);
    }
  }

  private lineOf(member: Member): Line {
    const line = this.lines.get(member) ?? { sockets: new Set(), sequence: 0, recent: [] };
    this.lines.set(member, line);
    return line;
  }
}

/** Lists travel as maps whose keys tell only the order. */
function frame(lists: { event?: unknown[]; chat?: unknown[] }): string {
  return JSON.stringify(
    Object.fromEntries(Object.entries(lists).map(([name, list]) => [name, { ...list }])),
  );
}

/** A message as it stands in answers, under the names that this line has for some of its facts. */
function entry(world: World, me: Member, other: Member, message: Message) {
  const { date, isPremium, ...record } = messageRecord(world, me, other, message);
  return { ...record, dateadd: date, premium: isPremium, isPremium };
}
