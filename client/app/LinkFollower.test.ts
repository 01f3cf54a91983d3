/*
 * Feeds links to a LinkFollower as the running app would, and checks which pages it asks its
 * navigation to open. The navigation is a mock, while a test service plays the server and can hold
 * back an answer, so that a test can act while a link is still being read. Each test gets a new
 * follower.
 */
import { serviceForTests } from "../api/TestService";
import type { Navigation } from "../core/Navigation";
import { TranslationHelper } from "../core/texts/TranslationHelper";
import { ApplicationDeepLinking } from "../model/applicationEvents";
import { LinkFollower } from "./LinkFollower";

const mockHasWritten = jest.fn(() => false);
jest.mock("../platform/noteWriting", () => ({ noteWriting: () => mockHasWritten }));

const service = serviceForTests(null);
const LANDING = { isStarting: false, isAmongMembers: false };
const START = { ...LANDING, isStarting: true };
let links: LinkFollower;
const navigate = jest.fn();

const follow = (url: string) => links.follow(ApplicationDeepLinking.fromJson({ url }));

beforeAll(() => TranslationHelper.start());
beforeEach(() => {
  navigate.mockReset();
  mockHasWritten.mockReturnValue(false);
  links = new LinkFollower();
  links.navigation = { navigate } as unknown as Navigation;
  // A new follower believes that the app is starting, and would only keep each link for later.
  links.onNavigated(LANDING);
});

test("links wait while the start screen is shown, and then the newest one opens", async () => {
  links.onNavigated(START);
  await follow("vandu://search");
  await follow("vandu://inbox");
  expect(navigate).not.toHaveBeenCalled();

  // The waiting link is followed from a timer, and onNavigated returns no promise, so the call of
  // navigate itself is the signal to wait for.
  const followed = new Promise<void>((resolve) => navigate.mockImplementation(() => resolve()));
  links.onNavigated(LANDING);
  expect(navigate).not.toHaveBeenCalled();
  await followed;
  expect(navigate.mock.calls).toEqual([["vandu://inbox", {}]]);
});

test("a link that can't be opened leaves the member where they are", async () => {
  navigate.mockImplementation(() => {
    throw new Error("Cannot navigate");
  });
  await expect(follow("vandu://matches/profile")).resolves.toBeUndefined();
});

test("a link takes a member neither to the log-in nor away from an incomplete profile", async () => {
  // The start page of this account is one for completing the profile, so findMemberPage yields
  // null.
  await service.signIn("unfinished");
  await follow("vandu://search");
  expect(navigate).not.toHaveBeenCalled();
  await service.signIn();
  await follow("vandu://login");
  await follow("vandu://forgotpassword");
  await follow("vandu://search");
  expect(navigate.mock.calls).toEqual([["vandu://search", {}]]);
});

test("on a weak line, a pressed notification opens its page at once for a member in the app", async () => {
  await service.signIn();
  links.onNavigated({ ...LANDING, isAmongMembers: true });
  // If the follower asked for the start page here, follow would wait for the withheld answer and
  // the test would hang.
  const answer = await service.hold("auth.getStartPage");
  await follow("vandu://inbox");
  expect(navigate).toHaveBeenCalledWith("vandu://inbox", {});
  await answer.release();
});

test.each<[string, () => unknown, string[]]>([
  ["follows a newer one", () => follow("vandu://inbox"), ["vandu://inbox"]],
  ["goes to another page", () => links.onNavigated(LANDING), []],
  ["begins to write", () => mockHasWritten.mockReturnValue(true), []],
])(
  "a link that the server is slow to read is dropped once the member %s",
  async (_, goOn, pages) => {
    await service.signIn();
    const answer = await service.hold("url.get");
    const slow = follow("https://vandu.example/somewhere");
    // The link has to be on its way before the member goes on, since open notes the writing at its
    // start and compares newestLink after the answer.
    await answer.isKept();
    await goOn();
    await answer.release();
    await slow;
    expect(navigate.mock.calls.map(([page]) => page)).toEqual(pages);
  },
);

test("a link with the keys of an account starts the app anew", async () => {
  const keys = (await service.control("/link", { email: "premium@demo.example" })) as object;
  const url = `vandu://search?${new URLSearchParams({ ...keys })}`;
  await follow(url);
  // Keys win over the page: the link names search, but the whole link goes to the start screen
  // instead.
  expect(navigate.mock.calls).toEqual([
    ["vandu://splash", { deepLinking: expect.objectContaining({ url }) }],
  ]);
});
