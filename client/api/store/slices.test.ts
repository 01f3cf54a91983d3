/*
 * Checks how slices load: one call for all who ask at once, values that outlast a failure, and a
 * clean break between members. The tests hold or fail answers of the test service and look at
 * `last`, `value` and `error` meanwhile. Held answers make the overlaps certain instead of leaving
 * them to timing.
 */
import { AuthApiModule } from "../AuthApiModule";
import { ConfigModule } from "../ConfigModule";
import { SettingsModule } from "../SettingsModule";
import { serviceForTests } from "../TestService";
import { configSlice, ownUserSlice, settingsSlice } from "./slices";

const service = serviceForTests();
const callsOf = async (method: string) =>
  (await service.calls()).filter((called) => called === method).length;

test("pages that appear while the answer is on its way cause one call", async () => {
  const changes = jest.fn();
  const end = settingsSlice.watch(changes);
  const answer = await service.hold("settings.get");
  settingsSlice.ensure();
  settingsSlice.ensure();
  await answer.isKept();
  settingsSlice.ensure();
  // Joins the load under way and returns its promise, which gives the test something to wait for.
  const isThere = settingsSlice.load();
  await answer.release();
  await isThere;
  settingsSlice.ensure();
  expect(settingsSlice.last).toMatchObject({ hasLiveStreaming: expect.any(Boolean) });
  // The start of loading changes neither `last` nor `error`, so only the answer reaches the
  // listener.
  expect(changes).toHaveBeenCalledTimes(1);
  expect(await callsOf("settings.get")).toBe(1);
  end();
});

test("a failure is reported only while there is no value, and never takes one away", async () => {
  await service.fail("settings.get", { kind: "drop" }, 2);
  // `load` doesn't reject: it logs the failure, and `error` tells it.
  await settingsSlice.load();
  expect(settingsSlice).toMatchObject({ last: null, error: { name: "NetworkError" } });
  // This load uses up the second failure, and the next one succeeds.
  await settingsSlice.load();
  await settingsSlice.load();
  const { last } = settingsSlice;
  expect(settingsSlice).toMatchObject({ last: expect.anything(), error: null });

  await service.fail("settings.get", { kind: "drop" });
  await expect(SettingsModule.update()).rejects.toThrow();
  // The failure has emptied `value`, but `last` still has something to show, so `error` stays
  // null.
  expect(settingsSlice).toMatchObject({ value: null, error: null });
  expect(settingsSlice.last).toBe(last);
  // The next page that appears gives it another try.
  settingsSlice.ensure();
  await settingsSlice.load();
  expect(settingsSlice.value).toEqual(last);
  // The reload brought equal settings, so the old object is kept and listeners of `last` aren't
  // called.
  expect(settingsSlice.last).toBe(last);
});

test("the next member sees nothing of the last one, and doesn't wait for their answers", async () => {
  await configSlice.load();
  await ownUserSlice.load();
  const { userid } = ownUserSlice.last ?? {};
  const answer = await service.hold("user.self");
  await service.control("/change", { email: "member@demo.example", firstName: "Kim" });
  const late = ownUserSlice.load();
  await service.signIn("premium");
  expect([ownUserSlice.last, configSlice.last]).toEqual([null, expect.anything()]);
  // The sign-out made the slice forget the running load. Otherwise this would join it and wait for
  // an answer that is released only further down.
  await ownUserSlice.load();
  const next = ownUserSlice.last;
  expect(next?.userid).not.toBe(userid);
  await answer.release();
  await late;
  // The late answer belongs to the member who has gone and must not replace the user shown now.
  expect(ownUserSlice.last).toBe(next);

  await AuthApiModule.logout();
  const calls = await service.callsOf(async () => {
    // A page that still stands, in the moment of the sign-out.
    settingsSlice.ensure();
    await ConfigModule.get();
  });
  expect(calls).not.toContain("settings.get");
});
