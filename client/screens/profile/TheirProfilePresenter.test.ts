/*
 * Runs the presenter of another member's profile against the test service, and compares three
 * things: what the page shows, what the server has been sent, and what the page before is told.
 * `open` starts a profile with a fake navigation and collects its responses. Calls are held or
 * made to fail by name, which has to be set up before the step that sends them. A held call lets a
 * test look at the state between a press and its answer.
 */
import { ExploreModule } from "../../api/ExploreModule";
import { PersonModule } from "../../api/PersonModule";
import { QaModule } from "../../api/QaModule";
import { SuperLikeModule } from "../../api/SuperLikeModule";
import { serviceForTests } from "../../api/TestService";
import { SocialProfileController } from "../../controllers";
import { EventHandler } from "../../core/EventHandler";
import type { Path } from "../../core/Path";
import type { PageProps, ProfileResponse } from "../../core/pageParams";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { Person } from "../../model/members";
import type { QaQuestion } from "../../model/questions";
import { TestMember } from "../../rules/TestMember";
import { fakeNavigation } from "../fakeNavigation";
import { answerAtOnce } from "../questions/answering";
import { waitForState } from "../waitForState";
import { TheirProfilePresenter } from "./TheirProfilePresenter";

const service = serviceForTests();
const EMAIL = "member@demo.example";
let member: TestMember;
let toasts: string[];
let stopToasts: () => void;

beforeAll(() => TranslationHelper.start());
beforeEach(() => {
  // New for each test, so that dialogs, paywalls and prepared answers don't carry over.
  member = new TestMember();
  toasts = [];
  // A popup without a text still adds an empty string, so the length counts every popup.
  stopToasts = EventHandler.addListener("POPUP_SHOW", (popup) => {
    toasts.push(popup && "text" in popup ? String(popup.text) : "");
  });
});
afterEach(() => {
  member.leave();
  stopToasts();
});

/** Somebody whom the member hasn't voted on, nor they on the member. */
async function somebody(place = 0): Promise<number> {
  // Gives the one at `place` among the stories, so two calls with different places find different
  // people. With too few of them the result is 0.
  const stories = (await ExploreModule.getStories(10, null, null, false)) ?? [];
  const ids: number[] = [];
  for (const { userId } of stories) {
    const person = userId && (await PersonModule.get(userId));
    // A person without details fails this as well, since undefined isn't 0.
    if (person && person.details?.relation?.length === 0) {
      ids.push(userId);
    }
  }
  return ids[place] ?? 0;
}

const somebodyWhoLikesMe = async () =>
  (await SocialProfileController.getLikesUserIds())[0] as number;

/**
 * What is given comes last and wins over the defaults.
 */
function open(userId: number, given: Partial<PageProps<typeof Path.PATH_THEIRPROFILE>> = {}) {
  const responses: ProfileResponse[] = [];
  const navigation = fakeNavigation();
  const profile = new TheirProfilePresenter({
    navigation,
    userId,
    handleResponse: (response) => responses.push(response),
    ...given,
  });
  const leave = profile.start();
  return {
    profile,
    responses,
    navigation,
    leave,
    // A function, because the state is replaced as the profile changes: each call reads the newest
    // list.
    relation: () => profile.state.user?.details?.relation,
    // A user in the state may be the stored copy or the one from a card, so the tests wait for the
    // counters to know that the fresh profile has arrived.
    isFresh: () => waitForState(profile, ({ persistentCounters }) => persistentCounters !== null),
  };
}

/**
 * In the order in which they were sent, with those that failed.
 */
const votes = async () => (await service.paramsOf("user.vote")).map(({ vote }) => vote);
const credits = async () =>
  ((await service.control("/purse", { email: EMAIL })) as { credits: number }).credits;

test("shows a stored profile at once, and keeps a like that is given while the fresh one is loading", async () => {
  const userId = await somebody();
  const late = await service.hold("user.getprofile");
  const { profile, responses, relation, isFresh, leave } = open(userId);
  await waitForState(profile, ({ user }) => user !== null);
  await late.isKept();

  const liked = profile.like();
  // Checked before the like is awaited: the press itself must show it.
  expect(relation()).toEqual(["ivoteyes"]);
  await liked;
  expect(responses).toEqual([{ action: "LIKE", userId }]);
  await late.release();
  await isFresh();
  // The fresh profile was asked for before the like, and its arrival must not take the like away.
  expect(relation()).toEqual(["ivoteyes"]);
  leave();
});

test("shows what the explore card knew at once, and loads the rest of the profile", async () => {
  const userId = await somebody();
  await SocialProfileController.dislikePerson(userId);
  // The empty relation is out of date on purpose, as the member has just disliked this person.
  const user = Person.fromJson({ userid: userId, firstName: "Ann", details: { relation: [] } });
  const late = await service.hold("user.getprofile");
  const { profile, navigation, relation, isFresh, leave } = open(userId, { user });
  expect(profile.state).toMatchObject({ isOpening: false, isWhole: false });
  // The card was dealt before the member said no.
  expect(relation()).toEqual(["ivoteno"]);
  await late.isKept();
  await profile.like();
  await profile.openAvatar();
  // Until the whole profile is there, the photo page gets no person: what came from the card is
  // only a part.
  expect(navigation.navigate.mock.lastCall?.[1]).toMatchObject({ person: null });
  await late.release();
  await isFresh();
  expect(profile.state.isWhole).toBe(true);
  expect(relation()).toEqual(["ivoteyes"]);
  leave();
});

test("a short look at the photos doesn't stop the fresh profile from loading", async () => {
  const userId = await somebody();
  // Changes the relation on the server alone, so the app can learn of it only by asking.
  await service.control("/relation", {
    email: EMAIL,
    memberId: userId,
    theirs: { vote: "YES" },
  });
  const late = await service.hold("user.getprofile");
  const { profile, navigation, relation, isFresh, leave } = open(userId);
  await waitForState(profile, ({ user }) => user !== null);
  await late.isKept();
  navigation.cover();
  navigation.uncover();
  // The first load is still held here, so this news comes from another answer. The counters must
  // then come from the held one, which shows that covering the page hasn't ended it.
  await waitForState(profile, () => relation()?.includes("othervoteyes") === true);
  await late.release();
  await isFresh();
  leave();
});

test("a vote that doesn't arrive is taken back, and quick votes are sent in order", async () => {
  const userId = await somebodyWhoLikesMe();
  const { profile, responses, relation, isFresh, leave } = open(userId);
  await isFresh();
  const before = relation();
  await service.fail("user.vote", { kind: "lost" });
  const lost = profile.like();
  // They like the member already, so the like makes a match at once, before the server has
  // answered.
  expect(relation()).toEqual([...(before ?? []), "ivoteyes", "match"]);
  await lost;
  // After the failure the list is as before, and the page before has heard of nothing.
  expect([relation(), responses]).toEqual([before, []]);

  // The like asks the rules first: an unlike that waits for nothing would overtake it.
  const like = profile.like();
  profile.like();
  await Promise.all([like, profile.unlike()]);
  // The first YES is the lost one. Of the two likes that follow only one is sent, as the second
  // comes while the first is under way, and then comes the NO.
  expect(await votes()).toEqual(["YES", "YES", "NO"]);
  expect(relation()).not.toContain("match");
  // Only the last state is reported: the like that was overtaken by the unlike gives no response.
  expect(responses).toEqual([{ action: "DISLIKE", userId }]);
  expect((await PersonModule.get(userId, true))?.details?.relation).toEqual(relation());
  leave();
});

test("a press on chat opens the conversation, or the member is told of the failure", async () => {
  const { profile, navigation, isFresh, leave } = open(await somebody());
  await isFresh();
  // After a like, the app has to ask anew what the member may do.
  await profile.like();
  await service.fail("user.getRules", { kind: "drop" });
  await profile.chat();
  // One notice and no page opened. Compared together, so that a failing test shows both.
  expect([toasts.length, navigation.navigate.mock.calls]).toEqual([1, []]);
  // Only one call was set to fail, so the same press now gets through.
  await profile.chat();
  expect(navigation.navigate).toHaveBeenCalledTimes(1);
  leave();
});

test("a member who has no likes left gets an offer, and their like isn't shown as given", async () => {
  const userId = await somebody();
  await service.control("/change", { email: EMAIL, likeLimit: 0 });
  const { profile, responses, relation, isFresh, leave } = open(userId);
  await isFresh();
  await profile.like();
  // Either kind of offer will do; which one it is depends on the rules.
  expect(member.dialogs.length + member.paywalls.length).toBeGreaterThan(0);
  expect([relation(), responses]).toEqual([[], []]);
  leave();
});

test("a super-like is paid only when the member has agreed, and never twice", async () => {
  const userId = await somebody();
  const other = await somebody(1);
  const before = await credits();
  const { profile, responses, relation, isFresh, leave } = open(userId, {
    visitSource: "VS_EXPLORE",
  });
  await isFresh();
  // The page has to believe in the free super-like before it is used up, or its knowledge wouldn't
  // be out of date.
  await waitForState(profile.superLikes, ({ data }) => data?.hasFree === true);
  // The free super-like is used elsewhere, such as on another phone.
  await SuperLikeModule.superLikePerson(other, "test");

  await profile.superLike();
  // No answer is prepared yet, so the question is asked but not agreed to, and nothing may be paid
  // or shown.
  expect(member.dialogs).toHaveLength(1);
  expect([await credits(), relation(), responses]).toEqual([before, [], []]);

  member.answers = ["ok"];
  // Two presses at once and one after the super-like has arrived. Only the first may ask and pay:
  // one more dialog makes two in all, and the credits fall by 100 once.
  await Promise.all([profile.superLike(), profile.superLike()]);
  await profile.superLike();
  expect(await credits()).toBe(before - 100);
  expect(member.dialogs).toHaveLength(2);
  expect(relation()).toContain("isuperlike");
  expect(responses).toEqual([{ action: "SUPERLIKE", userId }]);
  leave();
});

test("the free super-like is sent without a price or a question, even before the page has loaded", async () => {
  const userId = await somebody();
  const before = await credits();
  const { profile, leave } = open(userId);
  // Waits for the user only, so the price may still be unknown when the button is pressed.
  await waitForState(profile, ({ user }) => user !== null);
  await profile.superLike();
  expect(profile.state.user?.details?.relation).toContain("isuperlike");
  expect([await credits(), member.dialogs]).toEqual([before, []]);
  // False can only come from an answer after the super-like, so the offer must have been loaded
  // again.
  await waitForState(profile.superLikes, ({ data }) => data?.hasFree === false);
  leave();
});

test("a free super-like is sent even if the member leaves the page at once", async () => {
  const userId = await somebody();
  const { profile, responses, isFresh, leave } = open(userId);
  await isFresh();
  // The press asks the server whether the super-like is free. Holding that answer puts the leaving
  // between the question and the super-like itself.
  const offer = await service.hold("superLike.getData");
  const press = profile.superLike();
  await offer.isKept();
  leave();
  await offer.release();
  await press;
  expect(responses).toEqual([{ action: "SUPERLIKE", userId }]);
});

test("a profile that was opened for a vote reports it once, and closes without waiting for the server", async () => {
  const userId = await somebody();
  const given = { shouldVote: true, metaData: "entry" };
  const { profile, responses, navigation, isFresh, leave } = open(userId, given);
  await isFresh();
  // Until the release no vote is answered, so whatever is checked before it has happened without
  // the server.
  const late = await service.hold("user.vote");
  profile.like();
  // While the page closes, it can still be pressed.
  profile.like();
  profile.decline();
  await profile.superLike();
  // The entry that was handed in as `metaData` comes back as `item`, and the later presses add no
  // response.
  expect(responses).toEqual([{ action: "like", item: "entry" }]);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  leave();
  await late.isKept();
  await late.release();
  // The vote has outlived the page, and neither the second like nor the decline has sent another.
  expect(await votes()).toEqual(["YES"]);
});

test("the page before hears of a block once the server has accepted it, even if the profile is closed", async () => {
  const userId = await somebody();
  const { profile, responses, navigation, relation, isFresh, leave } = open(userId);
  await isFresh();
  await service.fail("user.block", { kind: "code", code: 400 });
  await profile.block();
  // A refused block leaves the page open, tells the page before nothing and shows one notice.
  expect([responses, navigation.goBack.mock.calls, toasts.length]).toEqual([[], [], 1]);

  // A block among the photos counts, too: the menu offers to take it back.
  profile.openPrivatePhotos();
  const [, params] = navigation.navigate.mock.lastCall ?? [];
  const respond = params?.handleResponse as (response: ProfileResponse) => void;
  // Blocks past the profile, as the page above would, so the profile can know of it only through
  // the response.
  await PersonModule.block(userId);
  respond({ action: "BLOCK" });
  expect(relation()).toContain("blocked");
  await profile.unblock();
  expect(relation()).not.toContain("blocked");

  const blocked = profile.block();
  // Leaves while the block is on its way; the last response below must come all the same.
  leave();
  await blocked;
  // The first response is the one from the photos, passed on as it came and so without a `userId`.
  expect(responses).toEqual([
    { action: "BLOCK" },
    { action: "UNBLOCK", userId },
    { action: "BLOCK", userId },
  ]);
});

test("a profile of somebody who has left the service closes with one notice, and none if it was closed before", async () => {
  const userId = await somebody();
  const gone = { kind: "code", code: 410 } as const;
  // One failure for each of the two profiles that are opened below.
  await service.fail("user.getprofile", gone, 2);
  const left = open(userId);
  left.leave();
  const { navigation, responses, leave } = open(userId);
  // Waits for the profile to close itself; if it never did, the test would run out of time.
  await new Promise((resolve) => navigation.goBack.mockImplementation(() => resolve(null)));
  expect([toasts.length, responses, left.navigation.goBack.mock.calls]).toEqual([1, [], []]);
  leave();
});

test("a member who comes back sees what couldn't be loaded before, and what they did on the pages above", async () => {
  const userId = await somebody();
  await service.fail("user.getprofile", { kind: "drop" }, 5);
  const { profile, navigation, relation, leave } = open(userId);
  await waitForState(profile, ({ hasUserError }) => hasUserError);
  // The failure doesn't clear the page: whoever was stored is still shown.
  expect(profile.state.user).not.toBe(null);
  await service.control("/reset", {});
  await service.signIn();
  navigation.cover();
  navigation.uncover();
  await waitForState(profile, ({ hasUserError }) => !hasUserError);

  navigation.cover();
  // Done past the profile, as on a page above it. The next showing has to fetch it.
  await PersonModule.block(userId);
  navigation.uncover();
  await waitForState(profile, () => relation()?.includes("blocked") === true);

  // Counts as 0 while the details are missing, so the comparison below holds for a profile without
  // common answers, too.
  const common = () => profile.state.user?.details?.matchQuestions?.answeredMutualCount ?? 0;
  const before = common();
  navigation.cover();
  const { questions } = (await QaModule.getQuestionsForUserWithFilter(userId, 0, 25, null)) ?? {};
  // Has to be one the member hasn't answered, or the number of common answers might not rise.
  const question = questions?.find(({ myAnswer }) => !myAnswer);
  await answerAtOnce(question as QaQuestion, 1);
  navigation.uncover();
  await waitForState(profile, () => common() > before);
  leave();
});
