/*
 * Runs the app against a test service and checks that drafts and unsent messages outlast a
 * restart, an ended session, a second tab, an update and a device that can't store. `startApp`
 * stands for one run of the app: sign in through its `api`, then `open` a conversation and read
 * `unsent`. A later `startApp` finds what the earlier one left on the device. The tests steer the
 * service with `fail` and `hold`, which have to be set before the request they concern.
 */
import { serviceForTests } from "../../api/TestService";

const service = serviceForTests(null);
const ends: (() => void)[] = [];
afterEach(() => {
  // `splice(0)` empties the list while handing over its content, so a presenter stopped after one
  // test isn't stopped again after the next.
  for (const end of ends.splice(0)) {
    end();
  }
});

/**
 * Starts the app once more, as after a restart or in another tab. Whoever is signed in on the
 * device stays signed in.
 */
function startApp() {
  // The modules are required after the restart. Imported at the top, they would be loaded before
  // the first start.
  const api = service.restartApp();
  const {
    ConversationPresenter,
  }: typeof import("./ConversationPresenter") = require("./ConversationPresenter");
  const {
    SplashController,
  }: typeof import("../../controllers/SplashController") = require("../../controllers/SplashController");
  const { SettingsController }: typeof import("../../controllers") = require("../../controllers");
  const { Session }: typeof import("../../api/Session") = require("../../api/Session");
  const { hasFailed }: typeof import("./writtenMessages") = require("./writtenMessages");
  const { fakeNavigation }: typeof import("../fakeNavigation") = require("../fakeNavigation");
  const { waitForState }: typeof import("../waitForState") = require("../waitForState");
  // HELPDESK is declared further down. That works because a default value is read when `open` is
  // called, not when it is defined.
  const open = async (threadId = HELPDESK) => {
    await SplashController.hasLoginToken();
    const presenter = new ConversationPresenter({ navigation: fakeNavigation(), threadId });
    ends.push(presenter.start());
    // Until the conversation is there, `messages` falls back to an empty list, and a check for
    // missing texts would pass for the wrong reason.
    await waitForState(presenter, ({ conversation, user, settings }) =>
      Boolean(conversation && user && settings),
    );
    const messages = () => presenter.state.conversation?.messages ?? [];
    const failed = () => messages().filter(hasFailed);
    return {
      presenter,
      failed,
      timesSaid: (text: string) => messages().filter(({ message }) => message === text).length,
      // The draft comes first, then the failed messages. `[""]` thus means an empty draft and
      // nothing that failed.
      unsent: () => [presenter.draft.message, ...failed().map(({ message }) => message)],
    };
  };
  return { api, open, Session, SplashController, signOut: () => SettingsController.logout() };
}

const HELPDESK = 1;
const EMAIL = "member@demo.example";
const SEND = "Messages.send";

test("texts that were half written or just sent when the app ended are there again", async () => {
  const first = startApp();
  await first.api.signIn();
  const before = await first.open();
  await service.fail(SEND, { kind: "drop" });
  await service.fail("Messages.getConversation", { kind: "lost" });
  await before.presenter.sendMessage("This has arrived");
  const answer = await service.hold(SEND);
  // These two aren't awaited: the answer to the first is held, and the test has to go on to the
  // restart while both are unfinished.
  before.presenter.sendMessage("This is on its way");
  before.presenter.sendMessage("This waits for the other");
  before.presenter.keepDraft("And this is half wri");

  const after = await startApp().open();
  await answer.isKept();
  await after.presenter.refresh();
  // The held answer is released only after this check, so the text on its way has to leave the
  // unsent ones without it. The one that waited behind it was never sent and stays.
  expect(after.unsent()).toEqual(["And this is half wri", "This waits for the other"]);
  await answer.release();
});

test("unsent text waits for its writer after the server has ended the session, and goes with a sign-out", async () => {
  const { api, open, Session, signOut } = startApp();
  await api.signIn();
  const first = await open();
  await service.fail(SEND, { kind: "lost" }, 2);
  await first.presenter.sendMessage("Not sent");
  first.presenter.keepDraft("Half wri");
  // Ends the session on the server, without `signOut` in the app. This is the case in which the
  // texts must be kept.
  await service.control("/session", { email: EMAIL, end: "all" });
  await first.presenter.refresh();
  await Session.now();

  await api.signIn("friend");
  // The friend uses the same device and the same thread but sees neither text. Signing out as the
  // friend mustn't remove them either, as the next sign-in shows.
  expect((await open()).unsent()).toEqual([""]);
  await signOut();

  await api.signIn();
  const again = await open();
  expect(again.unsent()).toEqual(["Half wri", "Not sent"]);
  // This time the writer signs out, which does remove the texts.
  await signOut();
  await api.signIn();
  expect((await open()).unsent()).toEqual([""]);
});

test("what is on its way when a member signs out still arrives: two messages, and a photo", async () => {
  const { api, open, signOut } = startApp();
  const { ConversationController }: typeof import("../../controllers") =
    require("../../controllers");
  await api.signIn();
  const { presenter } = await open();
  const answer = await service.hold(SEND);
  presenter.sendMessage("See you");
  presenter.sendMessage("On Sunday");
  await answer.isKept();
  // Not awaited yet: the photo has to be shared while the sign-out is under way, and the answer to
  // the first message is still held.
  const leaving = signOut();
  const photo = ConversationController.sharePhoto(HELPDESK, false, await service.newPicture());
  await answer.release();
  expect(await photo).toBe(true);
  await leaving;

  await api.signIn();
  const after = await open();
  // Exactly one of each: zero would be a lost message, two a message sent twice.
  expect(["See you", "On Sunday"].map(after.timesSaid)).toEqual([1, 1]);
});

test("a failed message isn't taken for a later one with the same words", async () => {
  const first = startApp();
  await first.api.signIn();
  const before = await first.open();
  // Only the first "Yes!" fails; the second goes through.
  await service.fail(SEND, { kind: "lost" });
  await before.presenter.sendMessage("Yes!");
  await before.presenter.sendMessage("Yes!");
  // The "Yes!" that arrived mustn't count as proof that the failed one did, although the words are
  // equal.
  expect(before.unsent()).toEqual(["", "Yes!"]);

  const after = await startApp().open();
  expect(after.unsent()).toEqual(["", "Yes!"]);
  // One was sent and one is still unsent, also when the latter is read back from the device.
  expect(after.timesSaid("Yes!")).toBe(2);
});

test("two tabs keep what was written in both, and send it once", async () => {
  const { api, open } = startApp();
  await api.signIn();
  const { Unsent }: typeof import("./Unsent") = require("./Unsent");
  const { ConversationDraft }: typeof import("../../api/cache/ConversationDraft") =
    require("../../api/cache/ConversationDraft");
  const { newMessage }: typeof import("./writtenMessages") = require("./writtenMessages");
  const { ConversationModule }: typeof import("../../api/ConversationModule") =
    require("../../api/ConversationModule");
  const tab = await open();
  // The second tab is played by its own `Unsent` and `ConversationDraft` for the same thread. They
  // share only the stored texts with the first tab.
  const otherTab = new Unsent(HELPDESK);
  await service.fail(SEND, { kind: "code", code: 500 });
  await tab.presenter.sendMessage("From the first");
  const otherDraft = new ConversationDraft(HELPDESK);
  otherDraft.value = { message: "In the second", source: null };
  expect(tab.unsent()).toEqual(["In the second", "From the first"]);

  // Nothing is known to this tab yet, so what `follow` returns was read from the device.
  const messages = otherTab.follow([]);
  expect(messages.map(({ message }) => message.message)).toEqual(["From the first"]);
  const [failed] = tab.failed();
  await ConversationModule.send(HELPDESK, "From the first", { ishelpdeskreply: true });
  // The message is in the second list but not in the first, so `keep` blanks its stored text. That
  // is how the other tab tells that the message has been dealt with.
  otherTab.keep([], messages);
  // `failed` was taken before the other tab sent the text. Sending it again must notice that and
  // not say it twice.
  await (failed && tab.presenter.sendAgain(failed));
  expect(tab.unsent()).toEqual(["In the second"]);
  expect(tab.timesSaid("From the first")).toBe(1);

  // The time serves as the message's id. It mustn't be 0, because a stored record without an id is
  // read as no message.
  const message = newMessage(HELPDESK, "Left there", Date.now());
  otherTab.keep([{ message, source: null, after: null, others: [], isAwaited: false }], []);
  await tab.presenter.refresh();
  expect(tab.unsent()).toEqual(["In the second", "Left there"]);

  // The other tab empties its draft after this one has written. The later, empty value mustn't
  // wipe out text that this tab holds.
  tab.presenter.keepDraft("In the first");
  otherDraft.value = { message: "", source: null };
  expect(tab.unsent()).toEqual(["In the first", "Left there"]);
});

test("text half written survives an update of the app", async () => {
  await startApp().api.signIn();
  const { deleteNote }: typeof import("../../platform/notes") = require("../../platform/notes");
  // The note is removed between two starts, so the second has to manage without it.
  deleteNote("writer");
  const { presenter } = await startApp().open();
  presenter.keepDraft("Half wri");

  const next = startApp();
  const { ConfigCache }: typeof import("../../api/cache/ConfigCache") =
    require("../../api/cache/ConfigCache");
  // Set before the version checks, so that they find an earlier run under another version and
  // treat this start as an update.
  await ConfigCache.latestRunAppVersion.set("0.9");
  await next.SplashController.doVersionChecks();
  expect((await next.open()).unsent()).toEqual(["Half wri"]);
});

test("members can write on a device that stores nothing", async () => {
  const { api, open } = startApp();
  await api.signIn();
  const notes: typeof import("../../platform/notes") = require("../../platform/notes");
  // The operations throw from before the conversation opens, so opening, sending, keeping a draft
  // and refreshing all have to cope. Both texts can then come only from memory.
  for (const operation of ["readNote", "writeNote", "deleteNote", "noteNames"] as const) {
    jest.spyOn(notes, operation).mockImplementation(() => {
      throw new Error("Forbidden");
    });
  }
  const { presenter, unsent } = await open();
  await service.fail(SEND, { kind: "lost" });
  await presenter.sendMessage("Not sent");
  presenter.keepDraft("Half wri");
  await presenter.refresh();
  expect(unsent()).toEqual(["Half wri", "Not sent"]);
});
