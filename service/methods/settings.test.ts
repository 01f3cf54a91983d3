/*
 * Checks settings, alerts and profile details by saving something and then reading it back through
 * another call. One client signs in once for the whole file, so what a test saves stays for those
 * after it and the order of the tests matters. Tests that need a second person, other rules or
 * waiting alerts sign in as another account.
 */
import { callControl } from "../control/callControl";
import { type RunningService, startService } from "../startService";
import { TestClient } from "../TestClient";

let service: RunningService;
let client: TestClient;

beforeAll(async () => {
  service = await startService({ port: 0, quiet: true, controlPort: 0 });
  client = new TestClient(service);
  await client.signIn();
});
afterAll(() => service.stop());

// The rows run in order on one account. Top-up has to be enabled before the alias is deleted,
// because without a payment method it can't be; deleting the last method then turns it off again.
// In the push row the list must have exactly four entries, of which {} accepts any object, and the
// "NO" for id 2 shows up in the second.
test.each([
  ["Settings.changeAccountState", { state: "FROZEN" }, { accountstate: "FROZEN" }],
  ["Settings.browseAnonymously", { state: 1 }, { browseanonymously: true }],
  ["Settings.saveVerifiedProfilesOnly", { enabled: true }, { canContactByVerifiedOnly: true }],
  ["Settings.saveFirstContactWall", { enabled: true }, { firstContactWall: true }],
  [
    "Settings.saveHiReply",
    { enabled: true, message: "Hi!" },
    { hasHiReplyEnabled: true, hiReplyMessage: "Hi!" },
  ],
  [
    "Settings.updatePushNotificationSettings",
    { mapping: { "2": "NO" } },
    { pushnotifications: { notifications: [{ selected: true }, { selected: false }, {}, {}] } },
  ],
  ["Payment.enableCreditsTopup", {}, { hasCreditsTopup: true }],
  ["Payment.deleteAlias", { aliasType: "visa" }, { activeAliases: [], hasCreditsTopup: false }],
])("the next settings contain what %s has changed", async (method, params, settings) => {
  await expect(client.call(method, params)).resolves.toEqual({ success: true });
  await expect(client.call("settings.get")).resolves.toMatchObject(settings);
});

// The first row turns a reply on with a text of one space, which counts as no text. The second
// turns off a reply that is already off, and the third asks for alerts when none is waiting; both
// are answered as unchanged.
test.each([
  [702, "Settings.saveThanksReply", { enabled: true, message: " " }],
  [703, "Settings.saveThanksReply", { enabled: false }],
  [703, "settings.getAlerts", {}],
])("refuses with %i: %s %j", async (code, method, params) => {
  await expect(client.call(method, params)).rejects.toMatchObject({ code });
});

test("explore doesn't show a member who has hidden their account", async () => {
  const friend = new TestClient(service);
  await friend.signIn("friend");
  const meetsEmma = async () => {
    const stories = await friend.call("Explore.getStories", { amount: 50 });
    return stories.some(({ name }: { name: string }) => name === "Emma");
  };
  // The table above has left this account FROZEN. Seeing Emma first also proves that she would be
  // among the 50 stories if she weren't hidden.
  await client.call("Settings.changeAccountState", { state: "ACTIVE" });
  expect(await meetsEmma()).toBe(true);
  await client.call("Settings.changeAccountState", { state: "FROZEN" });
  expect(await meetsEmma()).toBe(false);
});

test("the test control can give an account settings and rules that no demo account has", async () => {
  const email = "premium@demo.example";
  const rules = { "profile.like": "like.limit", "view.likesyou": "likes.hidden" };
  await callControl(service, "settings", { email, settings: { lenghtUnit: "ft" }, rules });
  const premium = new TestClient(service);
  await premium.signIn("premium");
  await expect(premium.call("settings.get")).resolves.toMatchObject({ lenghtUnit: "ft", xsell: 2 });
  // Rules towards another member need that member's userid, while a member's own rules take no
  // parameters. The action expected is the one that was set above for the same rule id.
  for (const [method, ruleId] of [
    ["user.getRules", "profile.like"],
    ["user.getOwnRules", "view.likesyou"],
  ] as const) {
    await expect(
      premium.call(method, method === "user.getRules" ? { userid: 105 } : {}),
    ).resolves.toContainEqual(expect.objectContaining({ ruleId, action: rules[ruleId] }));
  }
});

test("shows one alert at a time, each until it has been read", async () => {
  const warned = new TestClient(service);
  await warned.signIn("photo-moved");
  // Reads the alert at the front and marks it as read by its code, which lets the next one move
  // up. The code has to differ for each alert, since marking removes all that share it.
  const read = async () => {
    const { name, data } = await warned.call("settings.getAlerts");
    await warned.call("settings.markPromoAsRead", { promoCode: data.promoCode });
    return [name, data.templateData.type];
  };
  const email = "photo-moved@demo.example";
  const { photos } = await warned.call("user.self");
  const photoId = photos.photosPublic[0].photoId;
  // All three alerts are about the same photo.
  await callControl(service, "judge", { email, photoId, verdict: "PRIVATE" });
  await callControl(service, "judge", { email, photoId, verdict: "REJECTED" });
  // The elements of an array are evaluated from left to right, so the three reads run one after
  // the other and show the order of the queue.
  expect([await read(), await read(), await read()]).toEqual([
    ["photo_warning", 7],
    ["photo_warning", 8],
    ["photo_warning", 5],
  ]);
  await expect(warned.call("settings.getAlerts")).rejects.toMatchObject({ code: 703 });
});

test("saves each kind of profile detail, but the birthday only once", async () => {
  // Looks an entry up by id across all sections, in the form that the service gives it at that
  // moment.
  const entry = async (id: string) => {
    const sections = await client.call("User.getEditProfile");
    return sections
      .flatMap(({ details }: never) => Object.values(details))
      .find((each: { id: string }) => each.id === id);
  };
  // The whole entry goes back with the change on top, so each save starts from what is stored now.
  const save = async (id: string, change: Record<string, unknown>) =>
    client.call("User.saveProfileDetailEntry", { entry: { ...(await entry(id)), ...change } });

  await save("favoBook", { value: "A map", selectedOptions: { favoBook: "A map" } });
  // Only the options are new here. The old value goes along with them, and the service has to make
  // "Running, Swimming" out of the options itself.
  await save("sports", { selectedOptions: { "1": "Running", "3": "Swimming" } });
  await save("city", { value: { locationId: 4, name: "Antwerp" }, selectedOptions: {} });
  await save("status_job", { value: { jobId: "1", job: "Pilot" }, selectedOptions: {} });
  await save("birthdate", { value: 631_152_000 });
  expect(await entry("favoBook")).toMatchObject({ value: "A map" });
  expect(await entry("sports")).toMatchObject({
    value: "Running, Swimming",
    selectedOptions: { "1": "Running", "3": "Swimming" },
  });
  expect(await entry("status_job")).toMatchObject({ value: { job: "Pilot" } });
  // The city is looked up in the member's own record, to show that saving the detail moves the
  // member too.
  await expect(client.call("user.self")).resolves.toMatchObject({ location: { name: "Antwerp" } });
  await expect(client.call("settings.get")).resolves.toMatchObject({ canchangebirthday: false });
  await expect(save("birthdate", { value: 0 })).rejects.toMatchObject({ code: 700 });
});
