/*
 * Checks the inbox through a service for tests: paging, the flags of each filter, and what
 * archiving does to the stored lists.
 */
import { InboxFilter } from "../model/inboxes";
import { ConversationModule } from "./ConversationModule";
import { InboxModule } from "./InboxModule";
import { serviceForTests } from "./TestService";

const service = serviceForTests();

/**
 * Reduces a page to its ids and the flag for more. A missing inbox gives no ids and an undefined
 * hasMore, which ends the paging loop.
 */
async function idsOf(filter: InboxFilter, limit: number, known: number[] = []) {
  const inbox = await InboxModule.get(filter, limit, known);
  const ids = inbox?.threads?.map(({ threadid }) => Number(threadid)) ?? [];
  return { ids, hasMore: inbox?.hasMoreConversations };
}

test("the pages of the inbox hold each conversation once, and the first page is stored", async () => {
  const first = await InboxModule.get("ALL", 4);
  expect(first?.promos?.length).toBeGreaterThan(0);
  const { ids, hasMore } = await idsOf("ALL", 4);
  for (let isLast = !hasMore; !isLast; ) {
    // Passes all ids collected so far, not just those of the last page, because the server leaves
    // out exactly what it is told.
    const page = await idsOf("ALL", 4, ids);
    ids.push(...page.ids);
    isLast = !page.hasMore;
  }
  expect(await InboxModule.getFromCache("ALL")).toEqual(first);
  // Has to be forced: the entry is kept by filter, whatever the limit, and it holds the page of 4
  // by now.
  const whole = await InboxModule.get("ALL", 100, [], true);
  expect(ids).toEqual(whole?.threads?.map(({ threadid }) => threadid));
  expect(ids.length).toBeGreaterThan(8);
});

test("each filter asks for its own conversations", async () => {
  for (const filter of Object.values(InboxFilter.getValues())) {
    await InboxModule.get(filter);
  }
  const sent = await service.paramsOf("messages.getInbox");
  // `excludeusers` and `limit` are taken out, so that just the flags are compared. ALL matches no
  // flag and leaves an empty object.
  expect(sent.map(({ excludeusers, limit, ...flags }) => flags)).toEqual([
    {},
    { onlyonline: true },
    { onlyunread: true },
    { onlymatches: true },
    { onlyfavorites: true },
    { onlyarchived: true },
    { onlyunanswered: true },
    { onlyfilteredout: true },
  ]);
});

test("an archived conversation moves at once, even if the counters can't be read", async () => {
  const { ids } = await idsOf("ALL", 30);
  expect((await idsOf("ARCHIVED", 30)).ids).not.toContain(ids[0]);
  const threadid = Number(ids[0]);
  await ConversationModule.getConversation(threadid);

  await service.fail("counters.get", { kind: "drop" });
  expect(await InboxModule.archiveThreads([threadid])).toBe(true);
  expect((await idsOf("ALL", 30)).ids).not.toContain(threadid);
  expect((await idsOf("ARCHIVED", 30)).ids).toContain(threadid);
  expect(await ConversationModule.getConversationFromCache(threadid)).toBeNull();
});
