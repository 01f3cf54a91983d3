/*
 * Checks pages that save when they are left, through the reply page and through a plain
 * `SavedWhenLeft` with a single switch. Each test opens a page with `visit`, changes something,
 * leaves, and then compares the stored settings, the calls that reached the service and the toasts
 * the member got. The settings are loaded before each test, since `save` does nothing without
 * them.
 */
import { settingsSlice } from "../../api/store/slices";
import { serviceForTests } from "../../api/TestService";
import { SettingsController } from "../../controllers/SettingsController";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import type { Settings } from "../../model/memberSettings";
import { TestMember } from "../../rules/TestMember";
import { fakeNavigation } from "../fakeNavigation";
import { ReplyPresenter } from "./messages/ReplyPresenter";
import { HI_REPLY } from "./messages/replies";
import { SavedWhenLeft } from "./SavedWhenLeft";

const SAVE_REPLY = "Settings.saveHiReply";
const SAVE_FILTER = "Settings.saveFirstContactWall";

const service = serviceForTests();
let member: TestMember;

beforeAll(() => TranslationHelper.start());
beforeEach(async () => {
  member = new TestMember();
  await settingsSlice.load();
});
afterEach(() => member.leave());

/**
 * A function, so that each use reads the newest settings. The cast holds because `beforeEach` has
 * loaded them.
 */
const settings = () => settingsSlice.last as Settings;

/** The member opens the page; what is returned closes it and waits until all is settled. */
function visit(page: { start: () => () => void }, navigation = fakeNavigation()) {
  const end = page.start();
  navigation.uncover();
  return async () => {
    end();
    // The first pause lets the save begin, `saved` waits for the stored settings, and the last
    // pause lets `save` run to its end, with its toast or the changes it puts back.
    await new Promise((resolve) => setTimeout(resolve));
    await settingsSlice.saved();
    await new Promise((resolve) => setTimeout(resolve));
  };
}

function openReply() {
  const navigation = fakeNavigation();
  const reply = new ReplyPresenter(navigation, HI_REPLY);
  return { reply, leave: visit(reply, navigation) };
}

function openFilter() {
  const navigation = fakeNavigation();
  const filter = new SavedWhenLeft(navigation, {
    read: ({ firstContactWall }) => ({ enabled: firstContactWall === true }),
    send: ({ enabled }) => SettingsController.saveFirstContactWall(enabled),
  });
  return { filter, navigation, leave: visit(filter, navigation) };
}

test("a page that was only looked at saves nothing, not even after a tap on its text", async () => {
  const { reply, leave } = openReply();
  reply.beginToWrite(reply.withChanges(settings()));
  // The page shows the reply as switched on after the tap, yet leaving must not send that.
  expect(reply.withChanges(settings()).enabled).toBe(true);
  await leave();
  expect(await service.calls()).not.toContain(SAVE_REPLY);
});

test("a change from another page stays beside the one that was made here", async () => {
  await SettingsController.saveHiReply(true, "Hello!");
  const { reply, leave } = openReply();
  reply.write("Hello! How are you?");
  // Saved while the page is open, still with the old text. Leaving must send the newest `enabled`
  // with the text written here, not the values from when the page opened.
  await SettingsController.saveHiReply(false, "Hello!");
  await leave();
  expect(settings()).toMatchObject({
    hasHiReplyEnabled: false,
    hiReplyMessage: "Hello! How are you?",
  });
});

test("the member is told of a reply that couldn't be saved, and finds it again at the next visit", async () => {
  const first = openReply();
  // Switched on without any text, which is refused with a request to write a reply first.
  first.reply.turn(true);
  await first.leave();
  expect(member.toasts).toMatchObject([{ text: expect.stringMatching(/write a reply before/) }]);
  expect(settings().hasHiReplyEnabled).toBe(false);

  const second = openReply();
  second.reply.turn(true);
  second.reply.write("Hello!");
  await service.fail(SAVE_REPLY, { kind: "notDone" });
  await second.leave();
  // One toast from the first visit and one from the save that has just failed.
  expect(member.toasts).toHaveLength(2);

  // A new presenter, so the unsent reply has to outlive the one that failed to save it. Leaving
  // sends it without any new input.
  const third = openReply();
  expect(third.reply.withChanges(settings())).toEqual({ enabled: true, message: "Hello!" });
  await third.leave();
  expect(settings()).toMatchObject({ hasHiReplyEnabled: true, hiReplyMessage: "Hello!" });
  // Once saved, the kept reply must be gone: one more visit may not add a call.
  const sent = (await service.calls()).length;
  await openReply().leave();
  expect(await service.calls()).toHaveLength(sent);
});

test("a change is sent once, even if the page is covered before it closes", async () => {
  const { filter, navigation, leave } = openFilter();
  filter.set({ enabled: true });
  await service.fail(SAVE_FILTER, { kind: "notDone" });
  // Covering the page already saves. This attempt fails, and `save` puts the change back.
  navigation.cover();
  await settingsSlice.saved();
  await new Promise((resolve) => setTimeout(resolve));
  // Whoever comes back finds it as they left it.
  expect(filter.withChanges(settings()).enabled).toBe(true);
  navigation.uncover();
  navigation.cover();
  await leave();
  expect(settings().firstContactWall).toBe(true);
  // The failed call from the first cover and the good one from the second. Closing the page then
  // finds no changes and adds no third.
  expect(await service.paramsOf(SAVE_FILTER)).toHaveLength(2);
});

test("a member who switches a setting on and off again gets no notice", async () => {
  const { filter, leave } = openFilter();
  filter.set({ enabled: true });
  // `changes` now holds `enabled: false`, which still counts as a change and is sent. The test
  // asks only that no toast appears.
  filter.set({ enabled: false });
  await leave();
  expect(member.toasts).toEqual([]);
});
