import { refuse } from "../api/refusal";
import type { MessageType } from "../records";
import { type Account, isAccount, type Member } from "./types";
import type { World } from "./World";

const PAGE = 25;
const HOLD_SECONDS = 60;
/** Older messages of a thread are forgotten, or one talkative pair would fill the memory. */
const MESSAGES_PER_THREAD = 1000;

/** Kinds of notices, the numbers that the client draws them by. */
export const noticeKinds = {
  photoComment: 4,
  match: 5,
  askedForPhoto: 3,
  askedForProfile: 12,
  gift: 17,
  photoUploaded: 21,
  photoLike: 39,
  birthday: 43,
  hiReply: 51,
  thanksReply: 52,
  messageBomb: 53,
  question: 55,
  sticker: 58,
  clip: 60,
  photoSuperLike: 65,
} as const;

export interface Message {
  id: number;
  at: number;
  /** Null for a notice that each of the two sees as coming from the other. */
  from: Member | null;
  to: Member | null;
  type: MessageType;
  text: string;
  notice: number;
  options: Record<string, unknown>;
  isHighlighted: boolean;
  /** The other member gets it only then; 0 = at once. */
  heldUntil: number;
}

export interface Draft {
  text: string;
  type?: MessageType;
  notice?: number;
  options?: Record<string, unknown>;
  isHighlighted?: boolean;
}

/** How one of the two has the thread. */
interface Side {
  readTo: number;
  deletedTo: number;
  isFavourite: boolean;
  isArchived: boolean;
  isFilteredOut: boolean;
  /** A stranger's first messages wait behind a wall for an answer. */
  hasWall: boolean;
}

interface Thread {
  messages: Message[];
  sides: Map<Member, Side>;
}

const newSide = (): Side => ({
  readTo: 0,
  deletedTo: 0,
  isFavourite: false,
  isArchived: false,
  isFilteredOut: false,
  hasWall: false,
});

const noSide: Readonly<Side> = newSide();

/** The conversations: one thread for each pair of members, seen differently by the two. */
export class Threads {
  private readonly byMember = new Map<Member, Map<Member, Thread>>();
  private lastId = 100_000;

  constructor(private readonly world: World) {}

  side(me: Member, other: Member): Readonly<Side> {
    return this.find(me, other)?.sides.get(me) ?? noSide;
  }

  change(me: Member, other: Member, change: Partial<Side>): void {
    const { sides } = this.findOrStart(me, other);
    sides.set(me, { ...(sides.get(me) ?? newSide()), ...change });
  }

  /** What `me` sees of the thread, oldest first. */
  messages(me: Member, other: Member): Message[] {
    const { deletedTo } = this.side(me, other);
    const messages = this.find(me, other)?.messages ?? [];
    return messages.filter(
      (message) => message.id > deletedTo && (message.from === me || !this.isHeld(message)),
    );
  }

  /** The newest messages, or those just older than the message `before`. */
  page(me: Member, other: Member, before: number | null): Message[] {
    const messages = this.messages(me, other);
    return messages.filter((message) => before === null || message.id < before).slice(-PAGE);
  }

  last(me: Member, other: Member): Message | null {
    return this.messages(me, other).at(-1) ?? null;
  }

  unread(me: Member, other: Member): number {
    const { readTo } = this.side(me, other);
    return this.messages(me, other).filter(({ id, from }) => id > readTo && from !== me).length;
  }

  /** Somebody has written words, not only sent notices, before the given time. */
  hasWords(one: Member, other: Member, before = Number.POSITIVE_INFINITY): boolean {
    const messages = this.find(one, other)?.messages ?? [];
    return messages.some(({ type, at }) => type === "MESSAGE" && at < before);
  }

  hasWritten(from: Member, to: Member): boolean {
    const messages = this.find(from, to)?.messages ?? [];
    return messages.some((message) => message.from === from && message.type === "MESSAGE");
  }

  /** Partners of the threads that `me` can open, the latest first. */
  partners(me: Member): Member[] {
    const partners = [...(this.byMember.get(me)?.keys() ?? [])].flatMap((other) => {
      const last = this.world.relations.canMeet(me, other) ? this.last(me, other) : null;
      return last ? [{ other, last }] : [];
    });
    partners.sort((a, b) => b.last.at - a.last.at || b.last.id - a.last.id);
    return partners.map(({ other }) => other);
  }

  /** The partners whose threads stand in the inbox itself, not in one of its side rooms. */
  inbox(me: Member): Member[] {
    return this.partners(me).filter((other) => {
      const { isArchived, isFilteredOut } = this.side(me, other);
      return !isArchived && !isFilteredOut;
    });
  }

  /** The newest message id that `me` has seen come or go. */
  lastIdOf(me: Member): number {
    return this.partners(me).reduce((id, other) => Math.max(id, this.last(me, other)?.id ?? 0), 0);
  }

  isHeld(message: Message): boolean {
    if (message.heldUntil <= this.world.clock.now() || !message.from || !message.to) return false;
    const { vote } = this.world.relations.of(message.from, message.to);
    return vote !== "YES" && message.from.premiumUntil <= this.world.clock.now();
  }

  /** The message of `me` that is being held back, if any. */
  held(me: Member, other: Member): Message | null {
    return this.messages(me, other).find((each) => each.from === me && this.isHeld(each)) ?? null;
  }

  /** Stores a message and tells both members; whoever may not write is refused before this. */
  send(from: Member, to: Member, draft: Draft): Message {
    const isFirst = !this.hasWords(from, to);
    const message = this.add(from, to, { ...draft, from, to });
    if (to.holdsFirstMessages && isFirst && message.type === "MESSAGE") {
      message.heldUntil = message.at + HOLD_SECONDS;
    }
    this.change(from, to, { readTo: message.id, hasWall: false, isArchived: false });
    if (isFirst && isAccount(to) && to.hasContactWall && !this.world.relations.isMatch(to, from)) {
      this.change(to, from, { hasWall: true });
    }
    this.change(to, from, { isArchived: false });
    this.tell(from, to, message);
    return message;
  }

  /** Adds to the history without telling anybody. */
  add(
    one: Member,
    other: Member,
    draft: Draft & { from: Member | null; to: Member | null; at?: number },
  ): Message {
    const { messages } = this.findOrStart(one, other);
    const message: Message = {
      id: ++this.lastId,
      at: draft.at ?? this.world.clock.now(),
      from: draft.from,
      to: draft.to,
      type: draft.type ?? (draft.notice ? "NOTIFICATION" : "MESSAGE"),
      text: draft.text,
      notice: draft.notice ?? 0,
      options: draft.options ?? {},
      isHighlighted: draft.isHighlighted ?? false,
      heldUntil: 0,
    };
    messages.push(message);
    if (messages.length > MESSAGES_PER_THREAD) messages.shift();
    return message;
  }

  tellMatch(one: Member, other: Member): void {
    const notice = this.add(one, other, {
      text: "You like each other",
      notice: noticeKinds.match,
      from: null,
      to: null,
    });
    this.tell(one, other, notice);
  }

  markRead(me: Member, other: Member): void {
    const last = this.last(me, other);
    if (!last || this.side(me, other).readTo >= last.id) return;
    this.change(me, other, { readTo: last.id });
    this.world.chat.tell(other, "READ", me);
    this.world.counterChanged(me);
  }

  /** Gone for `me`; the other member keeps the thread. */
  delete(me: Member, other: Member): void {
    const last = this.last(me, other);
    if (last) this.change(me, other, { deletedTo: last.id, isArchived: false, hasWall: false });
    this.world.counterChanged(me);
  }

  /** Refuses what the real service refuses before a message is taken. */
  checkCanWrite(me: Account, other: Member): void {
    if (other.isDeleted) refuse(410, "This member has left");
    if (other.isHelpdesk) return;
    if (!this.world.relations.canMeet(me, other)) refuse(603, "This member can't be contacted");
    if (this.world.limits.isTimedOut(me)) refuse(608, "Not allowed to write now");
    if (!this.world.limits.canWrite(me)) refuse(608, "No messages left today");
  }

  private tell(one: Member, other: Member, message: Message): void {
    this.world.chat.deliver(one, other, message);
    if (!this.isHeld(message)) this.world.chat.deliver(other, one, message);
    this.world.counterChanged(one, other);
  }

  private find(me: Member, other: Member): Thread | undefined {
    return this.byMember.get(me)?.get(other);
  }

  private findOrStart(me: Member, other: Member): Thread {
    const found = this.find(me, other);
    if (found) return found;
    const thread: Thread = { messages: [], sides: new Map() };
    for (const [one, two] of [
      [me, other],
      [other, me],
    ] as const) {
      const threads = this.byMember.get(one) ?? new Map<Member, Thread>();
      threads.set(two, thread);
      this.byMember.set(one, threads);
    }
    return thread;
  }
}
