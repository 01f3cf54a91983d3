/*
 * Puts a `PagedList` through loading, refreshing, removals and news against a small server in
 * memory. The server cuts out a page when it is asked but holds the answer until the test calls
 * `answer`, so a test decides which requests overtake each other. Before each test the shared
 * `server` and `list` are made anew and the first page, 1 2 3, is loaded; many tests then change
 * `server.ids` behind the list's back or put a list of their own in place. What they check again
 * and again is that no row of the server goes missing.
 */
import { PagedList, type Progress } from "./PagedList";

const PAGE = 3;

/** A server with a list that changes, whose answers wait until the test lets them go. */
class Server {
  ids = [1, 2, 3, 4, 5, 6, 7, 8];
  readonly asked: number[] = [];
  private readonly waiting: ((error?: Error) => void)[] = [];

  constructor(private readonly pageSize = PAGE) {}

  readonly load = ({ offset }: Progress<number>) => {
    this.asked.push(offset);
    // Cut out at the time of the request, not of the answer, so a held answer can be out of date
    // when it goes.
    const rows = this.ids.slice(offset, offset + this.pageSize);
    return new Promise<{ rows: number[]; hasMore: boolean }>((resolve, reject) => {
      // A full page counts as having more after it, even if it was the last: of six rows the
      // second page of three still says so.
      this.waiting.push((error) =>
        error ? reject(error) : resolve({ rows, hasMore: rows.length === this.pageSize }),
      );
    });
  };

  remove(id: number): Promise<void> {
    return new Promise((resolve) => {
      // The removal waits in the same queue as the pages and changes `ids` only when it is let go,
      // so it can overtake a page or come after it.
      this.waiting.push(() => {
        this.ids = this.ids.filter((other) => other !== id);
        resolve();
      });
    });
  }

  get isAsked(): boolean {
    return this.waiting.length > 0;
  }

  /** Lets the oldest answer go, or another one; with an error the call fails. */
  async answer({ place = 0, error }: { place?: number; error?: Error } = {}): Promise<void> {
    this.waiting.splice(place, 1)[0]?.(error);
    // Lets the promise callbacks that hang on the answer run first, so the caller sees the list's
    // new state.
    await new Promise((resolve) => setImmediate(resolve));
  }
}

let server: Server;
let list: PagedList<number>;
const rows = () => list.state.rows.join(" ");

beforeEach(async () => {
  jest.spyOn(console, "error").mockImplementation();
  server = new Server();
  list = new PagedList({ name: "numbers", keyOf: (id) => id, load: server.load });
  list.load();
  await server.answer();
});
afterEach(() => jest.restoreAllMocks());

test("the list loads page by page, each of them once, until a page is short", async () => {
  expect(rows()).toBe("1 2 3");
  list.more();
  list.more();
  await server.answer();
  expect(rows()).toBe("1 2 3 4 5 6");
  list.more();
  await server.answer();
  // The third page had only 7 and 8, so the list knows its end and this call asks the server for
  // nothing; nor did the second of the two calls above, made while a page was on its way.
  list.more();
  expect(list.state).toMatchObject({ rows: [1, 2, 3, 4, 5, 6, 7, 8], hasMore: false });
  expect(server.asked).toEqual([0, 3, 6]);
});

test("a page that failed can be loaded again, and the rows stay meanwhile", async () => {
  list.more();
  await server.answer({ error: new Error("No connection") });
  expect(list.state).toMatchObject({ rows: [1, 2, 3], hasMoreFailed: true });
  // The line that tells of the failure has changed the end of the list: so the view asks again.
  list.more();
  // After a failure `more` stays quiet and only `retryMore` asks again, or a lost connection would
  // lead to one request after another.
  expect(server.asked).toEqual([0, 3]);
  list.retryMore();
  await server.answer();
  expect(list.state).toMatchObject({ rows: [1, 2, 3, 4, 5, 6], hasMoreFailed: false });
  list.refresh();
  await server.answer({ error: new Error("No connection") });
  expect(list.state).toMatchObject({ rows: [1, 2, 3, 4, 5, 6], isRefreshing: false });
  expect(list.state.hasFailed).toBe(true);
});

test("answers from before a refresh change nothing when they come late", async () => {
  list.more();
  server.ids = [9, 8, 7, 6, 5];
  list.refresh();
  server.ids = [20, 21];
  list.refresh();
  // Three answers are waiting: 4 5 6 for `more`, 9 8 7 for the first refresh and 20 21 for the
  // second. Place 2 lets the newest go first; the two older ones must then be ignored.
  await server.answer({ place: 2 });
  expect(rows()).toBe("20 21");
  await server.answer();
  await server.answer();
  expect(rows()).toBe("20 21");
  expect(list.state.isRefreshing).toBe(false);
});

test.each([
  ["had asked for more before", ["more", "refresh"]],
  ["asks for more meanwhile", ["refresh", "more"]],
] as const)("the next page comes despite a refresh when the member %s", async (_, calls) => {
  for (const call of calls) {
    list[call]();
  }
  while (server.isAsked) {
    await server.answer();
  }
  expect(rows()).toBe("1 2 3 4 5 6");
});

/** The server's part of a removal, which ends as the test says. */
function startWork() {
  // The executor runs at once, so `end` already settles the promise when `startWork` returns.
  let end = (_error?: Error) => {};
  const work = new Promise<void>((resolve, reject) => {
    end = (error) => (error ? reject(error) : resolve());
  });
  const settle = async (error?: Error) => {
    end(error);
    await new Promise((resolve) => setImmediate(resolve));
  };
  return { work, finish: () => settle(), refuse: () => settle(new Error("Refused")) };
}

test("no row is skipped when others are removed while the next page is loading", async () => {
  list.more();
  server.ids = [1, 4, 5, 6, 7, 8];
  list.remove(2);
  list.remove(3);
  await server.answer();
  await server.answer();
  expect(rows()).toBe("1 4 5 6");
  list.more();
  await server.answer();
  expect(rows()).toBe("1 4 5 6 7 8");
});

test.each(["finish", "refuse"] as const)(
  "no row is skipped when a removal ends after the next page has come (%s)",
  async (end) => {
    const removal = startWork();
    list.remove(2, removal.work);
    list.more();
    await server.answer();
    if (end === "finish") {
      server.ids = [1, 3, 4, 5, 6, 7, 8];
    }
    // With 2 gone the five rows 1 3 4 5 6 are followed by offset 5, where 7 stands; asking from 6
    // would skip it. After a refusal 2 is back, and 6 is right.
    await removal[end]();
    while (list.state.hasMore) {
      list.more();
      await server.answer();
    }
    expect(list.state.rows).toEqual(server.ids);
  },
);

test("the list can still load more after many rows were removed meanwhile", async () => {
  server.ids = Array.from({ length: 30 }, (_, id) => id + 1);
  list.more();
  for (const id of [1, 2, 3, 4, 5]) {
    server.ids.splice(server.ids.indexOf(id), 1);
    list.remove(id);
    await server.answer();
  }
  await server.answer();
  expect(list.state.hasMore).toBe(true);
});

test("the first page is loaded again when the last row was removed", async () => {
  server.ids = [4, 5];
  for (const id of [1, 2, 3]) {
    list.remove(id);
  }
  // Nobody calls `load` here: the list asks for the first page by itself once its last row has
  // gone.
  expect(list.state).toMatchObject({ rows: [], isLoaded: false });
  await server.answer();
  expect(list.state).toMatchObject({ rows: [4, 5], isLoaded: true });
});

test("a removed row comes back only if the server didn't remove it", async () => {
  list.refresh();
  const { work, refuse } = startWork();
  list.remove(1);
  list.remove(2, work);
  // This page was asked for before the removals.
  await server.answer();
  expect(rows()).toBe("3");
  list.refresh();
  await server.answer();
  // This page was requested after the removals and still holds 1, so the server has it and it
  // comes back. 2 stays hidden while its removal is undecided.
  expect(rows()).toBe("1 3");
  await refuse();
  expect(rows()).toBe("1 2 3");
});

test("a page that was requested before the server removed a row doesn't bring it back", async () => {
  list.remove(2);
  list.update();
  // The row has left the list already. Now the server has removed it, too.
  list.remove(2);
  await server.answer();
  expect(rows()).toBe("1 3");
});

test.each(["first", "second"])(
  "a row that is removed twice stays away until the server has refused the %s removal",
  async (refused) => {
    const { work, refuse } = startWork();
    // Only one of the two calls carries the pending work; the other must not make the list forget
    // it.
    list.remove(2, refused === "first" ? work : undefined);
    list.remove(2, refused === "second" ? work : undefined);
    list.refresh();
    await server.answer();
    expect(rows()).toBe("1 3");
    await refuse();
    expect(rows()).toBe("1 2 3");
  },
);

test("a row that could not be removed doesn't come back into the list of another filter", async () => {
  const { work, refuse } = startWork();
  list.remove(1, work);
  server.ids = [7, 8];
  list.restart();
  await server.answer();
  await refuse();
  expect(rows()).toBe("7 8");
});

test("each time that the list is shown, it tries once more to load what is missing", async () => {
  class Numbers extends PagedList<number> {
    readonly onShow = this.ensure;
  }
  const loadCached = async () => ({ rows: [9], hasMore: false });
  list = new Numbers({ name: "numbers", keyOf: (id) => id, load: server.load, loadCached });
  const { onShow } = list as Numbers;
  onShow();
  await server.answer({ error: new Error("No connection") });
  expect(rows()).toBe("9");
  // The stored row 9 filled in for the failed page, but the list still counts the server's page as
  // missing and asks for it.
  onShow();
  await server.answer();
  expect(rows()).toBe("1 2 3");
  onShow();
  expect(server.isAsked).toBe(false);
  list.more();
  await server.answer({ error: new Error("No connection") });
  // Unlike `more`, this tries a failed next page again.
  onShow();
  await server.answer();
  expect(rows()).toBe("1 2 3 4 5 6");
});

describe("when the server has news", () => {
  class Numbers extends PagedList<number> {
    readonly look = () => this.lookForNews((fresh) => fresh[0] !== this.state.rows[0]);
  }
  let numbers: Numbers;
  beforeEach(async () => {
    numbers = new Numbers({ name: "numbers", keyOf: (id) => id, load: server.load });
    list = numbers;
    numbers.load();
    await server.answer();
    numbers.more();
    await server.answer();
  });

  test("the rows stay until the member asks for the news, and the next pages follow these", async () => {
    numbers.look();
    await server.answer();
    expect(numbers.state.hasNews).toBe(false);
    server.ids = [9, ...server.ids];
    numbers.look();
    await server.answer();
    expect(numbers.state).toMatchObject({ rows: [1, 2, 3, 4, 5, 6], hasNews: true });
    numbers.more();
    // The page asked for just before belongs to the old rows: it would put 6 7 8 straight after 9
    // 1 2, so its answer is dropped.
    numbers.showNews();
    await server.answer();
    expect(numbers.state).toMatchObject({ rows: [9, 1, 2], hasNews: false });
    numbers.more();
    await server.answer();
    expect(rows()).toBe("9 1 2 3 4 5");
  });

  test.each(["refresh", "restart"] as const)("%s shows them at once", async (way) => {
    for (const place of [0, 1]) {
      numbers.look();
      server.ids = [server.ids.length + 1, ...server.ids];
      numbers[way]();
      // With place 1 the refresh is answered before the look, whose older page starts with a
      // different row than the list now does and would pass for news.
      await server.answer({ place });
      await server.answer();
      expect(numbers.state).toMatchObject({ rows: server.ids.slice(0, PAGE), hasNews: false });
    }
  });
});

test("asks only for changes since the last page, if the server can tell them", async () => {
  const asked: (readonly [what: string, stamp: number])[] = [];
  let time = 100;
  const pageFrom = (from: number) => ({
    rows: server.ids.slice(from, from + PAGE),
    hasMore: true,
    stamp: time,
  });
  list = new PagedList({
    name: "numbers",
    keyOf: (id) => id,
    load: async ({ offset, stamp }) => {
      asked.push(["page", stamp]);
      return pageFrom(offset);
    },
    loadNews: async (stamp) => {
      asked.push(["news", stamp]);
      // Null tells that nothing has changed: 100 < 100 is false, so the first update leaves the
      // rows alone, while 100 < 200 brings a page with the new stamp.
      return stamp < time ? pageFrom(0) : null;
    },
  });
  await list.load();
  await list.more();
  await list.update();
  expect(rows()).toBe("1 2 3 4 5 6");
  time = 200;
  // One row has come, and the member has removed another on another device.
  server.ids = [9, 1, 3, 4, 5, 6, 7, 8];
  await list.update();
  expect(rows()).toBe("9 1 3 4 5 6");
  await list.more();
  expect(rows()).toBe("9 1 3 4 5 6 7 8");
  expect(asked).toEqual([
    ["page", 0],
    ["page", 100],
    ["news", 100],
    ["news", 100],
    ["page", 200],
    ["page", 200],
  ]);
});

test.each([
  {
    change: "the rows have changed places",
    ids: [9, 2, 1, 7, 8, 3, 4, 5, 6],
    morePages: 1,
    updated: "9 2 1",
  },
  {
    change: "rows of the only page were removed on another device",
    ids: [1, 4, 5, 6, 7, 8],
    morePages: 0,
    updated: "1 4 5",
  },
  {
    change: "a new row had already moved the next page down",
    ids: [9, 1, 2, 3, 4, 5, 6, 7, 8],
    morePages: 0,
    pagesSince: 1,
    updated: "9 1 2 3 4 5",
  },
])("no row is missing after an update when $change", async (given) => {
  // In the first case 9 2 1 are followed by 7 8 on the server. If the list kept its old 3 4 5 6
  // below them, it would go on from offset 7 and never get 7 and 8, so it keeps only the new page.
  const { ids, morePages, pagesSince = 0, updated } = given;
  const readOn = async (pages: number) => {
    for (let page = 0; page < pages && list.state.hasMore; page++) {
      list.more();
      await server.answer();
    }
  };
  await readOn(morePages);
  server.ids = ids;
  // In the last case the new 9 has moved the rows down: offset 3 gives 3 4 5, and 3 counts once.
  // The update's 9 1 2 then joins on to 3 without a gap.
  await readOn(pagesSince);
  list.update();
  await server.answer();
  expect(rows()).toBe(updated);
  await readOn(ids.length);
  expect(list.state.rows).toEqual(ids);
});

/** Whole numbers below a limit, the same for the same seed. */
function randomFrom(seed: number): (limit: number) => number {
  let state = seed * 7919;
  return (limit) => {
    state = (state * 1_103_515_245 + 12_345) % 2 ** 31;
    // Gives 0 to `limit` - 1, and 0 for a limit of 0, as when an empty list is asked for a place.
    return Math.floor((state / 2 ** 31) * limit);
  };
}

/** Rows that join the server's list later have ids from here on. */
const NEWCOMERS = 100;

test("no row is missing in the end, whatever happens in whatever order", async () => {
  const answerAll = async () => {
    while (server.isAsked) {
      await server.answer();
    }
  };
  for (let seed = 1; seed <= 500; seed++) {
    const random = randomFrom(seed);
    server = new Server(6);
    server.ids = Array.from({ length: 30 }, (_, place) => place);
    list = new PagedList({ name: "numbers", keyOf: (id) => id, load: server.load });
    list.load();
    await server.answer();
    let newcomer = NEWCOMERS;
    // The calls of the list aren't awaited here: the answers that they need go only when the test
    // calls `answer`. `more` stands here twice and so comes up twice as often.
    const happenings = [
      () => {
        // More may come than fit on a page.
        for (let count = random(10); count > 0; count--) {
          server.ids = [newcomer++, ...server.ids];
        }
      },
      () => void list.update(),
      () => void list.more(),
      () => void list.more(),
      () => {
        const id = list.state.rows[random(list.state.rows.length)] ?? 0;
        list.remove(id, server.remove(id));
      },
      () => {
        // On another device, the member removes a row, or somebody comes once more.
        const place = random(server.ids.length);
        const id = server.ids[place] ?? 0;
        const others = server.ids.filter((other) => other !== id);
        server.ids = random(2) === 0 ? others : [id, ...others];
      },
    ];
    for (let step = 0; step < 14; step++) {
      await happenings[random(happenings.length)]?.();
      await server.answer({ place: random(3) });
    }
    await answerAll();
    list.update();
    while (list.state.hasMore || server.isAsked) {
      await answerAll();
      list.more();
    }
    const missing = server.ids.filter((id) => !list.state.rows.includes(id));
    // Rows that the list holds beyond the server's are no failure here; the seed in the comparison
    // shows which run to repeat.
    expect({ seed, missing }).toEqual({ seed, missing: [] });
  }
});

test("a single new row doesn't hide that others before it were missed", async () => {
  server.ids = [3, 2, 1, 0];
  list = new PagedList({
    name: "numbers",
    keyOf: (id) => id,
    load: server.load,
    rankOf: (id) => id,
  });
  list.load();
  await server.answer();
  server.ids = [9, 8, 7, 6, 5, 4, 3, 2, 1, 0];
  list.update();
  await server.answer({ error: new Error("No connection") });
  // Now 9 stands in the list beside 3 2 1. The next page 9 8 7 shares 9 with it, which looks like
  // a seamless join, though 6 5 4 lie between: so only the page may stay.
  list.put(9);
  list.update();
  await server.answer();
  expect(rows()).toBe("9 8 7");
});

test("a server that counts in whole pages is told how many rows were removed", async () => {
  const told: [pages: number, dropped: number][] = [];
  list = new PagedList({
    name: "numbers",
    keyOf: (id) => id,
    load: async ({ pages, dropped }) => {
      told.push([pages, dropped]);
      // After one page and one removal this gives 1 * 3 - 1 = 2, where 4 stands now that 1 has
      // gone; without the correction 4 would be skipped. The next page starts at 2 * 3 - 1 = 5.
      const start = pages * PAGE - dropped;
      return { rows: server.ids.slice(start, start + PAGE), hasMore: true };
    },
  });
  await list.load();
  server.ids.shift();
  list.remove(1);
  await list.more();
  await list.more();
  expect(rows()).toBe("2 3 4 5 6 7 8");
  await list.refresh();
  await list.more();
  expect(told).toEqual([
    [0, 0],
    [1, 1],
    [2, 1],
    [0, 0],
    [1, 0],
  ]);
});

/** Loads pages in the way of a server that counts in whole ones. */
const loadWholePages = ({ pages, dropped, ...rest }: Progress<number>) =>
  server.load({ ...rest, pages, dropped, offset: Math.max(0, pages * PAGE - dropped) });

test.each([
  ["without it", true],
  ["still with it", false],
])("no row is skipped when a page comes %s while the server drops a row", async (_, isDone) => {
  list = new PagedList({ name: "numbers", keyOf: (id) => id, load: loadWholePages });
  list.load();
  await server.answer();
  const others = server.ids.slice(1);
  const { work, finish } = startWork();
  // The work is still open, so the list can't know whether the next page was cut with the row or
  // without it: offset 3 gives 4 5 6 with it, but 5 6 7 without.
  list.drop(work);
  server.ids = isDone ? others : server.ids;
  list.more();
  await server.answer();
  server.ids = others;
  await finish();
  while (list.state.hasMore) {
    list.more();
    await server.answer();
  }
  expect(list.state.rows).toEqual(expect.arrayContaining(others));
});

test.each([
  ["before the next page is requested", "more", true],
  ["after the next page is requested", "more", false],
  ["before a refresh is requested", "refresh", true],
  ["after a refresh is requested", "refresh", false],
] as const)(
  "no row is skipped when the server drops one that the list keeps, %s",
  async (_, call, isBefore) => {
    list = new PagedList({ name: "numbers", keyOf: (id) => id, load: loadWholePages });
    const all = server.ids;
    const others = all.slice(1);
    list.load();
    await server.answer();
    server.ids = isBefore ? others : all;
    list[call]();
    server.ids = others;
    // In both cases the list hears of the drop only after its request, and so can't tell from the
    // order whether the page still had the row.
    list.drop(Promise.resolve());
    while (server.isAsked) {
      await server.answer();
      list.more();
    }
    expect(list.state.rows).toEqual(expect.arrayContaining(others));
  },
);

describe("with rows that change", () => {
  interface Thread {
    readonly id: number;
    readonly text: string;
  }
  const thread = (id: number, text: string): Thread => ({ id, text });
  const texts = (threads: PagedList<Thread>) =>
    threads.state.rows.map(({ text }) => text).join(" ");

  test("the stored page is shown first, and an older copy of a row never replaces a newer one", async () => {
    let answer = [thread(5, "five"), thread(4, "four")];
    let hasMore = true;
    let go = () => {};
    const threads = new PagedList<Thread>({
      name: "threads",
      keyOf: ({ id }) => id,
      loadCached: async () => ({ rows: [thread(3, "stored")], hasMore: false }),
      load: async () => {
        // Taken before the wait, so a later change of `answer` doesn't reach a request under way.
        const rows = answer;
        await new Promise<void>((resolve) => {
          go = resolve;
        });
        return { rows, hasMore };
      },
      arrange: (all) => [...all].sort((a, b) => b.id - a.id),
    });
    const loaded = threads.load();
    threads.put(thread(2, "two, just told"));
    await new Promise((resolve) => setImmediate(resolve));
    expect(texts(threads)).toBe("stored two, just told");
    go();
    await loaded;
    expect(texts(threads)).toBe("five four two, just told");
    threads.remove(2);

    answer = [thread(6, "six"), thread(5, "five, older")];
    const updated = threads.update();
    // Told while the update is under way, so it is newer than the "five, older" that the answer
    // brings.
    threads.put(thread(5, "five, read"));
    threads.put(thread(7, "seven"));
    go();
    await updated;
    expect(texts(threads)).toBe("seven six five, read four");

    for (const [news, others, expected] of [
      [[thread(20, "twenty")], true, "twenty"],
      [[thread(21, "new"), thread(20, "twenty")], true, "new twenty"],
      // There is only this page: a conversation that it lacks has gone.
      [[thread(21, "new")], false, "new"],
    ] as const) {
      // The page with 20 alone shares no row with the list while more follow it, so rows between
      // may be missing and the old ones have to go.
      answer = [...news];
      hasMore = others;
      const again = threads.update();
      go();
      await again;
      expect(texts(threads)).toBe(expected);
    }
  });
});
