/*
 * Checks that a text survives failed saves, a left page, an unreadable answer and an ended
 * session, and that it isn't offered again once saved. No dialog is drawn: a listener for
 * DIALOG_SHOW plays the member, noting the text each dialog opens with and replying with the next
 * entry of answers. A test therefore sets answers before it calls edit, and reads from shown how
 * often the member was asked and with what.
 */
import { Session } from "../../../api/Session";
import { ownUserSlice } from "../../../api/store/slices";
import { serviceForTests } from "../../../api/TestService";
import { EventHandler } from "../../../core/EventHandler";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { type GenericDialogRequest, GenericDialogResponse } from "../../../model/dialogs";
import { type FakeNavigation, fakeNavigation } from "../../fakeNavigation";
import { waitForState } from "../../waitForState";
import { AboutMeEditor } from "./AboutMeEditor";

const SAVE = "User.saveMyInformation";
const OFFLINE = "You’re offline. Please check your internet connection.";

const service = serviceForTests();
beforeAll(() => TranslationHelper.start());

let shown: unknown[];
/** What the last dialog says, and whether a tap beside it closes it. */
let last: Pick<GenericDialogRequest, "message" | "cancelable"> | null;
let navigation: FakeNavigation;
let end: () => void;
/** What the member does with each dialog: the text that they apply, or null to cancel. */
let answers: (string | null)[];

// answers is not reset here; each test fills it before its first edit.
beforeEach(() => {
  shown = [];
  navigation = fakeNavigation();
  end = EventHandler.addListener("DIALOG_SHOW", (dialog: GenericDialogRequest | null) => {
    shown.push(dialog?.input?.data);
    last = dialog;
    // When the answers run out the dialog is cancelled, so a text that keeps being offered again
    // can't go round for ever.
    const input = answers.shift() ?? null;
    // Compared with null because an empty text is a real answer: the member clears what they had
    // written.
    if (input !== null) {
      dialog?.input?.onWrite?.(input);
    }
    const response = { action: input === null ? null : "ok", input };
    dialog?.callback?.(Object.assign(new GenericDialogResponse(), response));
  });
});
afterEach(() => end());

test("a text that can't be saved is offered again until it is saved", async () => {
  await service.fail(SAVE, { kind: "lost" });
  answers = ["I like rain", "I like rain & wind"];
  const editor = new AboutMeEditor(navigation);
  const onSaved = jest.fn();
  // Two edits at once, as from a double tap, must lead to one run of dialogs and one call of
  // onSaved.
  await Promise.all([editor.edit("Old", onSaved), editor.edit("Old", onSaved)]);
  expect(shown).toEqual(["Old", "I like rain"]);
  expect(last).toMatchObject({ message: { text: OFFLINE }, cancelable: false });
  expect(onSaved).toHaveBeenCalledTimes(1);
  expect(ownUserSlice.value?.profileDetails?.myInformation).toBe("I like rain & wind");

  answers = ["", null];
  await editor.edit("I like rain & wind", onSaved);
  expect(ownUserSlice.value?.profileDetails?.myInformation).toBe("");
  await editor.edit("", onSaved);
  // The three calls are the lost one, its repeat and the cleared text; the cancelled edit sends
  // nothing.
  expect(await service.paramsOf(SAVE)).toHaveLength(3);
});

test("a member who has left the page is told that their text wasn't saved, and gets it back on their return", async () => {
  let endNotices = () => {};
  const notice = new Promise((resolve) => {
    endNotices = EventHandler.addListener("POPUP_SHOW", resolve);
  });
  await service.fail(SAVE, { kind: "notDone" });
  answers = ["I like rain", "I like rain"];
  const editor = new AboutMeEditor(navigation);
  const edited = editor.edit(null, jest.fn());
  await waitForState(editor, ({ unsaved }) => unsaved !== null);
  // Covered only once the save is under way, so that its failure finds the member already gone
  // from the page.
  navigation.cover();
  const reason = { text: "Something went wrong" };
  expect(await notice).toMatchObject(reason);
  // Still a single dialog: the second one has to wait until the page is uncovered.
  expect(shown).toEqual([null]);
  navigation.uncover();
  await edited;
  expect(last).toMatchObject({ message: reason });
  expect(ownUserSlice.value?.profileDetails?.myInformation).toBe("I like rain");
  endNotices();
});

test("a text counts as saved if the server has it, even if its answer can't be read", async () => {
  await service.fail(SAVE, { kind: "errorPage" });
  answers = [" I like <3 & rain "];
  const onSaved = jest.fn();
  await new AboutMeEditor(navigation).edit("Old", onSaved);
  expect(onSaved).toHaveBeenCalledTimes(1);
  expect(ownUserSlice.value?.profileDetails?.myInformation).toContain("I like <3 & rain");
  await new AboutMeEditor(navigation).edit("Old", onSaved);
  // The second dialog opens with the text passed to edit, which shows that the written one is no
  // longer kept as unsent.
  expect(shown).toEqual(["Old", "Old"]);
});

test("a text from an ended session is offered to its member after the log-in, but not to another", async () => {
  answers = ["My secret"];
  await service.control("/session", { email: "member@demo.example", end: "all" });
  await new AboutMeEditor(navigation).edit(null, jest.fn());
  expect(shown).toEqual([null]);

  await Session.now();
  answers = [];
  // The friend comes first and must see null; the member comes after and gets the text back. It
  // therefore also has to outlast the other member's cancelled dialog.
  for (const scenario of ["friend", "member"]) {
    await service.signIn(scenario);
    await new AboutMeEditor(navigation).edit(null, jest.fn());
  }
  expect(shown).toEqual([null, null, "My secret"]);
});

test("a text that was saved isn't offered again, though the server ended the session meanwhile", async () => {
  answers = ["I like rain"];
  // Holding the answer back lets the session end after the service has the call but before the
  // editor hears of it.
  const answer = await service.hold(SAVE);
  const edited = new AboutMeEditor(navigation).edit(null, jest.fn());
  await answer.isKept();
  await Session.leave();
  await answer.release();
  await edited;
  await service.signIn();
  await new AboutMeEditor(navigation).edit("I like rain & wind", jest.fn());
  expect(shown).toEqual([null, "I like rain & wind"]);
});
