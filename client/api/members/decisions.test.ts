/*
 * Checks that a decision about another member reaches the rest of the app, by running the API
 * modules against a test service. A listener gathers the announced decisions in `heard`, while the
 * service tells which calls went out, so the tests see both what is told and what is read anew.
 * The last two tests call `decide` themselves and keep a like unfinished, to show how overlapping
 * decisions wait, fail or pass each other.
 */
import type { MemberDecision } from "../../core/AppEvents";
import { EventHandler } from "../../core/EventHandler";
import type { Activity, ActivityItem } from "../../model/activities";
import { SessionEndedError } from "../../model/SessionEndedError";
import { ActivityCenterModule } from "../ActivityCenterModule";
import { LikesModule, ViewsModule } from "../activityLists";
import { ConversationModule } from "../ConversationModule";
import { ExploreModule } from "../ExploreModule";
import { MatchesModule } from "../MatchesModule";
import { PersonModule } from "../PersonModule";
import { PhotoModule } from "../PhotoModule";
import { RuleModule } from "../RuleModule";
import { SuperLikeModule } from "../SuperLikeModule";
import { serviceForTests } from "../TestService";
import { WhoYouLikeModule } from "../WhoYouLikeModule";
import { decide, decisions, noteDecision } from "./decisions";

const service = serviceForTests();

let heard: (MemberDecision | null)[];
let end: () => void;
beforeEach(() => {
  heard = [];
  end = EventHandler.addListener("MEMBER_DECISION", (decision) => heard.push(decision));
});
// A listener left behind would push into the next test's `heard` as well, and each decision would
// be counted twice.
afterEach(() => end());

/** Somebody on whom the member hasn't voted, nor they on the member, with a card of the game. */
async function somebody() {
  for (const { userId, photos, identifier } of await ExploreModule.getStories(
    9,
    null,
    null,
    false,
  )) {
    // A profile without a relation doesn't pass, since `undefined` isn't 0: the list must be there
    // and be empty.
    if (userId && (await PersonModule.get(userId))?.details?.relation?.length === 0) {
      return { userId, photo: Number(photos?.[0]?.photoId), card: identifier ?? "" };
    }
  }
  throw new Error("The game has nobody new");
}
type Somebody = Awaited<ReturnType<typeof somebody>>;
const LIKE = ["LIKE", ["user.getOwnRules"]] as const;
/**
 * Only a like drops the stored rules, so after these actions `RuleModule.getSelf` must make no
 * call.
 */
const NO_LIKE_LESS = [] as const;

test.each<
  [
    what: string,
    decide: (who: Somebody) => Promise<unknown>,
    action: MemberDecision["action"],
    rules: readonly string[],
  ]
>([
  ["a like", ({ userId }) => PersonModule.like(userId), ...LIKE],
  [
    "a like in the game",
    ({ card, userId }) => ExploreModule.likePerson(card, userId, false, false),
    ...LIKE,
  ],
  ["a like of a photo", ({ userId, photo }) => PhotoModule.like(userId, photo), ...LIKE],
  [
    "a super-like of a photo",
    ({ userId, photo }) => SuperLikeModule.superLikePhoto(userId, photo, "test"),
    ...LIKE,
  ],
  [
    "a like that delivers a message",
    ({ userId }) => ConversationModule.voteToUnlockConversation(userId),
    ...LIKE,
  ],
  [
    "a super-like",
    ({ userId }) => SuperLikeModule.superLikePerson(userId, "test"),
    "SUPERLIKE",
    NO_LIKE_LESS,
  ],
  [
    "a no in the game",
    ({ card, userId }) => ExploreModule.dislikePerson(card, userId, false, true),
    "DISLIKE",
    NO_LIKE_LESS,
  ],
  ["a block", ({ userId }) => PersonModule.block(userId), "BLOCK", NO_LIKE_LESS],
])(
  "%s is announced to the app, which reads again all that it changes",
  async (_what, decide, action, rules) => {
    const who = await somebody();
    const read = async () => {
      await PersonModule.get(who.userId);
      await WhoYouLikeModule.get(0, 30);
      await MatchesModule.get(0, 30);
      await LikesModule.get(0, 30, 0);
      await RuleModule.getSelf();
    };
    // Fills the caches. Otherwise the second reading would make its calls anyway, and show nothing
    // of what the decision dropped.
    await read();
    await decide(who);
    expect(heard).toEqual([{ userId: who.userId, action }]);
    const stale = [
      "user.getprofile",
      "Matches.ilike",
      "Matches.mymatches",
      "Activitycenter.getlikes",
    ];
    // The order is that of `read`: a like gives the four names and then `user.getOwnRules`, a
    // block just the four.
    expect(await service.callsOf(read)).toEqual([...stale, ...rules]);
  },
);

test("an answer to a like is announced as a vote, but a no to a visitor isn't", async () => {
  const first = ({ data }: Activity) =>
    data?.flatMap((group) => group.data ?? [])[0] as ActivityItem;
  const like = async () => first((await LikesModule.get(0, 30, 0, true)) as Activity);
  const visit = async () => first((await ViewsModule.get(0, 30, 0, true)) as Activity);
  const [liked, refused] = [await like(), await visit()];
  await ActivityCenterModule.handleYesAction("ACTIVITY_LIKES", liked);
  // Cards of the search don't tell who likes the member.
  expect(decisions().over(liked.userId ?? 0, [])).toContain("match");
  await ActivityCenterModule.handleNoAction("ACTIVITY_VIEWS", refused);
  // Read again after the yes, so that the no goes to whoever heads the list by now.
  const declined = await like();
  await ActivityCenterModule.handleNoAction("ACTIVITY_LIKES", declined);
  expect(heard).toEqual([
    { userId: liked.userId, action: "LIKE" },
    { userId: declined.userId, action: "DISLIKE" },
  ]);
});

test("a vote that waits while its member signs out isn't sent from the next one's account", async () => {
  const { userId } = await somebody();
  const answer = await service.hold("user.vote");
  const like = decide(userId, "LIKE", () => PersonModule.like(userId));
  // Waits behind the like, as both take turns under the same vote key. The expectation is attached
  // at once, so the rejection is handled whenever it comes.
  const refusal = expect(
    decide(userId, "DISLIKE", () => PersonModule.dislike(userId)),
  ).rejects.toThrow(SessionEndedError);
  // The like must be past its own session check before the next member signs in, or it would be
  // refused too.
  await answer.isKept();
  await service.signIn("premium");
  await answer.release();
  await Promise.all([like, refusal]);
  expect(await service.paramsOf("user.vote")).toMatchObject([{ vote: "YES" }]);
  expect([heard, decisions().over(userId, [])]).toEqual([[], []]);
});

test("a block doesn't wait for a like at the paywall, and isn't undone by it", async () => {
  const { userId } = await somebody();
  const relation = () => decisions().over(userId, []);
  // Does nothing until `send` has run. Called before that, it would leave the like pending for
  // good.
  let leavePaywall = () => {};
  const like = decide(
    userId,
    "LIKE",
    () =>
      new Promise<void>((resolve) => {
        leavePaywall = resolve;
      }),
  );
  expect(relation()).toEqual(["ivoteyes"]);
  // Votes and blocks have separate turns. With a shared one this would never return, because the
  // like is let go only afterwards.
  await decide(userId, "BLOCK", () => PersonModule.block(userId));
  leavePaywall();
  await like;
  // The like ended without `noteDecision`, so its `ivoteyes` was only shown for the time being and
  // goes, while the noted block stays.
  expect(relation()).toEqual(["blocked"]);
  // The answer to an earlier call doesn't know of the block.
  await noteDecision(userId, "LIKE", ["ivoteyes"]);
  expect(relation()).toEqual(["ivoteyes", "blocked"]);
});
