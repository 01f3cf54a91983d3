/*
 * Checks changed settings and signing out against a test service whose answers can be dropped or
 * held back. The tests then look at the order of the calls, the stored settings and the result of
 * the sign-out.
 */
import { SettingsModule } from "../api/SettingsModule";
import { settingsSlice } from "../api/store/slices";
import { serviceForTests } from "../api/TestService";
import { LiveMeModule } from "../platform/host";
import { SettingsController } from "./SettingsController";
import { LONGEST_WAIT_MS } from "./signOut";

const service = serviceForTests();

test("a payment setting counts as changed if the server accepted it, even if the reload fails", async () => {
  await SettingsModule.get();
  // Only the reload is dropped; the payment call itself goes through.
  await service.fail("settings.get", { kind: "drop" });
  const calls = await service.callsOf(async () => {
    expect(await SettingsController.enableCreditsTopup()).toBe(true);
  });
  expect(calls).toEqual(["Payment.enableCreditsTopup", "settings.get"]);
  // The reload brought nothing, so this value can't have come from it.
  expect(settingsSlice.last?.hasCreditsTopup).toBe(true);
});

test("the live partner signs the member out, even if the server can't be reached", async () => {
  const leave = jest.spyOn(LiveMeModule, "logout");
  await service.fail("Auth.logout", { kind: "drop" });
  expect(await SettingsController.logout()).toBe(false);
  expect(leave).toHaveBeenCalled();
});

test("settings that were changed just before the sign-out are still saved", async () => {
  await SettingsModule.get();
  // Holding the first answer keeps that save unfinished while the sign-out begins.
  const answer = await service.hold("Settings.saveFirstContactWall");
  const saves = Promise.allSettled([
    SettingsModule.saveFirstContactWall(true),
    SettingsModule.saveVerifiedProfilesOnly(true),
  ]);
  // Not awaited here: the held answer is released only further down, and the sign-out may be
  // waiting for it.
  const signOut = SettingsController.logout();
  await answer.isKept();
  await answer.release();
  await Promise.all([saves, signOut]);
  const calls = await service.calls();
  const last = calls.filter((method) => /saveVerifiedProfilesOnly|logout/.test(method));
  expect(last).toEqual(["Settings.saveVerifiedProfilesOnly", "Auth.logout"]);
});

test("a member can sign out even if the server doesn't answer to a changed setting", async () => {
  const answer = await service.hold("Settings.saveFirstContactWall");
  const save = Promise.allSettled([SettingsModule.saveFirstContactWall(true)]);
  await answer.isKept();
  // Taken before the spy is set, because the replacement calls it and would otherwise call itself.
  const { setTimeout: wait } = globalThis;
  // Only a wait of exactly LONGEST_WAIT_MS is cut to 0; other timers keep their length.
  jest
    .spyOn(globalThis, "setTimeout")
    .mockImplementation(((end: () => void, ms = 0) =>
      wait(end, ms === LONGEST_WAIT_MS ? 0 : ms)) as typeof setTimeout);
  expect(await SettingsController.logout()).toBe(true);
  // Released after the check, so the sign-out has succeeded with the save still open, and the save
  // can then settle.
  await answer.release();
  await save;
});
