import type * as Records from "../records";
import { type Account, isAccount, type Member } from "./members";
import type { World } from "./World";

const PAGE = 25;
export const HOLD_SECONDS = 60;
/** Older messages of a thread are forgotten, or one talkative pair would fill the memory. */
const MESSAGES_PER_THREAD = 10_000;

/** The kinds of notices, by the numbers that the client knows. */
export const noticeKinds = {
  askedForPrivatePhotos: 1,
  unlockGranted: 2,
  askedForPhoto: 3,
  photoComment: 4,
  match: 5,
  askedForProfile: 12,
  gift: 17,
  photoUploaded: 21,
  invitation: 36,
  photoLike: 39,
  birthday: 43,
  askedToVerify: 44,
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
  type: Records.MessageType;
  text: string;
  notice: number;
  options: Record<string, unknown>;
  isHighlighted: boolean;
  /** The other member gets it only then; 0 = at once. */
  heldUntil: number;
}

export interface Draft {
  /** Left out for what the service tells in its own words, such as a like of a photo. */
  text?: string;
  type?: Records.MessageType;
  notice?: number;
  options?: Record<string, unknown>;
}

/** What is different for each of the two in a thread. */
export interface Side {
  readTo: number;
  deletedTo: number;
  isFavourite: boolean;
  isArchived: boolean;
  isFilteredOut: boolean;
  /** A stranger's first messages wait behind a wall for an answer. */
  hasWall: boolean;
  /** How often the other was turned away at that wall. */
  dismissals: number;
  /** Only premium members can read it. */
  isSecret: boolean;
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
  dismissals: 0,
  isSecret: false,
});

/** Whether somebody wrote the message: notices only tell that something was done. */
export const isWritten = ({ type }: Message) => type !== "NOTIFICATION";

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

  /** The messages of the thread that `me` can see, oldest first. */
  messages(me: Member, other: Member): Message[] {
    return this.isLocked(me, other) ? [] : this.arrived(me, other);
  }

  private arrived(me: Member, other: Member): Message[] {
    const { deletedTo } = this.side(me, other);
    const messages = this.find(me, other)?.messages ?? [];
    return messages.filter((message) => this.hasArrived(message, me, deletedTo));
  }

  private hasArrived(message: Message, me: Member, deletedTo: number): boolean {
    return message.id > deletedTo && (message.from === me || !this.isHeld(message));
  }

  /** The newest messages, or those just older than the message `before`. */
  page(me: Member, other: Member, before: number | null): Message[] {
    const messages = this.messages(me, other);
    return messages.filter((message) => before === null || message.id < before).slice(-PAGE);
  }

  last(me: Member, other: Member): Message | null {
    const thread = this.find(me, other);
    return thread ? this.lastOf(thread, me) : null;
  }

  /**
   * Searches from the end, because a long inbox asks this for every thread, and threads can be
   * long, too.
   */
  private lastOf({ messages, sides }: Thread, me: Member): Message | null {
    const { deletedTo, isSecret } = sides.get(me) ?? noSide;
    if (isSecret && !this.world.limits.isPremium(me)) {
      return null;
    }
    return messages.findLast((each) => this.hasArrived(each, me, deletedTo)) ?? null;
  }

  unread(me: Member, other: Member): number {
    const { readTo } = this.side(me, other);
    if ((this.last(me, other)?.id ?? 0) <= readTo) {
      return 0;
    }
    // The inbox hides these notices, so nobody would come to read them.
    const hidden: number[] = [noticeKinds.invitation];
    if (this.world.relations.match(me, other)?.isExpired) {
      hidden.push(noticeKinds.match);
    }
    return this.messages(me, other).filter(
      ({ id, from, notice }) => id > readTo && from !== me && !hidden.includes(notice),
    ).length;
  }

  /** How many messages of `me` the other hasn't seen. */
  unseen(me: Member, other: Member): number {
    const { readTo } = this.side(other, me);
    return this.messages(me, other).filter(({ id, from }) => id > readTo && from === me).length;
  }

  /** Somebody has written words, not only sent notices, before the given time. */
  hasWords(one: Member, other: Member, before = Number.POSITIVE_INFINITY): boolean {
    const messages = this.find(one, other)?.messages ?? [];
    return messages.some((message) => isWritten(message) && message.at < before);
  }

  hasWritten(from: Member, to: Member): boolean {
    const messages = this.find(from, to)?.messages ?? [];
    return messages.some((message) => message.from === from && isWritten(message));
  }

  /** The last word is the member's own. */
  isAnswered(me: Member, other: Member): boolean {
    return this.messages(me, other).filter(isWritten).at(-1)?.from === me;
  }

  /**
   * The others in the threads of `me` for which `fits` is true and which `me` can open, the latest
   * first.
   */
  partners(me: Member, fits: (side: Readonly<Side>) => boolean = () => true): Member[] {
    const partners: { other: Member; last: Message }[] = [];
    for (const [other, thread] of this.byMember.get(me) ?? []) {
      const last = fits(thread.sides.get(me) ?? noSide) ? this.lastOf(thread, me) : null;
      if (last && this.world.relations.canMeet(me, other)) {
        partners.push({ other, last });
      }
    }
    partners.sort((a, b) => b.last.at - a.last.at || b.last.id - a.last.id);
    return partners.map(({ other }) => other);
  }

  /** The partners whose threads are in the inbox itself, neither archived nor filtered out. */
  inbox(me: Account): Member[] {
    const hasOtherInbox = me.settingsOfScenario.hasOtherInbox !== false;
    return this.partners(
      me,
      ({ isArchived, isFilteredOut }) => !isArchived && !(isFilteredOut && hasOtherInbox),
    );
  }

  /** The members whose messages `me` could read only with premium. */
  secretPartners(me: Member): Member[] {
    return [...(this.byMember.get(me)?.keys() ?? [])].filter((other) => this.isLocked(me, other));
  }

  /** The id of the newest message in all threads of `me`. */
  lastIdOf(me: Member): number {
    return this.partners(me).reduce((id, other) => Math.max(id, this.last(me, other)?.id ?? 0), 0);
  }

  isHeld(message: Message): boolean {
    if (message.heldUntil <= this.world.clock.now() || !message.from || !message.to) {
      return false;
    }
    const { vote } = this.world.relations.of(message.from, message.to);
    return vote !== "YES" && !this.world.limits.isPremium(message.from);
  }

  /** The message of `me` that is being held back, if any. */
  held(me: Member, other: Member): Message | null {
    return this.messages(me, other).find((each) => each.from === me && this.isHeld(each)) ?? null;
  }

  /** Stores a message and tells both members; whoever may not write is refused before this. */
  send(from: Member, to: Member, draft: Draft): Message {
    const isFirst = !this.hasWords(from, to);
    const isNewContact = !this.hasWritten(to, from) && this.last(to, from) === null;
    this.markRead(from, to);
    const message = this.add(from, to, { ...draft, from, to });
    if (to.holdsFirstMessages && isFirst && isWritten(message)) {
      this.hold(message, HOLD_SECONDS);
    }
    const isBack = { hasWall: false, isArchived: false, isFilteredOut: false };
    this.change(from, to, { readTo: message.id, ...isBack });
    const reception = isNewContact ? this.world.etiquette.reception(to, from) : {};
    this.change(to, from, { isArchived: false, ...reception });
    this.tell(from, to, message);
    const reply = isFirst ? this.world.etiquette.preparedReply(to, message) : null;
    if (reply) {
      this.tell(to, from, this.add(to, from, { ...reply, from: to, to: from }));
    }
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
      text: draft.text ?? "",
      notice: draft.notice ?? 0,
      options: draft.options ?? {},
      // A super-like was paid for and stands out already: the client must not offer to highlight
      // it.
      isHighlighted: draft.notice === noticeKinds.photoSuperLike,
      heldUntil: 0,
    };
    messages.push(message);
    if (message.from) {
      // Whoever has written was online then.
      message.from.lastOnlineAt = Math.max(message.from.lastOnlineAt, message.at);
    }
    if (messages.length > MESSAGES_PER_THREAD) {
      messages.shift();
    }
    return message;
  }

  tellMatch(one: Member, other: Member): void {
    const notice = this.add(one, other, { notice: noticeKinds.match, from: null, to: null });
    this.tell(one, other, notice);
  }

  markRead(me: Member, other: Member): void {
    const last = this.last(me, other);
    if (!last || this.side(me, other).readTo >= last.id) {
      return;
    }
    this.change(me, other, { readTo: last.id });
    this.world.chat.tell(other, "READ", me);
    this.world.counterChanged(me);
  }

  /** Gone for `me`; the other member keeps the thread. */
  delete(me: Member, other: Member): void {
    const last = this.arrived(me, other).at(-1);
    const isGone = { isArchived: false, hasWall: false, isSecret: false };
    if (last) {
      this.change(me, other, { ...isGone, deletedTo: last.id });
    }
    this.world.counterChanged(me);
  }

  /** Lets a message wait until its time comes, or the writer likes the other or gets premium. */
  hold(message: Message, seconds: number): void {
    const { from, to } = message;
    if (!from || !to) {
      return;
    }
    message.heldUntil = this.world.clock.now() + seconds;
    if (!this.isHeld(message)) {
      message.heldUntil = 0;
      return;
    }
    const isReleased = () => !this.isHeld(message);
    this.world.agenda.when(isReleased, () => {
      // Otherwise the message would vanish again if the like were taken back.
      message.heldUntil = 0;
      this.deliver(to, from, message);
      if (isAccount(from)) {
        this.world.partners.receive(from, to);
      }
    });
  }

  /** `me` needs premium to read any of it. */
  isLocked(me: Member, other: Member): boolean {
    return this.side(me, other).isSecret && !this.world.limits.isPremium(me);
  }

  private tell(one: Member, other: Member, message: Message): void {
    this.deliver(one, other, message);
    if (!this.isHeld(message)) {
      this.deliver(other, one, message);
    }
  }

  /** Whoever has hidden or blocked the other hears nothing of it. */
  private deliver(me: Member, other: Member, message: Message): void {
    if (!other.isHelpdesk && !this.world.relations.canMeet(me, other)) {
      return;
    }
    if (!this.isLocked(me, other)) {
      this.world.chat.deliver(me, other, message);
    }
    this.world.counterChanged(me);
  }

  private find(me: Member, other: Member): Thread | undefined {
    return this.byMember.get(me)?.get(other);
  }

  private findOrStart(me: Member, other: Member): Thread {
    const found = this.find(me, other);
    if (found) {
      return found;
    }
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
