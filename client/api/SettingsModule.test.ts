/*
 * Runs settings changes against the embedded service and compares three things: the calls that
 * reach the server, what the slice shows, and what a later read returns. Each test starts with a
 * signed-in member whose settings are loaded. By holding, refusing or dropping chosen calls, the
 * tests bring about the overlaps and failures in which a shown value could get lost or an old one
 * come back.
 */
import { EventHandler } from "../core/EventHandler";
import { LikesModule } from "./activityLists";
import { BoostModule } from "./BoostModule";
import { LiveMeApiModule } from "./LiveMeApiModule";
import { RuleModule } from "./RuleModule";
import { SettingsModule } from "./SettingsModule";
import { settingsSlice } from "./store/slices";
import { serviceForTests } from "./TestService";

const EMAIL = "member@demo.example";

const service = serviceForTests();
// Runs after the hook that serviceForTests registered one line earlier, so the member is signed in
// by now. Without loaded settings, a change would have nothing to alter and would show nothing.
beforeEach(() => SettingsModule.get());

test("the rules and the likes are read again once the settings tell of new rules", async () => {
  const read = async () => {
    await RuleModule.getSelf();
    await LikesModule.get(0, 30, 0);
    await RuleModule.getRuleFile();
  };
  await read();
  await SettingsModule.update();
  expect(await service.callsOf(read)).toEqual([]);

  await service.control("/change", { email: EMAIL, likeLimit: 0 });
  await SettingsModule.update();
  // Three reads but two calls: the rule file is answered without the server even now.
  expect(await service.callsOf(read)).toEqual(["user.getOwnRules", "Activitycenter.getlikes"]);
});

test("a choice that the server accepts is shown, even if it refuses another one after it", async () => {
  const answer = await service.hold("Settings.saveFirstContactWall");
  await service.fail("Settings.saveHiReply", { kind: "code", code: 702 });
  const saves = Promise.allSettled([
    SettingsModule.saveFirstContactWall(true),
    SettingsModule.saveHiReply(true, ""),
  ]);
  const change = SettingsModule.changeAccountState("FROZEN");
  // By now all three changes have been started while the first still lacks its answer, so the
  // refusal of the second falls between two accepted ones.
  await answer.isKept();
  await answer.release();
  await Promise.all([saves, change]);
  const shown = { accountstate: "FROZEN", firstContactWall: true, hasHiReplyEnabled: false };
  expect(settingsSlice.value).toMatchObject(shown);
  expect(await SettingsModule.get()).toMatchObject(shown);
});

test("a consent counts as given or withdrawn, even if the settings can't be read", async () => {
  const heard: unknown[] = [];
  const unsubscribe = EventHandler.addListener("LIVEME_CONSENT_CHANGE", (value) =>
    heard.push(value),
  );
  await service.fail("settings.get", { kind: "drop" });
  expect(await LiveMeApiModule.giveConsent("phone", "settings")).toMatchObject({ success: true });
  await SettingsModule.get();
  // The failure has to be ordered again, because fail spoils one call unless told otherwise.
  await service.fail("settings.get", { kind: "drop" });
  expect(await LiveMeApiModule.removeConsent(true, "settings")).toBe(true);
  await SettingsModule.get();
  unsubscribe();
  expect(heard).toEqual([1, null]);
});

test("saving a choice doesn't bring back older settings", async () => {
  const before = (await SettingsModule.get())?.credits ?? 0;
  await BoostModule.buy("test", true);
  await SettingsModule.saveFirstContactWall(true);
  expect((await SettingsModule.get())?.credits).toBeLessThan(before);

  const mails = { 3: "YES", 4: "NO" } as const;
  const save = SettingsModule.updateEmailSettings(mails);
  const shown = () =>
    settingsSlice.value?.emailnotifications?.notifications?.map(({ selected }) => selected);
  // Checked before the save is awaited: the switches show at once, and ids absent from the mapping
  // keep their value.
  expect(shown()).toEqual([true, true, true, false]);
  await save;
  await SettingsModule.saveFirstContactWall(false);
  await SettingsModule.get();
  expect(shown()).toEqual([true, true, true, false]);
  await service.fail("Settings.updatePushNotificationSettings", { kind: "lost" });
  await expect(SettingsModule.updatePushNotificationSettings({ 1: "NO" })).rejects.toThrow();
  expect(settingsSlice.last?.pushnotifications?.notifications?.[0]?.selected).toBe(true);
});
