/*
 * Tests that a settings change shows before the server answers, and then stays or goes with the
 * outcome. Saves run through `Probe` or straight through the shared `OptimisticSlice`, and the
 * checks compare the slice (`shown`) with the cache entry (`stored`), which have to agree. Before
 * each test the service is reset, a member signed in and the settings loaded, so that there is a
 * base to apply changes to.
 */
import { Settings } from "../model/memberSettings";
import { GenericApiSuccessResponse } from "../model/results";
import { BaseApiModule } from "./BaseApiModule";
import { SettingsCache } from "./cache/SettingsCache";
import { OptimisticSlice } from "./OptimisticSlice";
import { settingsSlice } from "./store/slices";
import { TestService } from "./TestService";

/**
 * Both kinds of save share this instance and with it one queue; with an instance each, they
 * wouldn't wait for one another.
 */
const optimisticSettings = new OptimisticSlice(settingsSlice, SettingsCache.settings);

class Probe extends BaseApiModule {
  static get(force = false) {
    return this._call({
      method: "settings.get",
      returns: Settings,
      cache: SettingsCache.settings,
      slice: settingsSlice,
      force,
    });
  }

  static saveWall(enabled: boolean) {
    return this.save("Settings.saveFirstContactWall", { firstContactWall: enabled }, enabled);
  }

  static saveVerifiedOnly(enabled: boolean) {
    const fields = { canContactByVerifiedOnly: enabled };
    return this.save("Settings.saveVerifiedProfilesOnly", fields, enabled);
  }

  private static save(method: string, fields: Partial<Settings>, enabled: boolean) {
    // The clone keeps the base free of the change. Writing to `settings` itself would leave
    // nothing to go back to after a failure.
    return optimisticSettings.save(
      (settings) => Object.assign(settings.clone(), fields),
      () =>
        this._api({
          method,
          returns: GenericApiSuccessResponse,
          types: { enabled: Boolean },
          params: { enabled },
        }),
    );
  }
}

const WALL = "Settings.saveFirstContactWall";
const shown = () => settingsSlice.value?.firstContactWall;
const stored = async () => (await SettingsCache.settings.get())?.firstContactWall;

let service: TestService;
beforeAll(async () => {
  service = await TestService.start();
});
beforeEach(async () => {
  for (const level of ["log", "debug", "error"] as const) {
    jest.spyOn(console, level).mockImplementation();
  }
  await service.control("/reset", {});
  await service.signIn();
  await Probe.get();
});
afterEach(() => jest.restoreAllMocks());
afterAll(() => service.stop());

test("a change shows at once and stays when the server takes it", async () => {
  // Not awaited yet: `save` runs up to its first wait at once, so the slice has the value by the
  // next line.
  const save = Probe.saveWall(true);
  expect(shown()).toBe(true);
  expect(await save).toMatchObject({ success: true });
  expect([shown(), await stored()]).toEqual([true, true]);
  // Forced, so this is the value that the server holds.
  expect(await Probe.get(true)).toMatchObject({ firstContactWall: true });
});

// Each row rejects, but 703 still counts as taken, so the change stays on the screens.
test.each([
  [{ kind: "drop" }, false],
  [{ kind: "code", code: 702 }, false],
  // The server has the value already.
  [{ kind: "code", code: 703 }, true],
] as const)("after %j the screens show %p", async (failure, isShown) => {
  await service.fail(WALL, failure);
  await expect(Probe.saveWall(true)).rejects.toThrow();
  expect([shown(), await stored()]).toEqual([isShown, isShown]);
});

test("an answer without success takes the change back", async () => {
  // Resolves instead of throwing, so only `success: false` can take the change back.
  const refuse = async () => GenericApiSuccessResponse.fromJson({ success: false });
  const change = (settings: Settings) =>
    Object.assign(settings.clone(), { firstContactWall: true });
  const save = optimisticSettings.save(change, refuse);
  expect(shown()).toBe(true);
  await save;
  expect([shown(), await stored()]).toEqual([false, false]);
});

test("overlapping changes reach the server in order, and each failure undoes its own", async () => {
  // Keeps the first save open while the second is made. If both went out together, the second
  // could arrive first and the server would end with true.
  await service.fail(WALL, { kind: "delay", ms: 100 });
  const calls = await service.callsOf(() =>
    Promise.all([Probe.saveWall(true), Probe.saveWall(false)]),
  );
  expect(calls).toEqual([WALL, WALL]);
  expect(await Probe.get(true)).toMatchObject({ firstContactWall: false });

  // The 2 makes both wall saves fail while the one between them succeeds. That one joins the base
  // once taken, so undoing the third save leaves it in place.
  await service.fail(WALL, { kind: "code", code: 700 }, 2);
  const saves = [Probe.saveWall(true), Probe.saveVerifiedOnly(true), Probe.saveWall(true)];
  expect((await Promise.allSettled(saves)).map(({ status }) => status)).toEqual([
    "rejected",
    "fulfilled",
    "rejected",
  ]);
  expect(settingsSlice.value).toMatchObject({
    firstContactWall: false,
    canContactByVerifiedOnly: true,
  });
});

test("a reload under way doesn't bring the old value back", async () => {
  await service.fail("settings.get", { kind: "delay", ms: 200 });
  const reload = Probe.get(true);
  // Lets the reload get on its way, so that the save starts while its answer is still due.
  await new Promise((resolve) => setTimeout(resolve, 50));
  await Promise.all([Probe.saveWall(true), reload]);
  expect([shown(), await stored()]).toEqual([true, true]);
});

test("a change that waits is neither sent nor shown for the next member", async () => {
  await service.fail(WALL, { kind: "delay", ms: 200 });
  // The first save is held for 200 ms, and the second waits behind it, shown but not sent.
  const saves = Promise.allSettled([Probe.saveWall(true), Probe.saveVerifiedOnly(true)]);
  await new Promise((resolve) => setTimeout(resolve, 50));
  const calls = await service.callsOf(async () => {
    await service.signIn("vip");
    await Probe.get();
    // Awaited in here so that the calls are recorded until the second save has had its turn.
    await saves;
  });
  expect(calls).not.toContain("Settings.saveVerifiedProfilesOnly");
  expect(settingsSlice.value).toMatchObject({
    firstContactWall: false,
    canContactByVerifiedOnly: false,
  });
});
