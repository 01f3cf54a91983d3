/*
 * Tests how the configuration and the texts of the service are loaded, stored and dropped. Two
 * servers take part: the test service answers the API calls, and a small local HTTP server stands
 * at the address of the texts, sends what `answer` holds and counts its requests in `downloads`.
 * Tests imitate a new phone language from the other side: they change the stored language, which
 * `ConfigModule` compares with that of the phone.
 */
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { TranslationHelper } from "../core/texts/TranslationHelper";
import { Config } from "../model/configuration";
import * as files from "../platform/files";
import { ConfigModule } from "./ConfigModule";
import { ConfigCache } from "./cache/ConfigCache";
import { RuleModule } from "./RuleModule";
import { SearchFilterModule } from "./SearchFilterModule";
import { configSlice } from "./store/slices";
import { serviceForTests } from "./TestService";

/** What the address of the texts answers. */
let answer: { status: number; body: string };
let downloads = 0;
const texts = createServer((_, response) => {
  downloads += 1;
  response.writeHead(answer.status).end(answer.body);
});
let textsUrl = "";

const CONFIG = "auth.getConfig";

const service = serviceForTests(null);
beforeAll(async () => {
  // Port 0 lets the system pick a free port, so the address can be put together only once the
  // server is listening.
  await new Promise<void>((resolve) => texts.listen(0, "127.0.0.1", resolve));
  textsUrl = `http://127.0.0.1:${(texts.address() as AddressInfo).port}/texts`;
});
beforeEach(async () => {
  // The stored language is one of these entries, so it has to be set after they are deleted.
  await Promise.all(Object.values(ConfigCache).map((entry) => entry.delete()));
  await ConfigCache.language.set("en");
  downloads = 0;
  answer = { status: 200, body: '{"shared":{"ok":"Aye"}}' };
});
afterAll(() => {
  texts.close();
});

const configWith = (translationsfilereact: string) => Config.fromJson({ translationsfilereact });

test("the configuration is requested at most once a minute, unless the phone's language has changed", async () => {
  const calls = await service.callsOf(async () => {
    await ConfigModule.get();
    await ConfigModule.get();
    // A table must be there first, or the check for null below would prove nothing.
    await ConfigCache.translations.set({ shared: {} });
    await ConfigCache.language.set("nl");
    await ConfigModule.get();
  });
  expect(calls).toEqual([CONFIG, CONFIG]);
  expect(await ConfigCache.translations.get()).toBeNull();
  expect(configSlice.value).toBeInstanceOf(Config);
});

test("dialogs and search options are requested again when the phone's language has changed", async () => {
  await service.signIn();
  const readTexts = async () => {
    await RuleModule.getRuleFile();
    await SearchFilterModule.getAdvancedOptions();
  };
  await readTexts();
  expect(await service.callsOf(readTexts)).toEqual([]);
  await ConfigCache.language.set("nl");
  await ConfigModule.get();
  expect(await service.callsOf(readTexts)).toEqual([
    "user.getRuleFile",
    "filter.getAdvancedOptions",
  ]);
});

test("the configuration can be requested several times on a bad connection", async () => {
  // The three failures are shared: the single attempt of the first `get` uses up one, `get(3)`
  // meets the other two and succeeds with its last attempt.
  await service.fail(CONFIG, { kind: "drop" }, 3);
  await expect(ConfigModule.get()).rejects.toThrow();
  const calls = await service.callsOf(() => ConfigModule.get(3));
  expect(calls).toEqual([CONFIG, CONFIG, CONFIG]);
});

test("the configuration arrives even if a member signs in while it is loading", async () => {
  const answer = await service.hold(CONFIG);
  const show = jest.spyOn(configSlice, "success");
  const read = ConfigModule.get();
  // Waits until the service holds the answer back, so that the sign-in surely falls between the
  // request and its answer.
  await answer.isKept();
  await service.signIn();
  expect(show).not.toHaveBeenCalled();
  await answer.release();
  await read;
  expect(show).toHaveBeenCalledTimes(1);
  expect(await ConfigCache.config.get()).not.toBeNull();
});

test("the texts are downloaded once, and again when their address changes", async () => {
  const use = jest.spyOn(TranslationHelper, "setTranslations");
  await ConfigCache.config.set(configWith(textsUrl));
  await ConfigModule.getTranslations();
  await ConfigModule.getTranslations();
  await ConfigCache.config.set(configWith(textsUrl));
  await ConfigModule.getTranslations();
  expect(downloads).toBe(1);
  await ConfigCache.config.set(configWith(`${textsUrl}?new`));
  await ConfigModule.getTranslations();
  expect(downloads).toBe(2);
  // One use for each of the four `getTranslations` calls. The first and the last download the
  // texts; the two between take them from the cache, as storing the same address again keeps them.
  expect(use).toHaveBeenCalledTimes(4);
  expect(use).toHaveBeenLastCalledWith({ shared: { ok: "Aye" } });
});

// In each row `change` makes stored texts outdated, `mark` is the file that tells which language
// or address they belong to, and `texts` are the files that must be gone before `mark` is written.
test.each([
  {
    change: () => ConfigModule.get(),
    mark: "vanduPersistant/CACHE_APPLICATION_LANGUAGE",
    texts: [
      "vanduPersistant/CACHE_CONFIG_TRANSLATIONS",
      "vanduNonPersistant/CACHE_RULE_FILE",
      "vanduNonPersistant/CACHE_SEARCH_FILTER_ADVANCED",
    ],
  },
  {
    change: () => ConfigCache.config.set(configWith(textsUrl)),
    mark: "vanduPersistant/CACHE_CONFIG_TRANSLATIONS_URL",
    texts: ["vanduPersistant/CACHE_CONFIG_TRANSLATIONS"],
  },
])(
  "if the app ends before old texts are deleted, the next start finds $mark unchanged",
  async ({ change, mark, texts }) => {
    await ConfigCache.language.set("nl");
    const { deletePath, writeText } = files;
    const deleted: string[] = [];
    let deletedBeforeMark: string[] = [];
    jest.spyOn(files, "deletePath").mockImplementation(async (path) => {
      const wasThere = await deletePath(path);
      // Noted only after the real deletion has finished: one that has merely begun doesn't count.
      deleted.push(path);
      return wasThere;
    });
    jest.spyOn(files, "writeText").mockImplementation((path, text) => {
      if (path === mark) {
        // A copy, because `deleted` may grow after this moment.
        deletedBeforeMark = [...deleted];
      }
      return writeText(path, text);
    });
    await change();
    // Also fails if `mark` is never written, since the list then stays empty. Further deletions
    // and their order don't matter.
    expect(deletedBeforeMark).toEqual(expect.arrayContaining(texts));
  },
);

// The 503 has valid JSON but the wrong status, `null` and `[]` can be parsed but are no tables,
// and the HTML already fails in `JSON.parse`. `getTranslations` logs such errors and doesn't
// throw, so the test looks at what was used and stored.
test.each([
  [503, '{"message":"unavailable"}'],
  [200, "null"],
  [200, "[]"],
  [200, "<html>"],
])("an answer %i with %s doesn't count as texts", async (status, body) => {
  const use = jest.spyOn(TranslationHelper, "setTranslations");
  answer = { status, body };
  await ConfigCache.config.set(configWith(textsUrl));
  await ConfigModule.getTranslations();
  expect(use).not.toHaveBeenCalled();
  expect(await ConfigCache.translations.get()).toBeNull();
});
