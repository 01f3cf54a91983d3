/*
 * Runs likes and comments against the test service, with a TestMember who plays the person at the
 * paywall. The cases cover a like limit that only the server knows of, rules that can't be loaded,
 * a change of account while an action waits, and the way from a photo like to a like of its
 * member. Several of them count the calls that reached the service, because a returned attempt
 * alone doesn't show how often something was sent.
 */
import { ExploreModule } from "../api/ExploreModule";
import { PhotoModule } from "../api/PhotoModule";
import { RuleModule } from "../api/RuleModule";
import { serviceForTests } from "../api/TestService";
import { PhotoLikeAttempt } from "../model/photos";
import { SessionEndedError } from "../model/SessionEndedError";
import { RuleEngine } from "../rules/RuleEngine";
import { RuleId } from "../rules/RuleId";
import { TestMember } from "../rules/TestMember";
import { SocialProfileController } from "./SocialProfileController";

const service = serviceForTests();
const limitLikes = (likeLimit: number) =>
  service.control("/change", { email: "member@demo.example", likeLimit });
let member: TestMember;

/** Somebody whom the member hasn't voted on. */
async function somebody() {
  const [story] = (await ExploreModule.getStories(1, null, null, false)) ?? [];
  // Without a story the ids become 0 and NaN instead of making this helper throw.
  return { userId: story?.userId ?? 0, photoId: Number(story?.photos?.[0]?.photoId) };
}

beforeEach(() => {
  member = new TestMember();
});
afterEach(() => member.leave());

test("a member without likes left can pay for more, and then their like is sent", async () => {
  const { userId } = await somebody();
  // The rules that the app knows still allow it.
  await RuleEngine.canDoAction(userId, RuleId.ID_PROFILE_LIKE);
  // Lowered only after the rules were loaded, so the app lets the like through and the refusal
  // comes from the server.
  await limitLikes(0);
  member.answers = ["0"];
  // Paying raises the limit from 0 to 10 before the paywall answers true, so the like that follows
  // finds room.
  member.atPaywall = () => limitLikes(10).then(() => true);
  expect((await SocialProfileController.likePerson(userId)).success).toBe(true);
  expect(member.paywalls.length).toBe(1);
});

test("a refused like is sent only once more if the rules can't be loaded", async () => {
  const { userId } = await somebody();
  await limitLikes(0);
  await service.fail("user.getRuleFile", { kind: "drop" }, 20);
  const calls = await service.callsOf(async () => {
    const attempt = await SocialProfileController.likePerson(userId);
    expect(attempt).toMatchObject({ success: false, likeLimitReached: true });
  });
  // The two votes are the first like and its one repetition. The limit is still 0, so the second
  // is refused as well.
  expect(calls.filter((method) => method === "user.vote").length).toBe(2);
});

test("a like or a comment that waits for the rules isn't sent from the next member's account", async () => {
  const { userId, photoId } = await somebody();
  // Taken off the class, these methods have no `this`. They work because they call each other
  // through the class name.
  const { likePerson, likePhoto, commentOnPhoto } = SocialProfileController;
  for (const act of [
    likePerson,
    () => likePhoto(userId, photoId),
    () => commentOnPhoto(userId, photoId, "Hi"),
  ]) {
    // Runs in each round, so that rules loaded for an earlier action can't spare the next one its
    // wait.
    await RuleModule.deleteSelfAndAllPersons();
    const rules = await service.hold("user.getRules");
    // The expectation is attached before anything else is awaited, so the rejection already has a
    // handler when it comes.
    const refusal = expect(act(userId)).rejects.toThrow(SessionEndedError);
    await rules.isKept();
    // The account has to change while the rules are held back; released earlier, the action could
    // finish for the first member.
    await service.signIn("premium");
    await rules.release();
    await refusal;
  }
  const sent = await service.calls();
  expect(sent.filter((method) => /vote|photo/.test(method))).toEqual([]);
});

test("a like for a photo that can't be liked goes to its member", async () => {
  const { userId, photoId } = await somebody();
  // Neither the photo nor its member is liked by this answer, so likedUser can become true only
  // through the like of the person that follows.
  jest
    .spyOn(PhotoModule, "like")
    .mockResolvedValue(PhotoLikeAttempt.fromJson({ success: false, likedUser: false }));
  const attempt = await SocialProfileController.likePhoto(userId, photoId);
  expect(attempt).toMatchObject({ success: false, likedUser: true });
  expect(attempt.relation).toContain("ivoteyes");
});
