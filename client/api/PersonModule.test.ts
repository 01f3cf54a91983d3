/*
 * Tests what a decision about another member makes stale, and whether an action counts when its
 * answer is spoiled. The tests sign in, pick somebody through `visitor` where they need a person,
 * and then look at the result of an action or at the calls that later reads cause. An empty list
 * from `callsOf` means that the reads were served without the server.
 */
import type { ActivityItem } from "../model/activities";
import { ActivityCenterModule } from "./ActivityCenterModule";
import { LikesModule, ViewsModule } from "./activityLists";
import { MatchesModule } from "./MatchesModule";
import { PersonModule } from "./PersonModule";
import { QaModule } from "./QaModule";
import { RuleModule } from "./RuleModule";
import { SuperLikeModule } from "./SuperLikeModule";
import { serviceForTests } from "./TestService";
import { WhoYouLikeModule } from "./WhoYouLikeModule";

const service = serviceForTests(null);

/** Somebody who looked at the member and whom the member hasn't voted on. */
async function visitor(): Promise<number> {
  const visits = await ViewsModule.get(0, 30, 0);
  // Visits come in groups: each entry of the outer `data` has a list of its own, and either level
  // may be missing.
  for (const { userId } of visits?.data?.flatMap(({ data }) => data ?? []) ?? []) {
    const person = userId ? await PersonModule.get(userId) : null;
    // An earlier vote would blur what the votes in the tests change, so such people are passed
    // over.
    if (person?.userid && !person.details?.relation?.some((token) => token.startsWith("ivote"))) {
      return person.userid;
    }
  }
  throw new Error("Nobody has looked at the member");
}

/**
 * Returns a function, so that it can be handed to `callsOf`. The order of the reads matters,
 * because the recorded calls are compared as ordered lists.
 */
const readAll = (userid: number) => async () => {
  await PersonModule.get(userid);
  await WhoYouLikeModule.get(0, 30);
  await MatchesModule.get(0, 30);
  await LikesModule.get(0, 30, 0);
  await RuleModule.get(userid);
  await RuleModule.getSelf();
};

test("a profile comes with its rules, and after a vote all that it changes is read again", async () => {
  await service.signIn();
  const userid = await visitor();
  expect(await PersonModule.get(userid, true)).toMatchObject({ userid, rules: null });
  await RuleModule.getSelf();
  // No call is needed: the rules came with the profile, although `PersonModule.get` blanks them in
  // its result.
  expect(await service.callsOf(() => RuleModule.get(userid))).toEqual([]);
  // Fills the caches, so that the same round right after it has to be silent.
  await readAll(userid)();
  expect(await service.callsOf(readAll(userid))).toEqual([]);

  expect(await PersonModule.dislike(userid)).toMatchObject({ success: true });
  // What a dislike makes stale, in the order in which `readAll` gets there. Neither call for rules
  // is among it.
  const afterDislike = ["user.getprofile", "Matches.ilike", "Matches.mymatches"];
  afterDislike.push("Activitycenter.getlikes");
  expect(await service.callsOf(readAll(userid))).toEqual(afterDislike);

  expect(await PersonModule.like(userid)).toMatchObject({ success: true });
  // A like also makes the member's own rules stale, and `readAll` reads those last.
  expect(await service.callsOf(readAll(userid))).toEqual([...afterDislike, "user.getOwnRules"]);
  expect((await WhoYouLikeModule.get(0, 30))?.some((person) => person.userid === userid)).toBe(
    true,
  );

  await SuperLikeModule.superLikePerson(userid, "test");
  expect(await service.callsOf(readAll(userid))).toEqual(afterDislike);
});

test("the rules are read again once a member has no likes left", async () => {
  await service.signIn("no-likes");
  const userid = await visitor();
  // Loaded beforehand, so that a later call for these rules must come from the refused like.
  await RuleModule.getSelf();
  // The refusal arrives as an ordinary answer, for `vote` replaces the error.
  expect(await PersonModule.like(userid)).toMatchObject({ success: false, likeLimitReached: true });
  const rules = await service.callsOf(async () => {
    await RuleModule.get(userid);
    await RuleModule.getSelf();
  });
  expect(rules).toEqual(["user.getRules", "user.getOwnRules"]);
  // What hasn't changed is still there.
  expect(await service.callsOf(() => PersonModule.get(userid))).toEqual([]);
});

test("a like, a no and a block count if the server has them, even if its answer can't be read", async () => {
  await service.signIn();
  const userid = await visitor();
  for (const way of ["like", "dislike", "block", "unblock"] as const) {
    // "like" and "dislike" both match and share "user.vote", while "block" gives "user.block".
    const method = /like/.test(way) ? "user.vote" : `user.${way}`;
    // After `lost` the action has to reject. After `errorPage` the server has the change, so the
    // check in `isTaken` turns the unreadable answer into a success.
    await service.fail(method, { kind: "lost" });
    await expect(PersonModule[way](userid)).rejects.toThrow();
    await service.fail(method, { kind: "errorPage" });
    expect(await PersonModule[way](userid)).toMatchObject({ success: true });
  }
});

test("a member is hidden, a visitor dismissed and a question asked, even if the answer was lost", async () => {
  await service.signIn();
  const userid = await visitor();
  const questionsToAsk = async () =>
    (await QaModule.getQuestionsToAskToUser(userid))?.askToAnswerQuestions?.map(
      ({ questionId }) => questionId ?? 0,
    ) ?? [];
  const [question = 0] = await questionsToAsk();
  const visit = (await ViewsModule.get(0, 30, 0))?.data?.[0]?.data?.[0] as ActivityItem;
  const calls = {
    "qa.askToAnswer": () => QaModule.askToAnswer(userid, question),
    "Activitycenter.handleNoAction": () =>
      ActivityCenterModule.handleNoAction("ACTIVITY_VIEWS", visit),
    "user.hideUser": () => PersonModule.hide(userid),
    "user.unhideUser": () => PersonModule.unhide(userid),
  };
  for (const [method, call] of Object.entries(calls)) {
    await service.fail(method, { kind: "errorPage" });
    expect(await call()).toMatchObject({ success: true });
  }
  // One request only: the success above wasn't won by asking twice.
  expect(await service.paramsOf("qa.askToAnswer")).toHaveLength(1);
  expect(await questionsToAsk()).not.toContain(question);

  const [next = 0] = await questionsToAsk();
  // This time the question doesn't count as asked, so the call must not claim success.
  await service.fail("qa.askToAnswer", { kind: "lost" });
  await expect(QaModule.askToAnswer(userid, next)).rejects.toThrow();
});

test("a list that was seen counts as seen, even if the counters can't be read", async () => {
  await service.signIn();
  // Spoils only the reading of the counters, not the call that marks the list as seen.
  await service.fail("counters.get", { kind: "drop" });
  expect(await ActivityCenterModule.setLastSeen("ACTIVITY_VIEWS")).toMatchObject({ success: true });
});

test("the news of a list are stored as its first page", async () => {
  await service.signIn();
  const news = await ActivityCenterModule.hasNewActivity("ACTIVITY_VIEWS", 30, 1);
  expect(news?.hasUpdate).toBe(true);
  // Compared inside the recorded function, so a single read proves both that the data is the same
  // and that no call was made.
  const read = async () => expect(await ViewsModule.get(0, 30, 0)).toEqual(news?.data);
  expect(await service.callsOf(read)).toEqual([]);
});
