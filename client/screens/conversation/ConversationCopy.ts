import { ConversationDraft, type Draft } from "../../api/cache/ConversationDraft";
import { goneThreads } from "../../api/cache/goneThreads";
import { perSession } from "../../api/perSession";
import { isRefusedWith } from "../../api/refusals";
import { Session } from "../../api/Session";
import { settingsSlice } from "../../api/store/slices";
import { endsBeforeSignOut } from "../../api/underWay";
import { ConversationController } from "../../controllers";
import { Presenter } from "../../core/Presenter";
import { Utils } from "../../core/Utils";
import {
  type Conversation,
  ConversationDelayedMessage,
  type ConversationMessage,
  type SendMessageResponse,
} from "../../model/conversations";
import { ErrorCode } from "../../model/ErrorCode";
import { isRefusal } from "../../model/isRefusal";
import { NativeError } from "../../model/NativeError";
import { ServerClock } from "../../model/ServerClock";
import { oneTabAtATime } from "../../platform/otherTabs";
import { addMessages, mergeNewestPage, newestOf, numberOf, overlay, placeOf } from "./messageList";
import { countUnread, markRead, readTo } from "./readMarks";
import { Unsent } from "./Unsent";
import {
  confirm,
  findWritten,
  hasFailed,
  newMessage,
  rewrite,
  settle,
  type Talk,
  type WrittenMessage,
} from "./writtenMessages";

/** How many messages are kept once the page has closed: enough to open it with. */
const KEPT_MESSAGES = 50;

interface State {
  /** Null until something is known of the conversation. */
  readonly conversation: Conversation | null;
  readonly hasMoreMessages: boolean;
  readonly isLoadingMore: boolean;
}

type Change = (conversation: Conversation) => Partial<Conversation>;

/** A request for the newest page that is under way, with what has happened since. */
interface Load {
  readonly changes: Change[];
  readonly arrived: Set<string | null>;
  hasCome: boolean;
}

/**
 * Where the list of messages begins. A new object replaces it when the list begins elsewhere: an
 * older page that was asked for before no longer fits then.
 */
interface Beginning {
  /** The number of the first message; 0 when that is the beginning of the conversation itself. */
  readonly number: number;
  /** The request for older messages that is under way. */
  loading: Promise<void> | null;
}

/** What the member may send next, as far as the answer tells. */
const limitsIn = (answer: SendMessageResponse | null): Change => {
  return ({ delayedMessageData }) => {
    const {
      messageLimitReached,
      clipsEnabled,
      clipsOnboarding,
      delayedMessageData: held,
    } = answer ?? {};
    const told = Object.entries({ messageLimitReached, clipsEnabled, clipsOnboarding });
    return {
      ...Object.fromEntries(told.filter(([, value]) => typeof value === "boolean")),
      ...(held
        ? {
            delayedMessageData: overlay(
              delayedMessageData ?? new ConversationDelayedMessage(),
              held,
            ),
          }
        : {}),
      contactWall: null,
    };
  };
};

/** By thread. */
const copies = perSession(() => new Map<number, ConversationCopy>());

/**
 * What the device has of a conversation until the member signs out: what was last seen there, what
 * is still to be sent, and the text half written. It outlives the conversation's page, so that a
 * late answer isn't lost.
 */
export class ConversationCopy extends Presenter<State> {
  static of(threadId: number): ConversationCopy {
    const known = copies().get(threadId);
    const isGone = known?.timesGone !== goneThreads.count(threadId);
    const copy = !known || isGone ? new ConversationCopy(threadId) : known;
    copies().set(threadId, copy);
    return copy;
  }

  private readonly session = Session.current;
  private readonly timesGone: number;
  /** How many open pages show the conversation. */
  private pages = 0;
  /** The conversation as last heard from the server. Its messages are in `talk`. */
  private facts: Conversation | null = null;
  private readonly unsent: Unsent;
  private readonly halfWritten: ConversationDraft;
  private talk: Talk;
  private beginning: Beginning = { number: 0, loading: null };
  /** Up to this number no message is missing. */
  private completeTo = 0;
  /** The number of the last message on the newest page. */
  private newestPageEnd = 0;
  private newestLoad: Load | null = null;
  /** The number of the last message that the other member is known to have read. */
  private readTo = 0;
  private hasDroppedWall = false;
  private readonly loads = new Set<Load>();
  private lastTurn: Promise<unknown> = Promise.resolve();
  private lastId = 0;

  private constructor(private readonly threadId: number) {
    super({ conversation: null, hasMoreMessages: false, isLoadingMore: false });
    this.timesGone = goneThreads.count(threadId);
    this.unsent = new Unsent(threadId);
    this.halfWritten = new ConversationDraft(threadId);
    this.talk = { stored: [], written: this.unsent.follow([]) };
  }

  // Pages

  /** Shows what was stored when the app ran last, until the server has answered. */
  async showStored(): Promise<void> {
    const stored = await ConversationController.getConversationFromCache(this.threadId);
    if (stored && !this.facts) {
      this.takeNewest(stored, new Set());
    }
  }

  /** Reads the newest page, and merges it in. Null when a later request was answered first. */
  async refresh(): Promise<Conversation | null> {
    const load: Load = { changes: [], arrived: new Set(), hasCome: false };
    this.loads.add(load);
    this.newestLoad = load;
    try {
      const page = await ConversationController.getConversation(this.threadId, undefined, true);
      if (!page) {
        throw new NativeError(ErrorCode.ERROR_CONVERSATION_NOTFOUND, "There is no conversation");
      }
      if (!this.loads.has(load)) {
        return null;
      }
      this.dropEarlierThan(load);
      for (const change of load.changes) {
        Object.assign(page, change(page));
      }
      // A member who has begun to write has decided to answer the stranger. The contact wall, which
      // asks them whether they want to, would take the field away.
      this.hasDroppedWall ||= this.draft.message !== "";
      if (this.hasDroppedWall) {
        page.contactWall = null;
      }
      this.takeNewest(page, load.arrived);
      load.hasCome = true;
      return page;
    } catch (error) {
      if (this.loads.has(load)) {
        throw error;
      }
      // A newer page has come meanwhile: this one isn't missed.
      return null;
    } finally {
      this.loads.delete(load);
    }
  }

  /**
   * Whether no message is missing: the page that was asked for last has come, and the chat server
   * brings each message after it. When it may have failed to, another page is asked for.
   */
  get isUpToDate(): boolean {
    return this.newestLoad?.hasCome === true;
  }

  /** Messages may be missing, and no page is on its way that could bring them. */
  get isOutdated(): boolean {
    return !this.isUpToDate && this.loads.size === 0;
  }

  private dropEarlierThan(load: Load): void {
    for (const earlier of this.loads) {
      if (earlier === load) {
        return;
      }
      this.loads.delete(earlier);
    }
  }

  private takeNewest(page: Conversation, arrived: Load["arrived"]): void {
    const { beginning, completeTo } = this;
    const known = { messages: this.talk.stored, beginning: beginning.number, completeTo };
    const merged = mergeNewestPage(known, page.messages ?? [], arrived);
    if (merged.beginning !== beginning.number) {
      this.beginAt(merged.beginning);
    }
    this.completeTo = merged.completeTo;
    this.newestPageEnd = merged.completeTo;
    this.facts = page;
    this.followOtherTabs();
    this.show({ ...this.talk, stored: merged.messages });
  }

  /** Call it before `show`, which hides the messages before this one. */
  private beginAt(number: number): void {
    this.beginning = { number, loading: null };
  }

  readonly loadMore = (): Promise<void> => {
    const { beginning } = this;
    beginning.loading ??= this.loadBefore(beginning);
    this.show();
    return beginning.loading;
  };

  private async loadBefore(beginning: Beginning): Promise<void> {
    const { threadId } = this;
    try {
      const page = await ConversationController.getConversation(threadId, beginning.number, true);
      if (beginning === this.beginning) {
        const older = markRead(page?.messages ?? [], this.readTo);
        const stored = addMessages(this.talk.stored, older);
        this.beginAt(older.length > 0 ? numberOf(stored[0]) : 0);
        this.show({ ...this.talk, stored });
      }
    } catch (error) {
      beginning.loading = null;
      this.show();
      throw error;
    }
  }

  private async readBackTo(number: number): Promise<void> {
    while (this.state.hasMoreMessages && this.beginning.number > number) {
      await this.loadMore();
    }
  }

  /** Called when a page shows the conversation. What it returns is called when that page goes. */
  readonly open = (): (() => void) => {
    this.pages++;
    return () => {
      this.pages--;
      if (this.pages === 0) {
        this.hasDroppedWall = false;
        this.trim();
      }
    };
  };

  private trim(): void {
    const { stored } = this.talk;
    if (stored.length > KEPT_MESSAGES) {
      this.beginAt(numberOf(stored.at(-KEPT_MESSAGES)));
      this.show();
    }
  }

  // What happens meanwhile

  /** The settings tell whether the member has premium, and so how to find out what was read. */
  readonly onSettings = (): void => this.show();

  /**
   * Takes in what the member has done or the chat server tells. Pages that are still loading get
   * the change, too: the server may have written them before it.
   */
  update(change: Change): void {
    for (const { changes } of this.loads) {
      changes.push(change);
    }
    const { facts } = this;
    if (facts && !Utils.objectContains(facts, change(facts))) {
      this.facts = Object.assign(facts.clone(), change(facts));
      this.show();
    }
  }

  /**
   * Takes the contact wall away, which covers a stranger's first words. It stays away until the
   * member leaves, whatever the server tells: they may be typing where it stood.
   */
  dropWall(): void {
    this.hasDroppedWall = true;
    this.update(() => ({ contactWall: null }));
  }

  /** Takes in a new message, or a new state of one that is known. */
  take(message: ConversationMessage): void {
    this.noteArrivals([message]);
    if (this.isUpToDate) {
      this.completeTo = Math.max(this.completeTo, numberOf(message));
    }
    this.followOtherTabs();
    this.show({ ...this.talk, stored: addMessages(this.talk.stored, [message]) });
  }

  /** Called when the other member has read all that was sent. */
  takeReading(): void {
    this.readTo = newestOf(this.talk.stored);
    this.show();
  }

  private noteArrivals(messages: readonly ConversationMessage[]): void {
    for (const { arrived } of this.loads) {
      for (const { messageId } of messages) {
        arrived.add(messageId);
      }
    }
  }

  private show(talk = this.talk): void {
    const { beginning } = this;
    // Messages before the beginning stay hidden until `loadMore` gets there: others may be missing
    // in between.
    const known = talk.stored.slice(placeOf(talk.stored, beginning.number));
    if (this.facts) {
      const isPremium = settingsSlice.last?.isdiamond === true;
      // What came after the newest page isn't in the server's count of unread messages. Without
      // premium, too, an answer ticks the messages before it only once a page has brought it.
      const counted = known.slice(0, placeOf(known, this.newestPageEnd + 1));
      const otherUnread = this.facts.otherUnread ?? 0;
      this.readTo = Math.max(this.readTo, readTo(counted, isPremium, otherUnread));
    }
    const stored = markRead(known, this.readTo);
    const { shown, ...settled } = settle({ ...talk, stored });
    // Nothing is stored for a member who has signed out meanwhile.
    if (settled.written !== this.talk.written && this.session.isCurrent) {
      this.unsent.keep(settled.written, this.talk.written);
    }
    this.talk = settled;
    if (this.facts) {
      const messages = [...shown];
      const otherUnread = countUnread(shown);
      this.change({
        conversation: Object.assign(this.facts.clone(), { messages, otherUnread }),
        hasMoreMessages: beginning.number > 0,
        isLoadingMore: beginning.loading !== null,
      });
    }
  }

  // What is still to be sent

  get draft(): Draft {
    return this.halfWritten.value;
  }

  set draft(draft: Draft) {
    if (this.session.isCurrent) {
      this.halfWritten.value = draft;
    }
  }

  /**
   * Shows the message at once. The promise gives it when the server has taken it, and null when the
   * server doesn't want it. After a failure it stays in the list, where it can be sent again.
   */
  send(text: string, source: string | null): Promise<ConversationMessage | null> {
    // The phone's clock may be wrong by hours, beside messages that the server has dated.
    const now = Math.floor(ServerClock.now() ?? Date.now());
    this.lastId = Math.max(now, this.lastId + 1);
    const message = newMessage(this.threadId, text, this.lastId);
    const copy = { message, source, after: null, others: [], isAwaited: false };
    this.show({ ...this.talk, written: [...this.talk.written, copy] });
    return this.deliver(message);
  }

  /** Sends a failed message again. It moves to the end of the list. */
  async sendAgain(failed: ConversationMessage): Promise<ConversationMessage | null> {
    const copy = findWritten(this.talk, failed);
    if (!copy || !hasFailed(copy.message)) {
      return null;
    }
    const { message } = copy;
    const others = this.talk.written.filter((each) => each !== copy);
    this.show({ ...this.talk, written: [...others, copy] });
    this.rewrite(message, { isSending: true });
    return this.deliver(message);
  }

  private async deliver(message: ConversationMessage): Promise<ConversationMessage | null> {
    // Messages go out one after the other: otherwise their order would change on the way, and two
    // tabs could send the same one.
    const turn = endsBeforeSignOut(
      this.lastTurn.then(() =>
        oneTabAtATime(`conversation.${this.threadId}`, () => this.post(message)),
      ),
    );
    this.lastTurn = turn.catch(() => {});
    try {
      return (await turn) ? message : null;
    } catch (error) {
      if (!findWritten(this.talk, message)?.isAwaited) {
        // The message hasn't gone out this time: what is known of an earlier try still holds.
        this.rewrite(message, { isSending: false });
        throw error;
      }
      if (isRefusal(error)) {
        this.rewrite(message, { isSending: false }, { after: null, isAwaited: false });
        if (isRefusedWith(error, "ERROR_BAD_REQUEST")) {
          this.takeBack(message);
        }
        throw error;
      }
      this.rewrite(message, {}, { isAwaited: false });
      await this.refresh().catch(() => {});
      if (!findWritten(this.talk, message)) {
        return message;
      }
      this.rewrite(message, { isSending: false });
      throw error;
    }
  }

  /**
   * Puts a message that the server will never take, such as one that is too long, back into the
   * field. If the field holds other text, the message stays in the list.
   */
  private takeBack(message: ConversationMessage): void {
    const copy = findWritten(this.talk, message);
    if (copy && this.draft.message === "") {
      this.draft = { message: message.message ?? "", source: copy.source };
      this.show({ ...this.talk, written: this.talk.written.filter((each) => each !== copy) });
    }
  }

  /** True when the server has taken the message. */
  private async post(message: ConversationMessage): Promise<boolean> {
    // Nothing goes out in the name of another member who has signed in meanwhile.
    this.session.check();
    this.followOtherTabs();
    this.show();
    const copy = findWritten(this.talk, message);
    if (!copy) {
      await this.refresh().catch(() => {});
      return true;
    }
    if (copy.after !== null) {
      // An earlier try may have reached the server, with only its answer lost: the other member
      // must not read the message twice.
      await this.refresh();
      await this.readBackTo(copy.after);
      if (!findWritten(this.talk, message)) {
        return true;
      }
    }
    this.rewrite(message, {}, { after: newestOf(this.talk.stored), isAwaited: true });
    const answer = await ConversationController.send(this.threadId, message.message ?? "", {
      isHelpdesk: this.facts?.otherUser?.isHelpdesk === true,
      source: copy.source,
    });
    const sent = answer?.message?.messageId ? answer.message : null;
    const isTaken = answer?.success === true || sent !== null;
    if (sent) {
      this.noteArrivals([sent]);
      this.show(confirm(this.talk, message, sent));
    } else {
      const after = isTaken ? undefined : { after: null };
      this.rewrite(message, { isSending: false, isSent: isTaken }, { ...after, isAwaited: false });
    }
    this.update(limitsIn(answer));
    return isTaken;
  }

  /**
   * Takes over what other tabs have written and sent. Call it before `show`, which would otherwise
   * store a message again that another tab has just sent.
   */
  private followOtherTabs(): void {
    // With a deleted conversation its unsent messages are gone, too. They must not pass for sent by
    // another tab.
    if (this.timesGone === goneThreads.count(this.threadId)) {
      this.talk = { ...this.talk, written: this.unsent.follow(this.talk.written) };
    }
  }

  private rewrite(
    message: ConversationMessage,
    look: Partial<ConversationMessage>,
    progress?: Partial<WrittenMessage>,
  ): void {
    this.show(rewrite(this.talk, message, look, progress));
  }
}
