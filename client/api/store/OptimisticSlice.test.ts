/*
 * Runs saves of settings against the test service and checks what the optimistic slice makes of
 * each outcome. A change goes through SettingsModule to the slice, which shows it, sends it and
 * then keeps it or takes it back. The checks compare what is shown, what the cache holds and what
 * the server tells. Failures and held answers are set up before the call they are meant for, so
 * the order of the lines matters.
 */
import type { Settings } from "../../model/memberSettings";
import { GenericApiSuccessResponse } from "../../model/results";
import { SettingsCache } from "../cache/SettingsCache";
import { SettingsModule } from "../SettingsModule";
import { serviceForTests } from "../TestService";
import { settingsSlice } from "./slices";

const WALL = "Settings.saveFirstContactWall";
/**
 * Reads `last` and not `value`, which is null after a failed load.
 */
const shown = () => settingsSlice.last?.firstContactWall;
const stored = async () => (await SettingsCache.settings.get())?.firstContactWall;

const service = serviceForTests();
// A change to settings that aren't known yet can't be shown, so each test starts with a loaded
// value.
beforeEach(() => SettingsModule.get());

test("a change shows at once and stays when the server takes it", async () => {
  const save = SettingsModule.saveFirstContactWall(true);
  // Nothing is awaited before this check: the slice shows the change before the server can have
  // answered.
  expect(shown()).toBe(true);
  expect(await save).toMatchObject({ success: true });
  expect([shown(), await stored()]).toEqual([true, true]);
  // With `true` the server is asked, so this proves more than the cache could.
  expect(await SettingsModule.get(true)).toMatchObject({ firstContactWall: true });
});

test.each([{ kind: "lost" }, { kind: "code", code: 702 }] as const)(
  "after the failure %j, the old value is shown again",
  async (failure) => {
    await service.fail(WALL, failure);
    // The save rejects, and the slice settles on its base without the change: shown goes from
    // false to true and back to false.
    await expect(SettingsModule.saveFirstContactWall(true)).rejects.toThrow();
    expect([shown(), await stored()]).toEqual([false, false]);
  },
);

test.each([
  { kind: "drop" },
  { kind: "errorPage" },
  // The server has the value already.
  { kind: "code", code: 703 },
] as const)("a change counts as saved if the server has it, even after %j", async (failure) => {
  await service.fail(WALL, failure);
  // After a lost answer the slice can ask the server whether it holds the change, and a refusal
  // because nothing would change is turned into a success.
  expect(await SettingsModule.saveFirstContactWall(true)).toMatchObject({ success: true });
  expect(shown()).toBe(true);
});

test("if nobody knows whether a change was saved, the next page that shows it asks the server", async () => {
  await SettingsModule.saveFirstContactWall(true);
  await service.fail(WALL, { kind: "drop" });
  // The question whether the change has arrived fails as well, so the save has to reject although
  // the server took the change.
  await service.fail("settings.get", { kind: "lost" });
  await expect(SettingsModule.saveFirstContactWall(false)).rejects.toThrow();
  expect(shown()).toBe(true);
  // Saving another setting must not hide that the first is unknown. The slice shows the result but
  // marks itself as failed again, so `value` is null and `ensure` loads.
  await SettingsModule.saveVerifiedProfilesOnly(true);
  // `ensure` returns nothing, so the spy catches the promise of the load that it starts.
  const load = jest.spyOn(settingsSlice, "load");
  settingsSlice.ensure();
  await load.mock.results[0]?.value;
  expect(shown()).toBe(false);
});

test("an answer without success takes the change back", async () => {
  const refuse = async () => GenericApiSuccessResponse.fromJson({ success: false });
  // The change works on a clone. If it wrote to the given settings, the base would hold true as
  // well, and there would be no old value to go back to.
  const change = (settings: Settings | null) =>
    settings && Object.assign(settings.clone(), { firstContactWall: true });
  const save = settingsSlice.save(change, refuse);
  expect(shown()).toBe(true);
  // Such a save resolves: only `success: false` in the answer tells the slice to drop the change.
  await save;
  expect([shown(), await stored()]).toEqual([false, false]);
});

test("overlapping changes reach the server in order, and each failure undoes its own", async () => {
  // The first answer is held back, so the second save is made while the first is still under way.
  const answer = await service.hold(WALL);
  const calls = await service.callsOf(() =>
    Promise.all([
      SettingsModule.saveFirstContactWall(true),
      SettingsModule.saveFirstContactWall(false),
      answer.isKept().then(answer.release),
    ]),
  );
  expect(calls).toEqual([WALL, WALL]);
  // Both calls have the same name, so only the final value tells their order: false was sent last.
  expect(await SettingsModule.get(true)).toMatchObject({ firstContactWall: false });

  await service.fail(WALL, { kind: "code", code: 700 }, 2);
  // The first and third change set the same value. Each must be removed by itself, and the one
  // between them has to survive both failures.
  const saves = [
    SettingsModule.saveFirstContactWall(true),
    SettingsModule.saveVerifiedProfilesOnly(true),
    SettingsModule.saveFirstContactWall(true),
  ];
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
  const answer = await service.hold("settings.get");
  const reload = SettingsModule.get(true);
  await answer.isKept();
  // This save ends while the reload still waits with the old answer. No waiting change is left to
  // lay over it, so the slice must mark that read as outdated.
  await SettingsModule.saveFirstContactWall(true);
  await answer.release();
  await reload;
  expect([shown(), await stored()]).toEqual([true, true]);
});

test("a change that waits is neither sent nor shown for the next member", async () => {
  const answer = await service.hold(WALL);
  // The saves are awaited only after the next sign-in, and settling them keeps a rejection from
  // ending the test.
  const saves = Promise.allSettled([
    SettingsModule.saveFirstContactWall(true),
    SettingsModule.saveVerifiedProfilesOnly(true),
  ]);
  await answer.isKept();
  // Recording starts when the first save is already at the server, so a call for the second could
  // only come from its turn after the change of member. The session check stops it there.
  const calls = await service.callsOf(async () => {
    await service.signIn("vip");
    await SettingsModule.get();
    await answer.release();
    await saves;
  });
  expect(calls).not.toContain("Settings.saveVerifiedProfilesOnly");
  expect(settingsSlice.value).toMatchObject({
    firstContactWall: false,
    canContactByVerifiedOnly: false,
  });
});
