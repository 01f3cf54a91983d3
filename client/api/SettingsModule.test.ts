import { EventHandler } from "../core/EventHandler";
import { LikesModule } from "./activityLists";
import { LiveMeApiModule } from "./LiveMeApiModule";
import { RuleModule } from "./RuleModule";
import { SettingsModule } from "./SettingsModule";
import { settingsSlice } from "./store/slices";
import { serviceForTests } from "./TestService";

const EMAIL = "member@demo.example";

const service = serviceForTests();
beforeEach(() => SettingsModule.get());

test("rules and what depends on them are read again once the settings name another state", async () => {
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
  expect(await service.callsOf(read)).toEqual(["user.getOwnRules", "Activitycenter.getlikes"]);
});

test("a choice that the server has taken shows, beside one that it refuses later", async () => {
  const answer = await service.hold("Settings.saveFirstContactWall");
  await service.fail("Settings.saveHiReply", { kind: "code", code: 702 });
  const saves = Promise.allSettled([
    SettingsModule.saveFirstContactWall(true),
    SettingsModule.saveHiReply(true, ""),
  ]);
  const change = SettingsModule.changeAccountState("FROZEN");
  await answer.isKept();
  await answer.release();
  await Promise.all([saves, change]);
  const shown = { accountstate: "FROZEN", firstContactWall: true, hasHiReplyEnabled: false };
  expect(settingsSlice.value).toMatchObject(shown);
  expect(await SettingsModule.get()).toMatchObject(shown);
});

test("a consent counts as given and as taken back, also when the settings can't be read", async () => {
  const heard: unknown[] = [];
  const unsubscribe = EventHandler.addListener("LIVEME_CONSENT_CHANGE", (value) =>
    heard.push(value),
  );
  await service.fail("settings.get", { kind: "drop" });
  expect(await LiveMeApiModule.giveConsent("phone", "settings")).toMatchObject({ success: true });
  await SettingsModule.get();
  await service.fail("settings.get", { kind: "drop" });
  expect(await LiveMeApiModule.removeConsent(true, "settings")).toBe(true);
  await SettingsModule.get();
  unsubscribe();
  expect(heard).toEqual([1, null]);
});
