import { RuleModule } from "../../api/RuleModule";
import { isRefusedWith } from "../../api/refusals";
import { Session } from "../../api/Session";
import { ownUserSlice } from "../../api/store/slices";
import { InboxController, Zorrin } from "../../controllers";
import { EventHandler } from "../../core/EventHandler";
import type { Navigation } from "../../core/Navigation";
import { NewestWish } from "../../core/NewestWish";
import { type Page, PagedList } from "../../core/PagedList";
import { Path } from "../../core/Path";
import type { ConversationResponse } from "../../core/pageParams";
import type { ZorrinNewMessage } from "../../model/conversations";
import { Inbox, type InboxFilter, type InboxThread } from "../../model/inboxes";
import type { Person } from "../../model/members";
import { check } from "../common/check";
import { tell } from "../common/tell";
import { tellFailure } from "../common/tellFailure";
import { keepPlaces } from "./keepPlaces";
import { isVisible, shouldAddToInbox, threadOf, withMessage } from "./liveThreads";
import type { InboxPromo } from "./promos/InboxPromo";
import { sortItems } from "./sortItems";

const PAGE_SIZE = 25;

/** Whether a thread no longer belongs under the filter after this was done in it. */
function isOver({ action }: ConversationResponse, filter: InboxFilter): boolean {
  switch (action) {
    case "DELETE_CONVERSATION":
      return true;
    case "ARCHIVE_CONVERSATION":
      return filter !== "ARCHIVED";
    case "SENT_MESSAGE":
      return filter === "UNANSWERED";
    case "UNFAVORED_USER":
      return filter === "FAVOURITES";
    case "MARK_READ":
      return filter === "UNREAD";
    default:
      return false;
  }
}

/** The thread after the member has done something in it. They have read it by then. */
function afterResponse(thread: InboxThread, response: ConversationResponse): InboxThread {
  const fields = {
    unread: false,
    ...("message" in response ? { message: response.message.message } : {}),
    ...("hasFavoredUser" in response ? { isFavorite: response.hasFavoredUser } : {}),
  };
  return Object.assign(thread.clone(), fields);
}

const idOf = ({ threadid }: InboxThread): number => threadid ?? 0;

/** The member's conversations under one filter, kept up to date while the member looks at them. */
export class InboxListPresenter extends PagedList<InboxThread> {
  private filter: InboxFilter = "ALL";
  /** The member has scrolled down. Rows keep their places meanwhile. */
  private isAway = false;
  private readonly pressed = new NewestWish<number>();
  private readonly session = Session.current;

  constructor(
    private readonly navigation: Navigation,
    private readonly promotion: Pick<InboxPromo, "offer" | "state">,
  ) {
    super({
      name: "the inbox",
      keyOf: idOf,
      isAskedByRows: true,
      // Threads come sorted by date. That tells how far down a fresh first page reaches, also when
      // more have written meanwhile than fit on it.
      rankOf: ({ date }) => Number(date),
      load: async ({ rows }) => {
        const { filter } = this;
        const inbox = await InboxController.getInbox(filter, PAGE_SIZE, rows.map(idOf), true);
        return this.pageOf(inbox, filter, rows.length === 0);
      },
      loadCached: async () => {
        const { filter } = this;
        const inbox = await InboxController.getInboxFromCache(filter);
        return this.pageOf(inbox, filter, !this.state.isLoaded);
      },
      arrange: (rows) => (this.isAway ? keepPlaces(this.state.rows, rows, idOf) : sortItems(rows)),
    });
  }

  private pageOf(inbox: Inbox | null, filter: InboxFilter, isFirst: boolean): Page<InboxThread> {
    if (inbox && isFirst && filter === this.filter) {
      this.promotion.offer(inbox);
    }
    return { rows: inbox?.threads ?? [], hasMore: inbox?.hasMoreConversations === true };
  }

  protected override onStart(): void {
    this.untilEnd(Zorrin.addListenerUpdateInbox(this.onMessage));
    this.untilEnd(Zorrin.addListenerMissed(this.onMissed));
    this.untilEnd(
      EventHandler.addListener("CONVERSATION_CHANGE", (change) => {
        if (change) {
          this.handleConversationResponse(change.threadId, change.response, change.work);
        }
      }),
    );
    this.onEachShowing(this.navigation, this.onShow);
    this.whileSeen(this.navigation, () => Zorrin.keepConnected(this.catchUp));
  }

  private readonly onShow = (): void => {
    ownUserSlice.ensure();
    // Loads the rules ahead: a pressed row would wait for them without a sign. If that fails, the
    // press tells.
    RuleModule.getSelf().catch(() => {});
    this.renew();
  };

  /**
   * The chat server was out of reach, and a page that is on its way may be too old. On other pages
   * the next showing reads a fresh one.
   */
  private readonly onMissed = (): void => {
    if (this.navigation.isFocused()) {
      this.update();
    }
  };

  private readonly catchUp = this.action("read the inbox once more", async () => {
    if (this.state.hasFailed) {
      await this.update();
    }
  });

  /** Tries again after a failure. The rows that were there show at once. */
  readonly retry = (): void => {
    this.change({ hasFailed: false });
    this.renew();
  };

  readonly select = (filter: InboxFilter): void => {
    if (filter !== this.filter) {
      this.filter = filter;
      this.isAway = false;
      this.restart();
    }
  };

  private find(threadId: number): InboxThread | undefined {
    return this.state.rows.find(({ threadid }) => threadid === threadId);
  }

  readonly onAway = (isAway: boolean): void => {
    this.isAway = isAway;
    if (!isAway) {
      this.rearrange();
    }
  };

  // What happens meanwhile

  private readonly onMessage = async (message: ZorrinNewMessage): Promise<void> => {
    const { threadId } = message;
    if (threadId === null) {
      return;
    }
    await this.untilLoaded();
    const person = this.find(threadId) ? null : await this.findPerson(threadId);
    // The member may have gone on to another filter.
    await this.untilLoaded();
    const ownId = ownUserSlice.last?.userid ?? null;
    // A page or another message may have brought the thread by now.
    const known = this.find(threadId);
    const thread = known
      ? withMessage(known, message, ownId)
      : person && threadOf(message, ownId, person);
    const isListed = thread && (known || shouldAddToInbox(thread, this.filter));
    if (isListed && isVisible(thread, message, ownId)) {
      this.put(thread);
      this.store();
    }
  };

  private async findPerson(userid: number): Promise<Person | null> {
    try {
      return await InboxController.getPerson(userid);
    } catch (error) {
      if (!isRefusedWith(error, "ERROR_PROFILE_USERNOTFOUND")) {
        console.error("Could not find out who has written", error);
        // A fresh page brings the writer's name along. Otherwise nobody would see the message.
        this.update();
      }
      return null;
    }
  }

  private untilLoaded(): Promise<void> {
    return new Promise((resolve) => {
      const end = this.watch(() => look());
      const look = () => {
        if (this.state.isLoaded) {
          end();
          resolve();
        }
      };
      look();
    });
  }

  private readonly handleConversationResponse = (
    threadId: number,
    response: ConversationResponse,
    work?: Promise<unknown>,
  ): void => {
    if (isOver(response, this.filter)) {
      this.remove(threadId, work);
      // The call drops the stored page when it ends.
      work?.then(
        () => this.store(),
        () => this.store(),
      );
    } else if (response.action === "FAVORED_USER" && this.filter === "FAVOURITES") {
      this.update();
    } else {
      this.alter(threadId, (thread) => afterResponse(thread, response));
    }
    this.store();
  };

  /**
   * Stores the first page, with which the next start of the app begins. Each call that changes a
   * conversation drops it.
   */
  store(): void {
    if (this.state.isLoaded && this.session.isCurrent) {
      // While rows keep their places, the latest may stand further down.
      const threads = sortItems(this.state.rows).slice(0, PAGE_SIZE);
      const { promo } = this.promotion.state;
      const inbox = Object.assign(new Inbox(), { threads, promos: promo && [promo] });
      InboxController.storeInbox(this.filter, inbox);
    }
  }

  // What the member does

  readonly open = ({ threadid }: InboxThread): Promise<void> =>
    this.openWhen(threadid ?? 0, InboxController.canOpenConversation);

  readonly openWhen = (threadId: number, mayOpen: () => Promise<unknown>): Promise<void> =>
    this.pressed.follow(threadId, async (isNewest) => {
      try {
        if ((await this.whileHere(mayOpen())) && isNewest() && this.navigation.isFocused()) {
          this.markRead(threadId);
          const otherUser = this.find(threadId)?.otheruser;
          this.navigation.navigate(Path.PATH_CONVERSATION, { threadId, otherUser });
        }
      } catch (error) {
        if (!isRefusedWith(error, "ERROR_MESSAGE_CANNOTCONTACTUSER")) {
          console.error("Could not open a conversation", error);
          tellFailure(error);
        }
      }
    });

  /** Only on the device: the conversation's page tells the server. */
  private markRead(threadId: number): void {
    this.alter(threadId, (thread) => Object.assign(thread.clone(), { unread: false }));
  }

  /**
   * Archives or deletes a conversation. Its row goes at once, and comes back if the server refuses.
   */
  readonly clear = async (thread: InboxThread, way: "archive" | "delete"): Promise<void> => {
    const threadId = idOf(thread);
    const send = way === "archive" ? InboxController.archiveThreads : InboxController.deleteThreads;
    const work = send([threadId]).then(check);
    this.remove(threadId, work);
    try {
      await work;
      tell(`messages.conversation_${way}d_success`);
      this.store();
    } catch (error) {
      console.error(`Could not ${way} a conversation`, error);
      tellFailure(error);
    }
  };
}
