/*
 * Runs ExploreController against the test service, mostly where a like, comment or message is
 * refused or its circumstances change while it is under way. The tests set a rule on the service,
 * fetch a story, act on it, and then compare the requests that arrived with the dialogs that the
 * test member was shown. Since stories and rules are read before the action, the order of these
 * steps decides whether the app knows of a limit beforehand.
 */
import { ExploreModule } from "../api/ExploreModule";
import { RuleModule } from "../api/RuleModule";
import { serviceForTests } from "../api/TestService";
import { GoneOnError, tellPages } from "../core/notePress";
import { Permissions } from "../core/Permissions";
import { TranslationHelper } from "../core/texts/TranslationHelper";
import { ApiModule } from "../model/ApiModule";
import { NativeError } from "../model/NativeError";
import type { Story } from "../model/stories";
import { TestMember } from "../rules/TestMember";
import { ExploreController } from "./ExploreController";

// A fixed position, which the hashtag test expects to find in its requests.
jest.mock("../platform/position", () => ({
  currentPosition: async () => ({ longitude: 4.9, latitude: 52.4 }),
}));

const EMAIL = "no-likes@demo.example";

/**
 * Jest lifts jest.mock above the declarations and lets its factory use outer variables only if
 * their names begin with "mock". By default nobody is writing.
 */
const mockHasWritten = jest.fn(() => false);
jest.mock("../platform/noteWriting", () => ({ noteWriting: () => mockHasWritten }));

const service = serviceForTests("no-likes");
let member: TestMember;

beforeAll(() => TranslationHelper.start());
beforeEach(() => {
  member = new TestMember();
});
afterEach(() => member.leave());

describe("with a limit for each day,", () => {
  const limited = [
    {
      name: "a like",
      ruleId: "profile.like",
      method: "Explore.like",
      code: 203,
      run: ({ identifier, userId }: Story) =>
        ExploreController.likePerson(identifier ?? "", userId ?? 0, false, false),
    },
    {
      name: "a comment",
      ruleId: "explore.photocomment",
      method: "Explore.photoComment",
      code: 604,
      run: ({ identifier, userId, photos }: Story) =>
        ExploreController.photoComment(
          identifier ?? "",
          userId ?? 0,
          Number(photos?.[0]?.photoId),
          "Hello",
        ),
    },
  ];

  test.each(limited)(
    "$name isn't sent if the limit is known, and outdated rules are read again once",
    async ({ ruleId, method, code, run }) => {
      const allow = (action: string) =>
        service.control("/settings", { email: EMAIL, rules: { [ruleId]: action } });
      const sent = async () => (await service.paramsOf(method)).length;
      await allow("like.limit");
      // Fetched after the limit was set, so the action ends without a request.
      const [known] = (await ExploreModule.getStories(1, null, null, false)) as [Story];
      expect(await run(known)).toBe(false);
      expect(await sent()).toBe(0);

      await allow("free");
      // Both stories are fetched while the rule is free, so a later limit is news to the app.
      const [old, endless] = (await ExploreModule.getStories(2, null, null, false)) as [
        Story,
        Story,
      ];
      await service.fail(method, { kind: "code", code }, 4);
      await allow("like.limit");
      expect(await run(old)).toBe(false);
      // The request was refused, and the rules read again show the limit: a dialog opens, the
      // second after that of the known story, and nothing is sent again.
      expect(await sent()).toBe(1);
      expect(member.dialogs).toHaveLength(2);

      await allow("free");
      expect(await run(endless)).toBe(false);
      // One request for the old story and two for this one: the rules read again still say free,
      // so it is tried once more, and the second refusal ends it.
      expect(await sent()).toBe(3);
    },
  );

  test.each(limited)(
    "$name that is refused after the member has left the page opens no dialog on the next one",
    async ({ ruleId, method, code, run }) => {
      let pages = ["explore"];
      // The function reads the variable at each call, so assigning new pages below is enough to
      // move the member.
      tellPages(() => pages);
      const setRule = (action: string) =>
        service.control("/settings", { email: EMAIL, rules: { [ruleId]: action } });
      await setRule("free");
      const [story] = (await ExploreModule.getStories(1, null, null, false)) as [Story];
      // Reads this person's rules while they are still free, before the limit is set.
      await RuleModule.get(story.userId ?? 0);
      await setRule("like.limit");
      await service.fail(method, { kind: "code", code });
      // Holds back the answer with the new rules, so that the member can change pages while the
      // action waits for it.
      const rules = await service.hold("user.getRules");
      const end = run(story);
      await rules.isKept();
      pages = ["explore", "conversation"];
      await rules.release();
      await expect(end).rejects.toThrow(GoneOnError);
      expect(member.dialogs).toEqual([]);
      tellPages(() => []);
    },
  );
});

test("a member who is writing isn't interrupted by an offer of more likes, and their like isn't lost", async () => {
  const rules = { "profile.like": "like.limit" };
  await service.control("/settings", { email: EMAIL, rules });
  const [story] = (await ExploreModule.getStories(1, null, null, false)) as [Story];
  // Holds for one question only; after that the mock says again that nobody is writing.
  mockHasWritten.mockReturnValueOnce(true);
  const like = ExploreController.likePerson(
    story.identifier ?? "",
    story.userId ?? 0,
    false,
    false,
  );
  // It rejects, unlike the limited actions above that end with false.
  await expect(like).rejects.toThrow(GoneOnError);
  expect(member.dialogs).toEqual([]);
});

test("a message to a match isn't sent again from the account of a member who has signed in meanwhile", async () => {
  // Stands in for the first request only: another member signs in before the refusal arrives. As
  // that request never reaches the service, the empty list below shows that no second one
  // followed.
  jest.spyOn(ApiModule, "DoRequest").mockImplementationOnce(async () => {
    await service.signIn("friend");
    throw new NativeError("ERROR_MESSAGE_DAILYLIMIT", "No messages left");
  });
  await expect(ExploreController.sendMessage(105, "Hello!", null)).rejects.toThrow("signed out");
  expect(await service.paramsOf("Messages.send")).toEqual([]);
});

test("hashtags are requested for the member's position, or for none if they don't share it", async () => {
  const status = { check: "granted", request: "granted" };
  for (const kind of ["check", "request"] as const) {
    jest.spyOn(Permissions, kind).mockImplementation(async () => status[kind] as "granted");
  }
  await ExploreController.getInstagramTags();
  status.check = "denied";
  // One answer for each of the next two calls that ask, and one for the last: agreeing leads to
  // the system's request, null declines.
  member.answers = ["ok", null, "ok"];
  await ExploreController.getInstagramTags();
  await ExploreController.getInstagramTags();
  status.request = "denied";
  await ExploreController.getInstagramTags();
  const here = { longitude: 4.9, latitude: 52.4 };
  const nowhere = { longitude: -1, latitude: -1 };
  // In order: already granted, granted on request, declined in the dialog, and denied by the
  // system after agreeing.
  expect(await service.paramsOf("Instagram.getTags")).toMatchObject([here, here, nowhere, nowhere]);
});
