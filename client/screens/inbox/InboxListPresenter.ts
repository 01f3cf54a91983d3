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

/** After this a thread no longer belongs to what is listed. */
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

/** The thread after something was done in it. Whoever did it has read it. */
function afterResponse(thread: InboxThread, response: ConversationResponse): InboxThread {
  const fields = {
    unread: false,
    ...("message" in response ? { message: response.message.message } : {}),
    ...("hasFavoredUser" in response ? { isFavorite: response.hasFavoredUser } : {}),
  };
  return Object.assign(thread.clone(), fields);
}

const idOf = ({ threadid }: InboxThread): number => threadid ?? 0;

/** The member's conversations under one filter. They stay true while the member looks at them. */
export class InboxListPresenter extends PagedList<InboxThread> {
  private filter: InboxFilter = "ALL";
  /** The member reads further below, where nothing may change places. */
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
      // While nobody listened, more may have written than fit on a page.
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
    // A row that is pressed would wait for them without a sign. If they can't be had, the press tells.
    RuleModule.getSelf().catch(() => {});
    this.renew();
  };

  /** A page that is on its way may have been read before. Whoever is elsewhere finds a fresh one later. */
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

  /** After a failure. What was there shows at once. */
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
    // A page or another message may have brought it by now.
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
        // The list comes with those who have written: without it nobody would see the message.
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
      // What the server has done drops the stored page.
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

  /** What the member does drops the stored page, with which the next start would begin. */
  store(): void {
    if (this.state.isLoaded && this.session.isCurrent) {
      // Where the member reads further down, the latest may still stand below.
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

  /** On the device only: the conversation tells the server. */
  private markRead(threadId: number): void {
    this.alter(threadId, (thread) => Object.assign(thread.clone(), { unread: false }));
  }

  /** The row goes at once, and comes back when the server doesn't do it. */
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
