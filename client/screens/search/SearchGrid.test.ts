/*
 * Runs SearchGrid against a test service, with a fake navigation in place of real pages. `open`
 * starts a grid and waits for its first page; `visit` covers and uncovers the page, which sets off
 * what the grid does on a return. Answers can be held at the service and released later, so the
 * tests decide which of two overlapping steps finishes first. The recorded search requests then
 * show what was loaded, and how often.
 */
import { PersonModule } from "../../api/PersonModule";
import { SearchFilterModule } from "../../api/SearchFilterModule";
import { SearchModule } from "../../api/SearchModule";
import { serviceForTests } from "../../api/TestService";
import { memberOn } from "../../model/memberOn";
import type { SearchCard } from "../../model/searches";
import { fakeNavigation } from "../fakeNavigation";
import { waitForState } from "../waitForState";
import { MemberActions } from "./MemberActions";
import { SearchGrid } from "./SearchGrid";

const SEARCH = "search.get";
const EMAIL = "crowd@demo.example";

const service = serviceForTests("crowd");
/**
 * The `start` of each search so far, in order. The length counts the requests, the values tell
 * where the pages began.
 */
const searches = async () => (await service.paramsOf(SEARCH)).map(({ start }) => start);

async function open() {
  const navigation = fakeNavigation();
  const grid = new SearchGrid(navigation, "all");
  const end = grid.start();
  await waitForState(grid, ({ isLoaded }) => isLoaded);
  return { navigation, grid, members: new MemberActions(grid, navigation), end };
}

/**
 * Cards without a member add nothing to the list, so positions here are not positions in `rows`.
 */
const idsOn = ({ state }: SearchGrid) => state.rows.flatMap((card) => memberOn(card)?.userid ?? []);

/** The member goes to another page, does something there and comes back. */
async function visit(navigation: ReturnType<typeof fakeNavigation>, act: () => Promise<unknown>) {
  navigation.cover();
  await act();
  navigation.uncover();
}

test("nobody is skipped or shown twice, even if members are hidden on the way", async () => {
  const { grid, members, end } = await open();
  const [first, second] = grid.state.rows.filter((card) => memberOn(card));
  if (!first || !second) {
    throw new Error("Nobody was found");
  }
  const answer = await service.hold("user.hideUser");
  const hidden = members.onHideUserPress(first);
  await answer.isKept();
  // The service counts one member fewer, but the app hasn't heard of it.
  await grid.more();
  await answer.release();
  await hidden;
  await members.onBlockUserPress(second);
  await grid.more();
  await grid.more();
  // Each start is pages * 52 minus what was dropped: 52 - 1 = 51, then 104 - 3 = 101 and 156 - 3 =
  // 153. Stepping back too far only makes pages overlap, which the key of each member evens out;
  // too little would skip somebody.
  expect(await searches()).toEqual([0, 51, 101, 153]);
  const ids = idsOn(grid);
  expect(new Set(ids).size).toBe(ids.length);

  const other = await open();
  for (const _page of [1, 2, 3]) {
    await other.grid.more();
  }
  // In the same order, without the two who were sent away.
  expect(idsOn(other.grid).slice(0, ids.length - 2)).toEqual(ids.slice(2));
  // `ids` still holds the two, as their cards stay in the first grid. The second grid never
  // received them, hence the shift by two.
  end();
  other.end();
});

test("a new filter loads other members once it is saved; one that was changed back loads nothing", async () => {
  const { navigation, grid, end } = await open();
  await grid.more();
  const { rows } = grid.state;
  const filter = await SearchFilterModule.get();
  if (!filter) {
    throw new Error("No filter");
  }
  const upTo = (maxAge: number | null) =>
    SearchFilterModule.set(Object.assign(filter.clone(), { maxAge }));

  // Otherwise the grid would look for new results.
  grid.leaveForProfile();
  await visit(navigation, async () => {
    await upTo(30);
    await upTo(filter.maxAge);
  });
  // The same array, not just an equal one: a restart would have replaced it.
  expect(grid.state.rows).toBe(rows);

  const before = (await searches()).length;
  const saved = await service.hold("search.saveFilter");
  // Not awaited, since the answer to the save is held: the member comes back while both changes
  // are still on their way.
  await visit(navigation, async () => {
    upTo(40);
    upTo(30);
  });
  expect(grid.state.isLoaded).toBe(false);
  await saved.isKept();
  // No search may go out before the save is answered, or it could still bring members by the old
  // filter.
  expect(await searches()).toHaveLength(before);
  await saved.release();
  await waitForState(grid, ({ isLoaded }) => isLoaded);
  // Two changes in a row lead to one search, with the last value, 30.
  expect(await searches()).toHaveLength(before + 1);
  const ages = grid.state.rows.flatMap((card) => memberOn(card)?.age ?? []);
  expect(Math.max(...ages)).toBeLessThanOrEqual(30);
  end();
});

test("members hear of new results when they come back, but not from a profile, nor all the time", async () => {
  const { navigation, grid, members, end } = await open();
  const { rows } = grid.state;
  const ids = idsOn(grid);
  /** Whoever blocks the member is found no longer, and all others move up. */
  const lose = async (memberId?: number) =>
    service.control("/relation", { email: EMAIL, memberId, theirs: { isBlocked: true } });

  // Opening a profile this way makes the grid skip its look for news on the next return, and only
  // on that one.
  members.onCardPress(rows.find((card) => memberOn(card)) as SearchCard);
  await visit(navigation, async () => {});
  await visit(navigation, () => lose(ids[0]));
  await waitForState(grid, ({ hasNews }) => hasNews);
  // News is kept aside: the rows change only with `showNews`.
  expect(grid.state.rows).toBe(rows);
  grid.showNews();
  expect(idsOn(grid).slice(0, 40)).toEqual(ids.slice(1, 41));

  await visit(navigation, () => lose(ids[1]));
  const now = Date.now();
  // Looks are at least 120,000 ms apart. The visit before this one came too early; 121,000 ms
  // later the next look is due.
  jest.spyOn(Date, "now").mockReturnValue(now + 121_000);
  await visit(navigation, async () => {});
  await waitForState(grid, ({ hasNews }) => hasNews);
  // One search on opening and one for each of the two looks. The return from the profile and the
  // early visit added none.
  expect(await searches()).toHaveLength(3);
  end();
});

test("a decision about a member redraws only their card", async () => {
  const { grid, members, end } = await open();
  await grid.refresh();
  const { rows } = grid.state;
  const place = rows.findIndex((card) => memberOn(card));
  await members.onBlockUserPress(rows[place] as SearchCard);
  await members.onUnblockUserPress(rows[place] as SearchCard);
  await grid.refresh();
  // Compares objects, not contents: a card that is still the same object isn't drawn again by the
  // memoized view. This yields the positions of those that were replaced.
  const drawn = grid.state.rows.flatMap((card, at) => (card === rows[at] ? [] : [at]));
  expect(drawn).toEqual([place]);
  end();
});

test("a blocked member stays blocked in results that were asked for before", async () => {
  const { navigation, grid, end } = await open();
  const before = idsOn(grid);
  const isBlocked = (id: number) =>
    grid.state.rows.find((card) => memberOn(card)?.userid === id)?.isBlocked;
  /** Blocks somebody whom the grid doesn't show yet. */
  const blockNext = async () => {
    // Asks with the same arguments as the grid's first page, so whoever is found here will also be
    // in the results that the grid shows later.
    const found = (await SearchModule.get(0, 52, "all", true)).map(memberOn);
    const shown = idsOn(grid);
    const id = found.find((member) => member && !shown.includes(member.userid ?? 0))?.userid ?? 0;
    await PersonModule.block(id);
    return id;
  };
  await service.control("/change", { email: EMAIL, searchTurn: 1 });
  await visit(navigation, async () => {});
  await waitForState(grid, ({ hasNews }) => hasNews);
  // The new results are already in the app but not shown. The block comes after they were asked
  // for, so it must win over what they say.
  const newcomer = await blockNext();
  grid.showNews();
  expect(idsOn(grid)).not.toEqual(before);
  expect(isBlocked(newcomer)).toBe(true);

  await service.control("/change", { email: EMAIL, searchTurn: 2 });
  const answer = await service.hold("search.get");
  const late = grid.refresh();
  // Now the request has reached the service but its answer is held, so the page is older than the
  // block that follows.
  await answer.isKept();
  const latecomer = await blockNext();
  await answer.release();
  await late;
  expect(isBlocked(latecomer)).toBe(true);

  await service.fail("user.unblock", { kind: "drop" });
  await service.fail("User.getBlockedList", { kind: "lost" });
  await expect(PersonModule.unblock(latecomer)).rejects.toThrow();
  // With the unblocking unanswered and the list of blocked members lost too, the app can't tell
  // the outcome and keeps the last decision it knows.
  expect(isBlocked(latecomer)).toBe(true);
  await grid.refresh();
  // A page asked for after the decision settles it. The fallback covers a member who has no card
  // now, or a card without the flag.
  expect(isBlocked(latecomer) ?? false).toBe(false);
  end();
});
