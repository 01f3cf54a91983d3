/*
 * Reads the member's inbox by filter and changes conversations in bulk. The server's mixed rows
 * are sorted into threads and promotions before an inbox reaches the caller, and the first page of
 * each filter has an entry in InboxCache. Archiving and deleting share one path, which drops the
 * stored threads and then reads the counters again. Further steps, such as the event for an
 * archived conversation, follow after that path has reported success.
 */
import { EventHandler } from "../core/EventHandler";
import type { Conversation } from "../model/conversations";
import { listOf } from "../model/fieldTypes";
import { Inbox, type InboxFilter, InboxResponse, InboxThread } from "../model/inboxes";
import { Parser } from "../model/Parser";
import { Promo } from "../model/promos";
import { GenericApiSuccessResponse } from "../model/results";
import { BaseApiModule } from "./BaseApiModule";
import { ConversationModule } from "./ConversationModule";
import { CounterModule } from "./CounterModule";
import { ConversationCache } from "./cache/ConversationCache";
import { dropThreads } from "./cache/dropThreads";
import { goneThreads } from "./cache/goneThreads";
import { InboxCache } from "./cache/InboxCache";

const PAGE_SIZE = 30;

/** The server mixes threads with promotions, and with rows that only newer apps know. */
function inboxOf({ hasMoreConversations, inbox }: InboxResponse): Inbox {
  // Parsed to plain objects first, because the type of a row decides which class it belongs to. A
  // missing list counts as empty.
  const rows = Parser.fromValueToType(listOf(Object), inbox) ?? [];
  const threads = rows.filter(({ type }) => type === "MESSAGE");
  // One PROMO row can carry several promotions, which are flattened into one list. Rows of types
  // MESSAGE, PROMO with two promos, and an unknown type give one thread and two promos; the
  // unknown row is dropped.
  const promos = rows.flatMap(({ type, promos }) => (type === "PROMO" && promos) || []);
  return Object.assign(new Inbox(), {
    hasMoreConversations,
    threads: Parser.fromValueToType(listOf(InboxThread), threads),
    promos: Parser.fromValueToType(listOf(Promo), promos),
  });
}

/** The member's conversations, a page and a filter at a time. */
export class InboxModule extends BaseApiModule {
  /**
   * `excludeUsers` are the conversations that the caller has already. The next page can't be found
   * by a number, since the list moves all the time. `limit` 0 stands for the usual length.
   */
  static get(filter: InboxFilter, limit = 0, excludeUsers: number[] = [], force = false) {
    // Gives true for the chosen filter and undefined for the others, so a request carries one flag
    // at most. For UNREAD that is `onlyunread`; ALL matches none and sends no flag.
    const only = (name: InboxFilter) => filter === name || undefined;
    // Only a call without excluded conversations uses the cache. A later page stored there would
    // take the place of the first one. The limit plays no part in choosing the entry, so a caller
    // that needs another length must use `force`.
    return this._callAndConvert(
      {
        method: "messages.getInbox",
        returns: InboxResponse,
        types: {
          excludeusers: listOf(Number),
          limit: Number,
          onlyonline: Boolean,
          onlyunread: Boolean,
          onlymatches: Boolean,
          onlyfavorites: Boolean,
          onlyarchived: Boolean,
          onlyunanswered: Boolean,
          onlyfilteredout: Boolean,
        },
        params: {
          excludeusers: excludeUsers,
          limit: limit || PAGE_SIZE,
          onlyonline: only("ONLINE"),
          onlyunread: only("UNREAD"),
          onlymatches: only("MATCHES"),
          onlyfavorites: only("FAVOURITES"),
          onlyarchived: only("ARCHIVED"),
          onlyunanswered: only("UNANSWERED"),
          onlyfilteredout: only("OTHER"),
        },
        cache: excludeUsers.length === 0 ? InboxCache.of(filter) : undefined,
        force,
      },
      inboxOf,
    );
  }

  static getFromCache(filter: InboxFilter) {
    return InboxCache.of(filter).get();
  }

  /** Keeps the first page as it has changed since the server sent it. */
  static store(filter: InboxFilter, inbox: Inbox): Promise<boolean> {
    return InboxCache.of(filter).set(inbox);
  }

  /**
   * The hits are plain threads: they don't pass through inboxOf, carry no promotions and aren't
   * stored. At most one page of 30 is asked for.
   */
  static searchInbox(search: string) {
    return this._api({
      method: "Messages.searchInbox",
      returns: listOf(InboxThread),
      types: { search: String, limit: Number },
      params: { search, limit: PAGE_SIZE },
    });
  }

  static async archiveThreads(threadids: number[]): Promise<boolean> {
    const isDone = await this.remove(
      "Messages.archiveMultiple",
      threadids,
      ({ isArchived }) => isArchived === true,
    );
    if (isDone) {
      for (const threadId of threadids) {
        const response = { action: "ARCHIVE_CONVERSATION" } as const;
        EventHandler.emit("CONVERSATION_CHANGE", { threadId, response });
      }
    }
    return isDone;
  }

  static async deleteThreads(threadids: number[]): Promise<boolean> {
    // A conversation counts as deleted when it can still be read but has no messages.
    const isDone = await this.remove(
      "Messages.deleteMultiple",
      threadids,
      ({ messages }) => !messages?.length,
    );
    if (isDone) {
      goneThreads.note(threadids);
    }
    return isDone;
  }

  private static async remove(
    method: string,
    threadids: number[],
    isRemoved: (thread: Conversation) => boolean,
  ): Promise<boolean> {
    const answer = await this._api({
      method,
      returns: GenericApiSuccessResponse,
      types: { threadids: listOf(Number) },
      params: { threadids },
      // Tells whether the change has already happened, by reading the conversations themselves.
      // All of them must pass: if one of two is archived and the other is not, or can't be read,
      // the answer is no.
      isTaken: async () => {
        const threads = await Promise.all(
          threadids.map((id) => ConversationModule.getConversation(id, undefined, true)),
        );
        return threads.every((thread) => thread !== null && isRemoved(thread));
      },
      onSuccess: async () => {
        // The stored threads go first. If reading the counters fails afterwards, the lists no
        // longer show the conversations in their old place.
        await dropThreads(threadids);
        await CounterModule.get(true);
      },
    });
    return answer?.success === true;
  }

  /** Deletes the messages that only premium members can read. */
  static deleteSecretMessages() {
    return this._api({
      method: "messages.deleteSecretMessages",
      returns: GenericApiSuccessResponse,
      // The request names no conversations, so nothing tells which stored ones held such messages.
      // That is why all conversations and all inbox pages are dropped.
      onSuccess: async () => {
        await ConversationCache.deleteAll();
        await InboxCache.deleteAll();
      },
    });
  }
}
