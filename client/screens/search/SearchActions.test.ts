/*
 * Plays a member's presses on the cards of the search against the embedded service, and looks at
 * the rows of the grid afterwards. MemberActions and SearchActions share one grid and one fake
 * navigation, so what either does shows in the same rows. Before each test a new grid is started
 * and loaded; afterwards it is ended and the member leaves. TestMember stands for the person: its
 * fields set beforehand what is answered in dialogs and at the paywall.
 */
import { noteDecision } from "../../api/members/decisions";
import { PromoModule } from "../../api/PromoModule";
import { serviceForTests } from "../../api/TestService";
import { SearchController } from "../../controllers";
import { Path } from "../../core/Path";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import type { FirstInSearchCardData } from "../../model/firstInSearch";
import { memberOn } from "../../model/memberOn";
import { Promo } from "../../model/promos";
import type { SearchCard, SearchCardType } from "../../model/searches";
import { TestMember } from "../../rules/TestMember";
import { fakeNavigation } from "../fakeNavigation";
import { waitForState } from "../waitForState";
import { MemberActions } from "./MemberActions";
import { SearchActions } from "./SearchActions";
import { SearchGrid } from "./SearchGrid";

const service = serviceForTests();
let member: TestMember;
let navigation: ReturnType<typeof fakeNavigation>;
let grid: SearchGrid;
let members: MemberActions;
let actions: SearchActions;
let end: () => void;

beforeAll(() => TranslationHelper.start());
beforeEach(async () => {
  member = new TestMember();
  navigation = fakeNavigation();
  grid = new SearchGrid(navigation, "all");
  members = new MemberActions(grid, navigation);
  actions = new SearchActions(grid, navigation);
  end = grid.start();
  // The tests look for their cards at once, so the first results have to be there.
  await waitForState(grid, ({ isLoaded }) => isLoaded);
});
afterEach(() => {
  end();
  member.leave();
});

/**
 * Throws when there is no such card, so a test stops here and not at a later, less telling check.
 */
function find(type: SearchCardType): SearchCard {
  const card = grid.state.rows.find((each) => each.type === type);
  if (!card) {
    throw new Error(`No card of the type ${type}`);
  }
  return card;
}
/** The card as it is now. */
const now = (card: SearchCard) =>
  grid.state.rows.find((each) => grid.keyOf(each) === grid.keyOf(card));

test("a card shows what was done on the profile, wherever it stands by then", async () => {
  const card = find("USER");
  members.onCardPress(card);
  const userId = memberOn(card)?.userid ?? 0;
  const { firstName, age } = memberOn(card) ?? {};
  expect(navigation.navigate).toHaveBeenLastCalledWith(Path.PATH_THEIRPROFILE, {
    userId,
    user: expect.objectContaining({ firstName, age, photos: null, details: null }),
    photoCounts: expect.objectContaining({ photoCountProfile: expect.any(Number) }),
  });
  // Notes the decision as the profile page would, without a request of its own; the last check of
  // the test relies on that.
  const after = (...decision: [Parameters<typeof noteDecision>[1], string[]?]) => {
    noteDecision(userId, ...decision);
    const shown = now(card);
    const { islike, ismatch } = (shown && memberOn(shown)) ?? {};
    return { islike, ismatch, isHidden: shown?.isHidden, isBlocked: shown?.isBlocked };
  };
  // Removes another card, so the rows can shift: the member's card must be found by its key and
  // not by its old place.
  grid.remove(grid.keyOf(find("FIRSTINSEARCH")));
  expect(after("LIKE")).toMatchObject({ islike: true });
  expect(after("LIKE", ["match"])).toMatchObject({ ismatch: true });
  expect(after("DISLIKE")).toMatchObject({ islike: false, ismatch: false });
  expect(after("BLOCK")).toMatchObject({ isBlocked: true });
  expect(after("UNBLOCK")).toMatchObject({ isBlocked: false });
  expect(after("HIDE")).toMatchObject({ isHidden: true });
  const { rows } = grid.state;
  after("SUPERLIKE");
  grid.remove(grid.keyOf(card));
  // The card is gone by now, and a late decision must not bring it back: the grid has one row less
  // than before.
  after("LIKE");
  expect(grid.state.rows).toHaveLength(rows.length - 1);
  expect(await service.calls()).not.toContain("user.block");
});

test("a card never shows a member as blocked who isn't", async () => {
  const card = find("USER");
  await service.fail("user.block", { kind: "lost" });
  const blocked = members.onBlockUserPress(card);
  // The card changes before the server has answered, and changes back below once the request has
  // failed.
  expect(now(card)?.isBlocked).toBe(true);
  await blocked;
  expect(now(card)?.isBlocked).toBe(false);

  // The first request is held while both presses are made. The server must still get them in the
  // order of the presses, or the member would end up blocked.
  const answer = await service.hold("user.block");
  const presses = [members.onBlockUserPress(card), members.onUnblockUserPress(card)];
  await answer.release();
  await Promise.all(presses);
  expect((await service.calls()).slice(-2)).toEqual(["user.block", "user.unblock"]);
  expect(now(card)?.isBlocked).toBe(false);

  // Only the first of the three requests fails. The last one succeeds, so the failure of the first
  // must not undo what it shows.
  await service.fail("user.block", { kind: "lost" });
  await Promise.all([
    members.onBlockUserPress(card),
    members.onUnblockUserPress(card),
    members.onBlockUserPress(card),
  ]);
  expect(now(card)?.isBlocked).toBe(true);

  await members.onUnblockUserPress(card);
  // Both requests fail, starting from a member who isn't blocked. Undoing just the last press
  // would show a block that the server never took; the card has to return to the last state that
  // the server confirmed.
  await service.fail("user.block", { kind: "lost" });
  await service.fail("user.unblock", { kind: "lost" });
  await Promise.all([members.onBlockUserPress(card), members.onUnblockUserPress(card)]);
  expect(now(card)?.isBlocked).toBe(false);
});

test("a member who is blocked in one search tab is blocked in the others, too", async () => {
  const next = new SearchGrid(navigation, "new");
  const leave = next.start();
  await waitForState(next, ({ isLoaded }) => isLoaded);
  // Both grids give the same member the same key, which is how the card is found in the other tab.
  const key = next.keyOf(next.state.rows.find(({ type }) => type === "USER") as SearchCard);
  const inNext = () => next.state.rows.find((row) => next.keyOf(row) === key);
  const card = grid.state.rows.find((row) => grid.keyOf(row) === key) as SearchCard;
  await service.fail("user.block", { kind: "lost" });
  await members.onBlockUserPress(card);
  // The failed block has to leave the other tab alone. A card that was never decided on may have
  // no value here, hence the fallback.
  expect(inNext()?.isBlocked ?? false).toBe(false);
  await members.onBlockUserPress(card);
  expect(inNext()?.isBlocked).toBe(true);
  await members.onUnblockUserPress(card);
  expect(inNext()?.isBlocked).toBe(false);
  // The second grid isn't known to afterEach, so the test ends it itself.
  leave();
});

test("a promotion goes once its product is bought, even if the statistics fail", async () => {
  const card = find("PROMO");
  const [promo] = card.promos ?? [];
  if (!promo) {
    throw new Error("Nothing is offered");
  }
  jest.spyOn(PromoModule, "log").mockRejectedValue(new Error("No log"));
  await actions.onPromoPress(card, promo);
  // Nothing was bought on this first press, so the card is still the very same object.
  expect(now(card)).toBe(card);
  member.atPaywall = () => true;
  member.answers = ["ok", "ok"];
  await actions.onPromoPress(card, promo);
  expect(now(card)).toBeUndefined();
});

test("the first place isn't sold twice, even if its card can't be loaded again", async () => {
  const offer = () => find("FIRSTINSEARCH").data as FirstInSearchCardData;
  const asking = "search.getFirstInSearchCard";
  const [card, sold] = [find("PROMO"), Object.assign(new Promo(), { template: "first_in_search" })];
  // Gives the promotion the first place as its product, so that it has to disappear with the
  // purchase made elsewhere.
  grid.alter(grid.keyOf(card), () => Object.assign(card.clone(), { promos: [sold] }));
  // A question from before the purchase, whose answer comes after it.
  const old = await service.hold(asking);
  const late = actions.onFirstPlaceOver();
  // The old question must have reached the service before the next failure is set up; that failure
  // is meant for the question that follows the purchase.
  await old.isKept();
  await service.fail(asking, { kind: "drop" });
  member.answers = ["ok"];
  await SearchController.buyFirstInSearch("anywhere");
  expect(offer().isFirstInSearch).toBe(true);
  expect(now(card)).toBeUndefined();
  await old.release();
  await late;
  // The old answer still says that the place is free. It must not overwrite the purchase, or the
  // offer would be open to a second one.
  expect(offer().isFirstInSearch).toBe(true);
  expect(offer().timeEnd).toBeNull();

  // Coming back to the page asks for the card again, and this time the end of the first place
  // arrives.
  navigation.cover();
  navigation.uncover();
  await waitForState(grid, () => offer().timeEnd !== null);
  expect(offer().isDailyFirstInSearchEnabled).toBe(false);
});

test("a press on the offer shows that the first place was bought on another device", async () => {
  const offer = () => find("FIRSTINSEARCH").data as FirstInSearchCardData;
  // In seconds, not milliseconds: an hour from now.
  const firstInSearchUntil = Math.round(Date.now() / 1000) + 3600;
  await service.control("/change", { email: "member@demo.example", firstInSearchUntil });
  expect(offer().isFirstInSearch).toBe(false);
  // The purchase is refused, but it has to make the grid fetch the card, which still showed the
  // place as free.
  await expect(SearchController.buyFirstInSearch("search")).rejects.toThrow();
  await waitForState(grid, () => offer().timeEnd === firstInSearchUntil);
  expect(offer().isFirstInSearch).toBe(true);
});

test("a second press to browse invisibly doesn't make the member visible again", async () => {
  member.atPaywall = () => true;
  const card = find("PROMO");
  const promo = Object.assign(new Promo(), { template: "invisible" });
  await actions.onPromoPress(card, promo);
  await actions.onPromoPress(card, promo);
  const sent = await service.paramsOf("Settings.browseAnonymously");
  // Each press sends the wanted state, 1, and not a change to the opposite, so a repeated press
  // changes nothing.
  expect(sent.map(({ state }) => state)).toEqual([1, 1]);
});

// The columns after the name are the rating typed in, the buttons pressed, whether the card stays,
// and the pages opened. Only the member who goes on to "rate" loses the card; a 3 leads to the
// feedback page instead.
test.each([
  ["nothing", null, [], true, []],
  ["a low rating", "3", ["submit"], true, ["SettingsFeedback"]],
  ["a high rating, but has no time", "5", ["submit"], true, []],
  ["a high rating", "5", ["submit", "rate"], false, []],
])("the rating of the app leads members on: %s", async (_, words, answers, stays, pages) => {
  const card = find("REVIEW");
  member.words = words;
  member.answers = answers;
  await service.fail("search.setAppReviewCard", { kind: "drop" });
  // Two presses at once must not ask twice: one round takes at most two dialogs, the rating and
  // what follows it.
  await Promise.all([actions.onRatePress(card), actions.onRatePress(card)]);
  expect(member.dialogs.length).toBeLessThanOrEqual(2);
  expect(now(card) !== undefined).toBe(stays);
  expect(navigation.navigate.mock.calls.map(([path]) => path)).toEqual(pages);
});

test("the question about the app stays until the server knows that it was dismissed", async () => {
  const card = find("REVIEW");
  await service.fail("search.setAppReviewCard", { kind: "drop" });
  await actions.onDismissReviewPress(card);
  // The dismissal failed, so the card is untouched and the member is told once. The second try
  // gets through and removes it.
  expect(now(card)).toBe(card);
  expect(member.toasts).toHaveLength(1);
  await actions.onDismissReviewPress(card);
  expect(now(card)).toBeUndefined();
});

test("a new photo brings fresh results", async () => {
  actions.onAddPhotoPress();
  const [, params] = navigation.navigate.mock.lastCall ?? [];
  // The photo page reports back through this callback, so the test calls it in the page's place.
  const onResult = params?.onResult as (hasAdded: boolean) => void;
  const { rows } = grid.state;
  onResult(false);
  // The one search so far is the load before the test; coming back without a new photo adds none.
  expect(await service.paramsOf("search.get")).toHaveLength(1);
  onResult(true);
  await waitForState(grid, (state) => state.rows !== rows);
  expect(await service.paramsOf("search.get")).toHaveLength(2);
});
