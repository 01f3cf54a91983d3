/*
 * Runs `MatchesPresenter` against the test service with a fake navigation. The first test pages
 * through both sections after a block and compares them with what the controller returns in one
 * big request; the second counts permission checks and navigations when matches are pressed.
 */
import { PersonModule } from "../../api/PersonModule";
import { serviceForTests } from "../../api/TestService";
import { MatchesController } from "../../controllers";
import { Path } from "../../core/Path";
import { fakeNavigation } from "../fakeNavigation";
import { waitForState } from "../waitForState";
import { type Match, MatchesPresenter } from "./MatchesPresenter";

const METHOD = "Matches.mymatches";

const service = serviceForTests("crowd");
let end = () => {};
afterEach(() => end());

/**
 * Resolves once the first page is in. `end` is kept outside, so that the presenter is stopped even
 * when a test fails halfway.
 */
async function open() {
  const navigation = fakeNavigation();
  const matches = new MatchesPresenter(navigation);
  end = matches.start();
  await waitForState(matches, ({ isLoaded }) => isLoaded);
  // Reads the state anew at each call, so it also reflects later pages and removals.
  const idsOf = (wanted: Match["section"]) =>
    matches.state.rows
      .filter(({ section }) => section === wanted)
      .map(({ person }) => person.userid ?? 0);
  return { navigation, matches, idsOf };
}

test("both sections grow page by page, and nobody is skipped when a match is blocked", async () => {
  const { matches, idsOf } = await open();
  const [blocked] = idsOf("active");
  await PersonModule.block(blocked ?? 0);
  expect(idsOf("active")).not.toContain(blocked);
  while (matches.state.hasMore) {
    await matches.more();
  }
  const sections = matches.state.rows.map(({ section }) => section);
  // The last expiring row must stand before the first active one, although each page brings rows
  // of both kinds.
  expect(sections.lastIndexOf("expiring")).toBeLessThan(sections.indexOf("active"));
  for (const section of ["expiring", "active"] as const) {
    // One request large enough for the whole list gives the expected ids and their order, already
    // without the blocked member.
    const all = await MatchesController.getMatches(0, 1_000, true);
    expect(idsOf(section)).toEqual(all?.[section]?.map(({ userid }) => userid));
  }
  const starts = (await service.paramsOf(METHOD)).map(({ start }) => start);
  // With pages of 30 and one match dropped, the second page starts at 1 * 30 - 1 = 29 and the
  // third at 2 * 30 - 1 = 59. Starting at 30 would skip the match that moved up.
  expect(starts.slice(0, 3)).toEqual([0, 29, 59]);
});

test("a press opens the conversation, unless something has to come before it", async () => {
  const { matches, navigation } = await open();
  const [first, second] = matches.state.rows as [Match, Match];
  const canChat = jest.spyOn(MatchesController, "canChat");
  // Both presses come before the first check has answered, so they must share one check and one
  // navigation.
  await Promise.all([matches.open(first), matches.open(first)]);
  expect(canChat).toHaveBeenCalledTimes(1);
  const threadId = first.person.userid;
  expect(navigation.navigate.mock.calls).toEqual([
    [Path.PATH_CONVERSATION, { threadId, otherUser: first.person }],
  ]);
  // When chatting is refused, the count of navigations stays at the one from the first match.
  canChat.mockResolvedValue(false);
  await matches.open(second);
  expect(navigation.navigate).toHaveBeenCalledTimes(1);
});
