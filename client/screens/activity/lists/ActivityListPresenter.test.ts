import { ActivityMoreModule, LikesModule, ViewsModule } from "../../../api/activityLists";
import { PersonModule } from "../../../api/PersonModule";
import { SearchFilterModule } from "../../../api/SearchFilterModule";
import { SettingsModule } from "../../../api/SettingsModule";
import { serviceForTests } from "../../../api/TestService";
import { ActivityCenterController, Zorrin } from "../../../controllers";
import type { ProfileResponse } from "../../../core/pageParams";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { Activity } from "../../../model/activities";
import { Counters } from "../../../model/badgeCounters";
import { SearchFilter } from "../../../model/searches";
import { TestMember } from "../../../rules/TestMember";
import { fakeNavigation } from "../../fakeNavigation";
import { waitForState } from "../../waitForState";
import { type ActivityEntry, ActivityListPresenter } from "./ActivityListPresenter";

type ListType = ActivityListPresenter["type"];

const YES = "Activitycenter.handleYesAction";
const NO = "Activitycenter.handleNoAction";
const LIKES = "Activitycenter.getlikes";
const NEWS = "Activitycenter.hasNewActivity";

beforeAll(() => TranslationHelper.start());
const service = serviceForTests();
const ends: (() => void)[] = [];
let member: TestMember;
/** Tells the new counters, as the chat server does. */
let tell: (counters: Counters) => void;
beforeEach(() => {
  jest.spyOn(Zorrin, "addListenerRequestCounterChange").mockImplementation((listener) => {
    tell = listener;
    return () => {};
  });
  member = new TestMember();
  ends.push(() => member.leave());
});
afterEach(() => {
  for (const end of ends.splice(0)) {
    end();
  }
});

/** Lets whatever is still under way come to an end. */
const settle = () => new Promise((resolve) => setTimeout(resolve, 50));

/** Waits until the service has heard so many calls of a method. */
async function heard(method: string, count = 1) {
  for (;;) {
    const calls = await service.paramsOf(method);
    if (calls.length >= count) {
      return calls;
    }
  }
}

const idOf = ({ item }: ActivityEntry) => item.activityId ?? "";

/** Finds somebody who has looked at the member or asked for something, but not voted yet. */
async function findUndecided(): Promise<number> {
  const lists = [await ActivityMoreModule.get(0, 30, 0), await ViewsModule.get(0, 30, 0)];
  const people = lists.flatMap((list) => list?.data?.flatMap(({ data }) => data ?? []) ?? []);
  for (const { userId } of people.reverse()) {
    const person = await PersonModule.get(userId ?? 0);
    if (person?.details?.relation?.length === 0) {
      return userId ?? 0;
    }
  }
  throw new Error("Everybody has voted");
}

async function open(type: ListType = "ACTIVITY_LIKES", scenario = "member") {
  if (scenario !== "member") {
    await service.signIn(scenario);
  }
  const navigation = fakeNavigation();
  const list = new ActivityListPresenter(type, navigation);
  const leave = list.start();
  ends.push(leave);
  await waitForState(list.gate, ({ isKnown }) => isKnown);
  await waitForState(list, ({ isLoaded }) => isLoaded);
  return {
    list,
    navigation,
    leave,
    ids: () => list.state.rows.map(idOf),
    first: () => list.state.rows[0] as ActivityEntry,
    /** Has somebody new super-like the member: they come first in the list. */
    like: async () => {
      const email = `${scenario}@demo.example`;
      const memberId = await findUndecided();
      await service.control("/relation", {
        email,
        memberId,
        theirs: { vote: "YES", isSuperLike: true },
      });
      return memberId;
    },
  };
}

const narrowFilter = async () => {
  const filter = await SearchFilterModule.get();
  await SearchFilterModule.set(Object.assign(new SearchFilter(), filter, { maxAge: 30 }));
};

const toasts = () => member.toasts.map((toast) => (toast && "text" in toast ? toast.text : ""));

test("begins with the stored page, and asks the server only whether there is a newer one", async () => {
  const { ids, leave } = await open();
  const before = ids();
  leave();
  await heard(NEWS);
  await service.fail(LIKES, { kind: "drop" });
  const again = await open();
  expect(again.ids()).toEqual(before);
  expect((await service.paramsOf(LIKES)).length).toBe(1);
  const [, asked] = await heard(NEWS, 2);
  expect(asked).toMatchObject({ type: "ACTIVITY_LIKES", limit: 30 });
  expect(asked?.timestamp).toBeGreaterThan(0);
});

test("a yes is sent once, tells what came of it, and removes the entry", async () => {
  const { list, first, ids } = await open();
  const entry = first();
  await Promise.all([list.sayYes(entry), expect(ids()).not.toContain(idOf(entry))]);
  expect(await service.paramsOf(YES)).toHaveLength(1);
  expect(toasts()).toEqual([expect.stringContaining("like each other")]);
  await list.refresh();
  expect(ids()).not.toContain(idOf(entry));
});

test.each([
  ["comes back if the answer never reached the server", { kind: "lost" }, true],
  [
    "stays away if the server has the answer, even if its reply can't be read",
    { kind: "errorPage" },
    false,
  ],
  ["stays away if the server refuses the answer", { kind: "notDone" }, false],
] as const)("an entry that the member has answered %s", async (_, failure, comesBack) => {
  const { list, ids } = await open();
  const before = ids();
  const entry = list.state.rows[2] as ActivityEntry;
  await service.fail(NO, failure);
  await list.sayNo(entry);
  expect(ids()).toEqual(comesBack ? before : before.filter((id) => id !== idOf(entry)));
  expect(toasts()).toHaveLength(comesBack ? 1 : 0);
});

test("members hear when a list can't be refreshed, and keep the old one", async () => {
  const { list, ids } = await open();
  const before = ids();
  await service.fail(LIKES, { kind: "drop" });
  await list.refresh();
  expect(ids()).toEqual(before);
  expect(toasts()).toHaveLength(1);
});

test("nobody is skipped or shown twice while the member answers and reads on", async () => {
  const { list, ids, first } = await open("ACTIVITY_LIKES", "crowd");
  const seen = new Set(ids());
  await list.sayNo(first());
  await list.sayNo(first());
  await list.more();
  while (list.state.hasMore && seen.size < 150) {
    const answered = list.sayNo(first());
    await list.more();
    await answered;
    ids().forEach((id) => {
      seen.add(id);
    });
  }
  expect((await service.paramsOf(LIKES)).map(({ start }) => start).slice(0, 2)).toEqual([0, 28]);
  expect(new Set(ids()).size).toBe(ids().length);
  const { list: fresh } = await open("ACTIVITY_LIKES", "crowd");
  await fresh.refresh();
  const missed = fresh.state.rows.filter((entry) => !seen.has(idOf(entry)));
  expect(missed).toEqual([]);
});

test("a vote on the profile answers the entry that led there", async () => {
  const { list, first, ids, navigation } = await open();
  const entry = first();
  list.act(entry, entry.item.action);
  const [, params] = navigation.navigate.mock.lastCall ?? [];
  expect(params).toMatchObject({ userId: entry.item.userId, shouldVote: true });
  const respond = params?.handleResponse as (response: ProfileResponse) => void;
  respond({ action: "CLOSE" });
  expect(ids()).toContain(idOf(entry));
  respond({ action: "dislike", item: params?.metaData });
  expect(ids()).not.toContain(idOf(entry));
  expect(await heard(NO)).toHaveLength(1);
});

test.each<[ListType, boolean]>([
  ["ACTIVITY_LIKES", true],
  ["ACTIVITY_VIEWS", false],
  ["ACTIVITY_MORE", false],
])("a blocked member leaves the list %s (a declined one, too: %s)", async (type, leaves) => {
  const { list } = await open(type);
  const [declined, blocked] = list.state.rows.map(({ item }) => item.userId ?? 0);
  const has = (id?: number) => list.state.rows.some(({ item }) => item.userId === id);
  await PersonModule.dislike(declined ?? 0);
  await PersonModule.block(blocked ?? 0);
  expect([has(declined), has(blocked)]).toEqual([!leaves, false]);
});

test("an entry counts as read once it was pressed, and the server is told once", async () => {
  const { list, first, navigation } = await open("ACTIVITY_MORE");
  for (const _press of [1, 2]) {
    list.act(first(), "NONE");
  }
  expect(first().item.read).toBe(true);
  expect(await heard("Activitycenter.setAsRead")).toHaveLength(1);
  expect(navigation.navigate).not.toHaveBeenCalled();
});

test("somebody who is blocked doesn't come with a later page, which the server cuts from the old list", async () => {
  const { list } = await open("ACTIVITY_VIEWS", "vip");
  const next = await ViewsModule.get(list.state.rows.length, 1, 0);
  const userId = next?.data?.[0]?.data?.[0]?.userId ?? 0;
  await PersonModule.block(userId);
  const before = list.state.rows.length;
  await list.more();
  expect(list.state.rows.length).toBeGreaterThan(before);
  expect(list.state.rows.map(({ item }) => item.userId)).not.toContain(userId);
});

describe("news", () => {
  test("wait for the member, and bring nothing back that was answered meanwhile", async () => {
    const { list, ids, first, like } = await open();
    const before = ids();
    await like();
    tell(Object.assign(new Counters(), { likesTab: 0, viewsTab: 1 }));
    tell(Object.assign(new Counters(), { likesTab: 1 }));
    await waitForState(list, ({ hasNews }) => hasNews);
    expect(ids()).toEqual(before);
    const answered = idOf(first());
    await list.sayNo(first());
    list.showNews();
    expect(ids()).toHaveLength(before.length);
    expect(ids()).not.toContain(answered);
  });

  test("about somebody who was blocked meanwhile are never shown, and not announced for long", async () => {
    const { list, like, navigation } = await open();
    const announce = async () => {
      const userId = await like();
      tell(Object.assign(new Counters(), { likesTab: 1 }));
      await waitForState(list, ({ hasNews }) => hasNews);
      await PersonModule.block(userId);
      return userId;
    };
    const blocked = await announce();
    list.showNews();
    expect(list.state.rows.map(({ item }) => item.userId)).not.toContain(blocked);
    await announce();
    navigation.cover();
    navigation.uncover();
    await waitForState(list, ({ hasNews }) => !hasNews);
  });

  test("come at once into an empty list, such as those that a purchase brings", async () => {
    const { list, ids } = await open("ACTIVITY_LIKES", "unnoticed");
    expect(ids()).toEqual([]);
    await ActivityCenterController.buyBoost();
    // After a boost, the likes come one after another.
    await service.control("/clock", { advance: 60 });
    tell(Object.assign(new Counters(), { likesTab: 1 }));
    await waitForState(list, ({ rows }) => rows.length > 0);
    expect(list.state.hasNews).toBe(false);
  });

  test("are shown when the member comes back, and the other rows keep their order", async () => {
    const { list, ids, like, navigation } = await open("ACTIVITY_LIKES", "crowd");
    await list.more();
    const before = ids();
    navigation.cover();
    await like();
    navigation.uncover();
    // The chat server tells of it in the same moment.
    tell(Object.assign(new Counters(), { likesTab: 1 }));
    await waitForState(list, ({ rows }) => rows.length === before.length + 1);
    expect(ids().filter((id) => before.includes(id))).toEqual(before);
    await settle();
    expect(list.state.hasNews).toBe(false);
  });
});

test("visitors don't wait until a new search filter is saved", async () => {
  const saving = await service.hold("search.saveFilter");
  const onSaved = jest.fn();
  const saved = narrowFilter().finally(onSaved);
  await saving.isKept();
  const { ids } = await open("ACTIVITY_VIEWS");
  expect([ids().length > 0, onSaved.mock.calls]).toEqual([true, []]);
  await saving.release();
  await saved;
});

describe("each of 2,000 likes can be reached", () => {
  const email = "crowd@demo.example";
  const peopleOn = ({ data }: Activity) =>
    data?.flatMap((category) => category.data ?? []).map(({ userId }) => userId ?? 0) ?? [];

  /** Past the super-likes, down to where the search filter decides who comes next. */
  async function openLikes() {
    const opened = await open("ACTIVITY_LIKES", "crowd");
    while (opened.list.state.rows.length < 180) {
      await opened.list.more();
    }
    return opened;
  }

  test.each<[string, (opened: Awaited<ReturnType<typeof open>>) => Promise<unknown>]>([
    [
      "the search filter has changed",
      async ({ navigation, like }) => {
        navigation.cover();
        await narrowFilter();
        await like();
        navigation.uncover();
      },
    ],
    [
      "nine have left on another device",
      async ({ list, navigation, like }) => {
        navigation.cover();
        for (const { item } of list.state.rows.slice(3, 12)) {
          const memberId = item.userId;
          await service.control("/relation", { email, memberId, mine: { vote: "NO" } });
        }
        await like();
        navigation.uncover();
      },
    ],
    [
      "the badge is pressed while the list is renewed",
      async ({ list, navigation, like }) => {
        await like();
        tell(Object.assign(new Counters(), { likesTab: 1 }));
        await waitForState(list, ({ hasNews }) => hasNews);
        const answer = await service.hold(NEWS);
        navigation.cover();
        navigation.uncover();
        await answer.isKept();
        list.showNews();
        await answer.release();
      },
    ],
  ])("after %s", async (_, happen) => {
    const opened = await openLikes();
    const { list } = opened;
    await happen(opened);
    await waitForState(list, ({ isLoaded }) => isLoaded);
    while (list.state.hasMore) {
      const { rows } = list.state;
      const hasCome = waitForState(list, (state) => state.rows !== rows || !state.hasMore);
      await Promise.all([list.more(), hasCome]);
    }
    const all = peopleOn((await LikesModule.get(0, 3000, 0, true)) ?? new Activity());
    const reached = new Set(list.state.rows.map(({ item }) => item.userId));
    expect(all.length).toBeGreaterThan(1990);
    expect(all.filter((userId) => !reached.has(userId))).toEqual([]);
  });
});

describe("a list that has to be opened first", () => {
  test("is covered, and shows the people once the member has paid", async () => {
    const { list } = await open("ACTIVITY_VIEWS", "visitors-locked");
    expect(list.gate.state.ruleData?.ruleDefinition?.name).toBe("views.locked");
    expect(list.state.rows.every(({ item }) => !item.userId)).toBe(true);
    expect(await service.paramsOf("Activitycenter.getviews")).toHaveLength(1);
    list.onOverlayResult(false);
    expect(list.gate.state.isKnown).toBe(true);

    const facts = { premiumUntil: 4_000_000_000 };
    await service.control("/change", { email: "visitors-locked@demo.example", ...facts });
    list.onOverlayResult(true);
    await waitForState(list.gate, ({ isKnown, ruleData }) => isKnown && !ruleData);
    await waitForState(list, ({ rows }) => rows.length > 0);
    expect(list.state.rows.every(({ item }) => Boolean(item.userId))).toBe(true);
  });

  test.each(["ACTIVITY_VIEWS", "ACTIVITY_LIKES"] as const)(
    "is loaded only once, even if its rule is known first: %s",
    async (type) => {
      await service.signIn(type === "ACTIVITY_VIEWS" ? "visitors-locked" : "likes-hidden");
      const method = type === "ACTIVITY_VIEWS" ? "Activitycenter.getviews" : LIKES;
      const answer = await service.hold(method);
      const list = new ActivityListPresenter(type, fakeNavigation());
      ends.push(list.start());
      await waitForState(list.gate, ({ isKnown }) => isKnown);
      await answer.isKept();
      await answer.release();
      await waitForState(list, ({ rows }) => rows.length > 0);
      await settle();
      expect(list.gate.state.ruleData).not.toBe(null);
      expect(await service.paramsOf(method)).toHaveLength(1);
    },
  );

  test("shows no name that was stored while it was open", async () => {
    await service.signIn("visitors-locked");
    const email = "visitors-locked@demo.example";
    await service.control("/change", { email, premiumUntil: 4_000_000_000 });
    const stored = await ViewsModule.get(0, 30, 0);
    expect(stored?.data?.[0]?.data?.[0]?.userId).toBeGreaterThan(0);
    await service.control("/change", { email, premiumUntil: 0 });
    const list = new ActivityListPresenter("ACTIVITY_VIEWS", fakeNavigation());
    const shown: boolean[] = [];
    list.watch(() => {
      if (list.gate.state.isKnown) {
        shown.push(list.state.rows.some(({ item }) => Boolean(item.userId)));
      }
    });
    ends.push(list.start());
    await waitForState(
      list,
      ({ rows }) => rows.length > 0 && rows.every(({ item }) => !item.userId),
    );
    await waitForState(list.gate, ({ ruleData }) => ruleData !== null);
    expect(shown).not.toContain(true);
  });

  test("opens by itself when the member gets premium elsewhere", async () => {
    const { list } = await open("ACTIVITY_VIEWS", "visitors-locked");
    await SettingsModule.get();
    const email = "visitors-locked@demo.example";
    await service.control("/change", { email, premiumUntil: 4_000_000_000 });
    await SettingsModule.update();
    await waitForState(list.gate, ({ ruleData }) => ruleData === null);
    await waitForState(list, ({ rows }) => rows.some(({ item }) => Boolean(item.userId)));
  });

  test.each(["user.getOwnRules", "user.getRuleFile"])(
    "stays covered when %s fails",
    async (method) => {
      const { list, navigation } = await open("ACTIVITY_VIEWS", "visitors-locked");
      await settle();
      const { RuleCache } = jest.requireActual<typeof import("../../../api/cache/RuleCache")>(
        "../../../api/cache/RuleCache",
      );
      await RuleCache.file.delete();
      await service.fail(method, { kind: "drop" }, 5);
      navigation.cover();
      navigation.uncover();
      await waitForState(list.gate, ({ hasFailed }) => hasFailed);
      expect(list.gate.state.ruleData).not.toBe(null);
    },
  );
});
