/*
 * Answers the calls for the list of conversations: it pages through them, filters and searches
 * them, and archives or deletes several at once. Partners are first chosen as members and only
 * then turned into rows, so filters and pages work on people and not on records. The client pages
 * by naming the partners it already has, and the service keeps no position between calls.
 */
import { inboxThreadRecord } from "../answers/conversations";
import { textOf } from "../answers/notices";
import { pageOf } from "../answers/paging";
import { ok } from "../answers/results";
import { type Methods, method } from "../api/method";
import type * as Records from "../records";
import type { Account, Member } from "../world/members";
import type { World } from "../world/World";

const INBOX_PAGE = 30;

type Test = (world: World, me: Account, other: Member) => boolean;

/** The inbox by its filters; the client sets at most one. */
const tests: Record<string, Test> = {
  onlyonline: (world, _, other) => world.isOnline(other),
  onlyunread: (world, me, other) => world.threads.unread(me, other) > 0,
  onlymatches: (world, me, other) => world.relations.isMatch(me, other),
  onlyfavorites: (world, me, other) => world.threads.side(me, other).isFavourite,
  // A thread in which nothing has been written isn't unanswered, so words are asked for first.
  onlyunanswered: (world, me, other) =>
    world.threads.hasWords(me, other) && !world.threads.isAnswered(me, other),
};

function partners(world: World, me: Account, filter: string | undefined): Member[] {
  const { threads } = world;
  if (filter === "onlyarchived") {
    return threads.partners(me, ({ isArchived }) => isArchived);
  }
  if (filter === "onlyfilteredout") {
    // A thread that is both filtered out and archived shows up only among the archived ones.
    return threads.partners(me, ({ isFilteredOut, isArchived }) => isFilteredOut && !isArchived);
  }
  const test = filter === undefined ? undefined : tests[filter];
  // Without a filter the whole inbox is given.
  return threads.inbox(me).filter((other) => !test || test(world, me, other));
}

/**
 * A partner for whom there is no record is dropped, so a page can have fewer rows than partners.
 */
const rows = (world: World, me: Account, others: Member[]): Records.InboxThread[] =>
  others.flatMap((other) => inboxThreadRecord(world, me, other) ?? []);

/** Those of the named threads that exist. A thread is still there after its partner has left. */
const threadsNamed = (world: World, me: Account, ids: number[]): Member[] =>
  ids.flatMap((id) => {
    // An id that is unknown or has no thread is passed over, and the other threads of the same
    // call are still handled.
    const other = world.members.get(id);
    return other && world.threads.last(me, other) ? [other] : [];
  });

export const inboxMethods: Methods = {
  "messages.getInbox": method(
    {
      excludeusers: "numbers?",
      limit: "number?",
      onlyonline: "flag?",
      onlyunread: "flag?",
      onlymatches: "flag?",
      onlyfavorites: "flag?",
      onlyarchived: "flag?",
      onlyunanswered: "flag?",
      onlyfilteredout: "flag?",
    },
    ({ world, me, params }) => {
      // These two must be taken out before the search for a flag, which takes the first entry that
      // is truthy: a limit of 30 would otherwise pass for a filter.
      const { excludeusers, limit, ...flags } = params;
      const filter = Object.entries(flags).find(([, isOn]) => isOn)?.[0];
      const known = new Set(excludeusers);
      // The known partners are removed first, so each page starts at 0. Of 70 partners with 30
      // known, 40 are left: the page has 30 and there are more. With 60 known, the last 10 come
      // and there are no more.
      const left = partners(world, me, filter).filter(({ id }) => !known.has(id));
      const page = pageOf(left, 0, limit ?? INBOX_PAGE);
      // All pages have promotions: with a page without any, the client would take away the one that
      // it shows.
      const promos = filter === undefined ? world.promotions.forInbox(me, known.size === 0) : [];
      return {
        hasMoreConversations: left.length > page.length,
        inbox: [
          ...rows(world, me, page),
          ...(promos.length > 0 ? [{ type: "PROMO", promos }] : []),
        ],
      };
    },
  ),

  "Messages.searchInbox": method({ search: "text", limit: "number" }, ({ world, me, params }) => {
    const words = params.search.trim().toLowerCase();
    // An empty text is held by every name and message, so a search for blanks would otherwise find
    // all threads.
    if (words === "") {
      return [];
    }
    const holds = (text: string) => text.toLowerCase().includes(words);
    const found = world.threads
      .partners(me)
      .filter(
        (other) =>
          holds(other.firstName) ||
          world.threads.messages(me, other).some((message) => holds(textOf(me, message))),
      );
    // The limit cuts the matches and not the threads searched, so a match far down the list is
    // still found.
    return rows(world, me, pageOf(found, 0, params.limit));
  }),

  "Messages.archiveMultiple": method({ threadids: "numbers" }, ({ world, me, params }) => {
    for (const other of threadsNamed(world, me, params.threadids)) {
      world.threads.change(me, other, { isArchived: true });
    }
    // The counter is reported once, after the last thread has changed, and not for each thread.
    world.counterChanged(me);
    return ok;
  }),

  "Messages.deleteMultiple": method({ threadids: "numbers" }, ({ world, me, params }) => {
    for (const other of threadsNamed(world, me, params.threadids)) {
      world.threads.delete(me, other);
    }
    return ok;
  }),

  "messages.deleteSecretMessages": method({}, ({ world, me }) => {
    for (const other of world.threads.secretPartners(me)) {
      world.threads.delete(me, other);
    }
    return ok;
  }),
};
