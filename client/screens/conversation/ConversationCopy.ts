import { ConversationDraft, type Draft } from "../../api/cache/ConversationDraft";
import { goneThreads } from "../../api/cache/goneThreads";
import { perSession } from "../../api/perSession";
import { isRefusedWith } from "../../api/refusals";
import { Session } from "../../api/Session";
import { settingsSlice } from "../../api/store/slices";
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

/** So many are enough to open with; older ones come page by page. */
const KEPT_MESSAGES = 50;

interface State {
  /** Null until something is known of it. */
  readonly conversation: Conversation | null;
  /** Older ones may be asked for. */
  readonly hasMoreMessages: boolean;
  readonly isLoadingMore: boolean;
}

type Change = (conversation: Conversation) => Partial<Conversation>;

/** The newest page on its way, with what has happened since it was asked for. */
interface Load {
  readonly changes: Change[];
  readonly arrived: Set<string | null>;
}

/** Where the list begins, until it begins elsewhere: then the page that was asked for here doesn't fit. */
interface Beginning {
  /** Of the first message; 0 for the beginning of the conversation itself. */
  readonly number: number;
  /** Older ones are on their way. */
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
 * What the device has of a conversation until the member signs out: what was last seen there, what is
 * still to be sent, and the text half written. Pages come and go; an answer that arrives when its page
 * has gone is not lost.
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
  /** Pages that show it. */
  private pages = 0;
  /** As the server told it with the newest page. */
  private facts: Conversation | null = null;
  private readonly unsent: Unsent;
  private readonly halfWritten: ConversationDraft;
  private talk: Talk;
  private beginning: Beginning = { number: 0, loading: null };
  private completeTo = 0;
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

  /** What was stored when the app ran last, until the server has answered. */
  async showStored(): Promise<void> {
    const stored = await ConversationController.getConversationFromCache(this.threadId);
    if (stored && !this.facts) {
      this.takeNewest(stored, new Set());
    }
  }

  /** Lays the newest page over what is there. Null when one that was asked for later has come first. */
  async refresh(): Promise<Conversation | null> {
    const load: Load = { changes: [], arrived: new Set() };
    this.loads.add(load);
    try {
      const page = await ConversationController.getConversation(this.threadId, undefined, true);
      if (!page) {
        throw new NativeError(ErrorCode.ERROR_CONVERSATION_NOTFOUND, "There is no conversation");
      }
      if (!this.loads.has(load)) {
        return null;
      }
      this.voidBefore(load);
      for (const change of load.changes) {
        Object.assign(page, change(page));
      }
      // Whoever has begun to write needs no answer to whether they want to.
      this.hasDroppedWall ||= this.draft.message !== "";
      if (this.hasDroppedWall) {
        page.contactWall = null;
      }
      this.takeNewest(page, load.arrived);
      return page;
    } catch (error) {
      if (this.loads.has(load)) {
        throw error;
      }
      // Nobody misses it any more.
      return null;
    } finally {
      this.loads.delete(load);
    }
  }

  private voidBefore(load: Load): void {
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
    this.facts = page;
    this.followOtherTabs();
    this.show({ ...this.talk, stored: merged.messages });
  }

  /** Call it before `show`. */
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

  /** A page shows it; what is returned says that the page has gone. */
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

  /** Its end is enough to open with next time. */
  private trim(): void {
    const { stored } = this.talk;
    if (stored.length > KEPT_MESSAGES) {
      this.beginAt(numberOf(stored.at(-KEPT_MESSAGES)));
      this.show();
    }
  }

  // What happens meanwhile

  /** Whether the member has premium decides how it is told what was read. */
  readonly onSettings = (): void => this.show();

  /** For what the member has done or the chat server tells. Pages on their way may not know it yet. */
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
   * The wall before a stranger's words stays away until the member leaves, whatever the server tells:
   * they may be typing where it stood.
   */
  dropWall(): void {
    this.hasDroppedWall = true;
    this.update(() => ({ contactWall: null }));
  }

  /** A message that the chat server has brought. */
  take(message: ConversationMessage): void {
    this.noteArrivals([message]);
    this.followOtherTabs();
    this.show({ ...this.talk, stored: addMessages(this.talk.stored, [message]) });
  }

  /** The other member has read all that the server has. */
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
    // What is older comes with `loadMore`. Shown before, it would hide that others lie between.
    const known = talk.stored.slice(placeOf(talk.stored, beginning.number));
    if (this.facts) {
      const isPremium = settingsSlice.last?.isdiamond === true;
      // What the server counted with the newest page. It may go further back than that page.
      const counted = isPremium ? known.slice(0, placeOf(known, this.completeTo + 1)) : known;
      const otherUnread = this.facts.otherUnread ?? 0;
      this.readTo = Math.max(this.readTo, readTo(counted, isPremium, otherUnread));
    }
    const stored = markRead(known, this.readTo);
    const { shown, ...settled } = settle({ ...talk, stored });
    // Whoever has signed out meanwhile leaves nothing behind.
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
   * Shows the message at once. Answers it when the server has it, null when the server doesn't want it.
   * After a failure it stays in the list, where it can be sent again.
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

  /** Once more what has failed, from now on at the end of the list. */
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
    // One after the other, or their order would change on the way, and two tabs could send the same.
    const turn = this.lastTurn.then(() =>
      oneTabAtATime(`conversation.${this.threadId}`, () => this.post(message)),
    );
    this.lastTurn = turn.catch(() => {});
    try {
      return (await turn) ? message : null;
    } catch (error) {
      if (!findWritten(this.talk, message)?.isAwaited) {
        // It hasn't gone out this time: what is known of an earlier one still holds.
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

  /** Too long, for one: it would never be sent as it is. Where the field is taken it stays in the list. */
  private takeBack(message: ConversationMessage): void {
    const copy = findWritten(this.talk, message);
    if (copy && this.draft.message === "") {
      this.draft = { message: message.message ?? "", source: copy.source };
      this.show({ ...this.talk, written: this.talk.written.filter((each) => each !== copy) });
    }
  }

  /** Whether the server has taken it. */
  private async post(message: ConversationMessage): Promise<boolean> {
    // Whoever has signed in meanwhile has not written this.
    this.session.check();
    this.followOtherTabs();
    this.show();
    const copy = findWritten(this.talk, message);
    if (!copy) {
      await this.refresh().catch(() => {});
      return true;
    }
    if (copy.after !== null) {
      // Only the answer may have got lost, and the other member must not read the same twice.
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

  /** Call it before `show`: stored once more, what another tab has just sent would come back. */
  private followOtherTabs(): void {
    // But what was deleted with the conversation was not sent.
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
