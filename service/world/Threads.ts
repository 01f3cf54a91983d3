import { refuse } from "../api/refusal";
import type { MessageType } from "../records";
import { type Account, isAccount, type Member } from "./types";
import type { World } from "./World";

const PAGE = 25;
export const HOLD_SECONDS = 60;
/** Who has never answered gets no more than these, unless the writer has premium. */
const MESSAGES_WITHOUT_REPLY = 2;
/** A first message of so few letters is a mere "hi". */
const SHORT_MESSAGE_LETTERS = 12;
/** Older messages of a thread are forgotten, or one talkative pair would fill the memory. */
const MESSAGES_PER_THREAD = 1000;

/** Kinds of notices, the numbers that the client draws them by. */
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

/** Somebody wrote it, unlike the notice that something was done. */
const isWritten = ({ type }: Message) => type !== "NOTIFICATION";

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
    return this.isLocked(me, other) ? [] : this.arrived(me, other);
  }

  private arrived(me: Member, other: Member): Message[] {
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
    // The inbox hides these notices, so nobody would come to read them.
    const hidden: number[] = [noticeKinds.invitation];
    if (this.world.relations.match(me, other)?.isExpired) hidden.push(noticeKinds.match);
    return this.messages(me, other).filter(
      ({ id, from, notice }) => id > readTo && from !== me && !hidden.includes(notice),
    ).length;
  }

  /** What `me` has sent and the other hasn't seen. */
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

  /** The other has to answer before `me` can write more. */
  awaitsReply(me: Member, other: Member): boolean {
    if (other.isHelpdesk || this.world.limits.isPremium(me) || this.hasWritten(other, me)) {
      return false;
    }
    const written = this.messages(me, other).filter(isWritten).length;
    return written >= MESSAGES_WITHOUT_REPLY && !this.world.relations.isMatch(me, other);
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

  /** Those whose messages `me` could read with premium. */
  secretPartners(me: Member): Member[] {
    return [...(this.byMember.get(me)?.keys() ?? [])].filter((other) => this.isLocked(me, other));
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
    const isNewContact = !this.hasWritten(to, from) && this.last(to, from) === null;
    const message = this.add(from, to, { ...draft, from, to });
    if (to.holdsFirstMessages && isFirst && isWritten(message)) this.hold(message, HOLD_SECONDS);
    const isBack = { hasWall: false, isArchived: false, isFilteredOut: false };
    this.change(from, to, { readTo: message.id, ...isBack });
    this.change(to, from, { isArchived: false, ...(isNewContact ? this.reception(to, from) : {}) });
    this.tell(from, to, message);
    if (isFirst) this.answerFor(to, from, message);
    return message;
  }

  /** Where the first contact of somebody ends up. */
  private reception(me: Member, from: Member): Partial<Side> {
    const isWelcome = from.isHelpdesk || this.world.relations.of(me, from).vote === "YES";
    if (!isAccount(me) || isWelcome) return {};
    return { hasWall: me.hasContactWall, isFilteredOut: !this.world.discovery.fits(me, from) };
  }

  /** Sends the reply that a member has prepared for new contacts. */
  private answerFor(me: Member, from: Member, { text, notice }: Message): void {
    if (!isAccount(me) || from.isHelpdesk) return;
    const isShort = notice === 0 && text.length <= SHORT_MESSAGE_LETTERS;
    const reply = isShort ? me.replies.hi : me.replies.thanks;
    if (!reply.isEnabled || (!isShort && notice !== noticeKinds.photoLike)) return;
    const kind = isShort ? noticeKinds.hiReply : noticeKinds.thanksReply;
    const options = { message: reply.message };
    const draft = { text: reply.message, notice: kind, options, from: me, to: from };
    this.tell(me, from, this.add(me, from, draft));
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
    const last = this.arrived(me, other).at(-1);
    const isGone = { isArchived: false, hasWall: false, isSecret: false };
    if (last) this.change(me, other, { ...isGone, deletedTo: last.id });
    this.world.counterChanged(me);
  }

  /** Refuses what the real service refuses before a message is taken. */
  checkCanWrite(me: Account, other: Member): void {
    if (other.isDeleted) refuse(410, "This member has left");
    if (other.isHelpdesk) return;
    const isUnwelcome =
      isAccount(other) &&
      other.contactByVerifiedOnly &&
      me.verifiedBy.length === 0 &&
      !this.hasWords(me, other);
    if (isUnwelcome || !this.world.relations.canMeet(me, other)) {
      refuse(603, "This member can't be contacted");
    }
    if (this.world.limits.isTimedOut(me)) refuse(608, "Not allowed to write now");
    const gate = this.world.rules.chatAction(me, other);
    if (gate === "profile.chat.uploadphoto") refuse(415, "A profile photo comes first");
    if (gate !== "profile.chat.default") refuse(608, "Not allowed to write to this member");
    if (this.isLocked(me, other)) refuse(608, "Premium opens this conversation");
    if (this.awaitsReply(me, other)) refuse(608, "The other member has to answer first");
    if (this.held(me, other)) refuse(608, "The last message hasn't arrived yet");
  }

  /** Lets a message wait until its time comes, or the writer likes the other or gets premium. */
  hold(message: Message, seconds: number): void {
    const { from, to } = message;
    if (!from || !to) return;
    message.heldUntil = this.world.clock.now() + seconds;
    const isReleased = () => !this.isHeld(message);
    this.world.agenda.when(isReleased, () => {
      // It stays with the other, also when the like is taken back.
      message.heldUntil = 0;
      this.world.chat.deliver(to, from, message);
      this.world.counterChanged(to);
      if (isAccount(from)) this.world.partners.receive(from, to);
    });
  }

  private isLocked(me: Member, other: Member): boolean {
    return this.side(me, other).isSecret && !this.world.limits.isPremium(me);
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
