/*
 * Checks through a service for tests that ExploreModule leaves the right things in the caches it
 * shares with RuleModule. The tests count calls: an empty list from callsOf means that the cache
 * alone gave the answer.
 */
import { ExploreModule } from "./ExploreModule";
import { RuleModule } from "./RuleModule";
import { serviceForTests } from "./TestService";

const service = serviceForTests(null);

test("stories come with the rules for their members, which are read again once no likes are left", async () => {
  await service.signIn("no-likes");
  const [story] = await ExploreModule.getStories(5, null, null, false);
  const userid = Number(story?.userId);
  const askRules = () => RuleModule.get(userid);
  expect(await service.callsOf(askRules)).toEqual([]);
  expect(
    await ExploreModule.likePerson(story?.identifier ?? "", userid, false, false),
  ).toMatchObject({ success: false, likeLimitReached: true });
  expect(await service.callsOf(askRules)).toEqual(["user.getRules"]);
});

test("the phone remembers the chosen camera, even after another member has signed in", async () => {
  await service.signIn();
  expect((await ExploreModule.getDefaultCameraType())?.defaultType).toBe("CAMERATYPE_FRONT");
  await ExploreModule.setDefaultCameraType("CAMERATYPE_BACK");
  await service.signIn("friend");
  const read = async () =>
    expect((await ExploreModule.getDefaultCameraType())?.defaultType).toBe("CAMERATYPE_BACK");
  // The read has to happen inside callsOf. An empty list proves that the stored choice outlived
  // the change of member without asking the server again.
  expect(await service.callsOf(read)).toEqual([]);
});
