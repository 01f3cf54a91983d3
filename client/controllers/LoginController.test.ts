/*
 * Checks which calls LoginController makes after a sign-in and which page it opens, against a test
 * service that can hold, fail and record single calls. Two tests run the preload and one the
 * navigation. The first test has no expectation of its own: it passes when the awaited calls
 * arrive.
 */
import { serviceForTests } from "../api/TestService";
import type { Navigation } from "../core/Navigation";
import { LiveMeModule } from "../platform/host";
import { LoginController } from "./LoginController";

const service = serviceForTests();

/** Loads until each of these has been called: the member doesn't wait for all of them. */
async function preload(...methods: string[]): Promise<void> {
  // The holds have to be in place before the preload starts. Each is released as soon as its call
  // arrives, and a call that never comes leaves the test waiting until it times out.
  const answers = await Promise.all(methods.map((method) => service.hold(method)));
  await Promise.all([
    LoginController.preloadAfterLogin().catch(() => {}),
    ...answers.map((answer) => answer.isKept().then(answer.release)),
  ]);
}

test("badges and messages are loaded even if the live partner fails", async () => {
  jest.spyOn(LiveMeModule, "setFilterGender").mockRejectedValue(new Error("No partner here"));
  await preload("user.self", "counters.get", "boost.getBoostAssignments");
  // Without a filter the live partner isn't even asked, and the counters must still be loaded.
  await service.fail("search.getFilter", { kind: "code", code: 999 });
  await preload("counters.get");
});

test("nothing more is loaded if the settings can't be read", async () => {
  await service.fail("settings.get", { kind: "drop" });
  const calls = await service.callsOf(() => preload("user.self"));
  // Sorted, because both calls start together and their order doesn't matter.
  expect(calls.sort()).toEqual(["settings.get", "user.self"]);
});

test("the question about push messages doesn't interrupt an unfinished registration", async () => {
  const navigate = jest.fn();
  const asked = jest.spyOn(LoginController, "shouldShowRequestScreen").mockResolvedValue(true);
  const navigation = { navigate } as unknown as Navigation;
  await LoginController.navigateAfterLogin(navigation, "vandu://signup/emailstep");
  expect(asked).not.toHaveBeenCalled();
  await LoginController.navigateAfterLogin(navigation, "vandu://discover");
  expect(navigate.mock.calls).toEqual([
    ["vandu://signup/emailstep"],
    ["vandu://pushnotification/ask", { startPage: "vandu://discover" }],
  ]);
});
