/*
 * Runs a start in the two steps that the app takes, `askAhead` and then `takeAnswers`, and checks
 * which calls reach the service and which page comes out. Both steps share one slot in the module
 * under test, which `takeAnswers` empties. So a test that asks ahead also has to take the answers,
 * or the next test would get them.
 */
import { serviceForTests } from "../../api/TestService";
import { SplashController } from "../../controllers/SplashController";
import { Path } from "../../core/Path";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { memberScreens } from "../navigation/later";
import { askAhead, takeAnswers } from "./askAhead";

const FOR_EXPLORE = ["auth.getStartPage", "user.self", "settings.get", "Explore.getStories"];

const service = serviceForTests("member");
beforeAll(() => TranslationHelper.start());

const firstPage = async () => (await takeAnswers(null)).firstPage;

test("all that explore needs is asked for before the app is drawn, and only once", async () => {
  const answers = await Promise.all(FOR_EXPLORE.map((method) => service.hold(method)));
  const calls = await service.callsOf(async () => {
    await askAhead({});
    for (const answer of answers) {
      await answer.isKept();
      await answer.release();
    }
    expect(await firstPage()).toMatchObject({ path: Path.PATH_GAME });
  });
  for (const method of FOR_EXPLORE) {
    expect(calls.filter((call) => call === method)).toHaveLength(1);
  }
});

test("explore doesn't wait for stories that come late", async () => {
  const stories = await service.hold("Explore.getStories");
  await askAhead({});
  expect(await firstPage()).toMatchObject({ path: Path.PATH_GAME });
  await stories.isKept();
  await stories.release();
});

test("the app is drawn even if the screens of members can't be downloaded", async () => {
  // As this download never ends, `askAhead` ends because the page is found, and `firstPage` once
  // the 500 ms granted to the stories are over.
  const download = jest.spyOn(memberScreens, "get").mockReturnValue(new Promise(() => {}));
  await askAhead({});
  expect(await firstPage()).toMatchObject({ path: Path.PATH_GAME });
  download.mockRestore();
});

test("a start that has failed asks anew", async () => {
  // Only the first check fails. `askAhead` swallows the error, the first `takeAnswers` passes it
  // on and empties the slot, and the second has to ask anew.
  jest.spyOn(SplashController, "doVersionChecks").mockRejectedValueOnce(new Error("No room"));
  await askAhead({});
  await expect(takeAnswers(null)).rejects.toThrow("No room");
  expect(await firstPage()).toMatchObject({ path: Path.PATH_GAME });
});

// `%6C` is an encoded "l", so both names mean `lk`, and the keys must be noticed in either
// spelling.
test.each(["lk", "%6Ck"])(
  "a link with keys (%s) waits for the app, which has to ask the member",
  async (name) => {
    const url = `vandu://search?${name}=a&rk=b&auid=1`;
    await askAhead({ deepLinking: JSON.stringify({ url }) });
    expect(await firstPage()).toBeNull();
  },
);
