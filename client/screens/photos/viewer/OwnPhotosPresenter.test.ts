/*
 * Checks how changes to the member's own photos behave while requests are slow, refused or lost.
 * The tests drive the presenter without drawing anything and compare two views of the result: the
 * pages of the pager and the photos in the stored user. The test service can hold a call until it
 * is released or make it fail, which lets a test look at the state between a choice and its
 * answer. Listeners play the member, answering dialogs and collecting the messages that pop up.
 */
import { ownUserSlice } from "../../../api/store/slices";
import { serviceForTests } from "../../../api/TestService";
import { SocialProfileController } from "../../../controllers";
import { EventHandler } from "../../../core/EventHandler";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { type GenericDialogRequest, GenericDialogResponse } from "../../../model/dialogs";
import type { Photo } from "../../../model/photos";
import type { ToastPopup } from "../../../model/popups";
import { fakeNavigation } from "../../fakeNavigation";
import { OwnPhotosPresenter } from "./OwnPhotosPresenter";
import { photosOf } from "./viewerPages";

const service = serviceForTests();

let told: string[] = [];
/** What the member types next into the dialog for a description. */
let typed = "";
/**
 * What the last dialog had in its input field when it opened.
 */
let offered: unknown;
/**
 * Functions that remove the listeners. Without them, those of earlier tests would go on adding to
 * told and answering dialogs.
 */
let ends: (() => void)[] = [];

beforeAll(() => TranslationHelper.start());

beforeEach(async () => {
  told = [];
  ends = [
    EventHandler.addListener("POPUP_SHOW", (popup) => {
      told.push(String((popup as ToastPopup).text));
    }),
    EventHandler.addListener("DIALOG_SHOW", (dialog: GenericDialogRequest | null) => {
      // Reads typed at the moment the dialog opens, so a test has to set it before it calls
      // describe.
      offered = dialog?.input?.data;
      dialog?.callback?.(GenericDialogResponse.fromJson({ action: "ok", input: typed }));
    }),
  ];
  // The pages and stored both draw on this record, so it has to be there before a test opens the
  // viewer.
  await ownUserSlice.load();
});
afterEach(() => {
  for (const end of ends) {
    end();
  }
});

/**
 * The photos on the profile, which can differ from those in the viewer while a change is under
 * way.
 */
const stored = () => (ownUserSlice.last ? photosOf(ownUserSlice.last) : []);

/**
 * Opens the viewer as a page would. The tests need at least three photos in the loaded record, as
 * the cast below takes them for granted.
 */
function open() {
  const navigation = fakeNavigation();
  const page = new OwnPhotosPresenter({ navigation });
  // Calls start at once and makes goBack run the function it returned, so that closing the viewer
  // also ends the presenter's work.
  navigation.goBack.mockImplementation(page.start());
  // Reads the pager anew on each call; pages of other kinds give an empty list, which flatMap
  // drops.
  const shown = () =>
    page.pager.state.pages.flatMap((each) => (each.kind === "photo" ? each.photo : []));
  const [first, second, third] = shown() as [Photo, Photo, Photo];
  return { page, navigation, shown, first, second, third };
}

const ids = (photos: readonly Photo[]) => photos.map(({ photoId }) => photoId);

test("the photo that was chosen becomes the profile photo, wherever the member has gone since", async () => {
  const { page, navigation, first } = open();
  expect(first.type).not.toBe("PROFILE");
  // Choosing a profile photo moves it first and then sets it as avatar. Holding the move leaves
  // time to turn the page between the two calls.
  const move = await service.hold("photo.move");
  const choice = page.choose("AVATAR", first);
  await move.isKept();
  page.pager.turnTo(1);
  await move.release();
  await choice;
  // The second call must still name the first photo, although the pager now stands on the next
  // one.
  expect(await service.paramsOf("photo.setAsAvatar")).toEqual([{ photoid: Number(first.photoId) }]);
  expect(ownUserSlice.last?.avatar?.photoId).toBe(first.photoId);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

test("of two photos that were chosen in a row, the last becomes the profile photo", async () => {
  const { page, navigation, first, second } = open();
  const choice = await service.hold("photo.setAsAvatar");
  const choices = [page.choose("AVATAR", first)];
  await choice.isKept();
  choices.push(page.choose("AVATAR", second));
  // The first choice is still waiting for its answer and the second has been made, so the viewer
  // must stay open until both are done.
  expect(navigation.goBack).not.toHaveBeenCalled();
  await choice.release();
  await Promise.all(choices);
  expect(ownUserSlice.last?.avatar?.photoId).toBe(second.photoId);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

test.each([
  ["refused", { kind: "code", code: 851 }, "Something went wrong"],
  ["lost", { kind: "lost" }, "internet connection"],
] as const)(
  "a change that is %s is taken back, and the member is told",
  async (_how, failure, why) => {
    const { page, navigation, shown, first, second } = open();
    // Stands before the failures are set, so that this move can go through, and before the list
    // that the last check compares with.
    await SocialProfileController.movePhoto(Number(second.photoId), "PROFILE");
    const before = shown();
    for (const method of ["photo.move", "photo.setAsAvatar", "photo.delete"]) {
      await service.fail(method, failure);
    }
    const move = page.choose("PUBLIC", first);
    // Checked before the await: the new type shows at once, and the failed answer takes it back
    // later.
    expect(shown()[0]?.type).toBe("PUBLIC");
    await move;
    const removal = page.choose("DELETE", second);
    expect(ids(shown())).not.toContain(second.photoId);
    await removal;
    // The photo in second was read before the move and still has its old type, so the newer record
    // is looked up.
    await page.choose("AVATAR", before.find(({ photoId }) => photoId === second.photoId) as Photo);
    expect(shown()).toEqual(before);
    expect(told).toEqual([why, why, why].map((text) => expect.stringContaining(text)));
    expect(navigation.goBack).not.toHaveBeenCalled();
  },
);

// Deleting the first and second leaves only the third. When the first deletion then fails, the
// first and third must be there: bringing back the whole earlier list would wrongly revive the
// second too.
test("a deletion that fails late brings back that photo only", async () => {
  const { page, shown, first, second, third } = open();
  // Gets the real reject function as soon as the promise below is made, so the test can choose
  // when the deletion fails.
  let giveUp = (_error: Error) => {};
  // Holds for one call only; the second deletion runs the controller's own method.
  jest.spyOn(SocialProfileController, "deletePhoto").mockReturnValueOnce(
    new Promise((_resolve, reject) => {
      giveUp = reject;
    }),
  );
  const late = page.choose("DELETE", first);
  await page.choose("DELETE", second);
  expect(ids(shown())).toEqual([third.photoId]);
  giveUp(new Error("No answer"));
  await late;
  expect(ids(shown())).toEqual(ids([first, third]));
  expect(ids(stored())).toEqual(ids([first, third]));
});

test("the viewer closes with the last photo, which stays on the profile until it is really gone", async () => {
  const { page, navigation, first, second, third } = open();
  await page.choose("DELETE", first);
  await page.choose("DELETE", second);
  // Set after two deletions have succeeded, so it strikes the third.
  await service.fail("photo.delete", { kind: "lost" });
  const removal = page.choose("DELETE", third);
  // Checked before the removal is awaited: the viewer closes without waiting for the answer, and
  // the failure is told after that.
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  await removal;
  expect(ids(stored())).toEqual([third.photoId]);
  expect(told.at(-1)).toContain("internet connection");
});

test("a description that could not be sent is offered again", async () => {
  const { page, shown } = open();
  // Strikes the first attempt only. The second describe must open with the text that was lost, and
  // then it is saved.
  await service.fail("Photo.updatedescription", { kind: "lost" });
  typed = "In the mountains";
  await page.describe();
  expect(shown()[0]?.photoDescription).toBe("");
  await page.describe();
  expect(offered).toBe(typed);
  expect(shown()[0]?.photoDescription).toBe(typed);
  expect(stored()[0]?.photoDescription).toBe(typed);
});

test("the next photo can be described while the text of the first is on its way", async () => {
  const { page } = open();
  const answer = await service.hold("Photo.updatedescription");
  typed = "In the mountains";
  const first = page.describe();
  await answer.isKept();
  // Describe takes no photo and works on the current page, so this turn directs the second text to
  // the second photo.
  page.pager.turnTo(1);
  typed = "At the sea";
  const second = page.describe();
  await answer.release();
  await Promise.all([first, second]);
  const texts = stored().map(({ photoDescription }) => photoDescription);
  expect(texts.slice(0, 2)).toEqual(["In the mountains", "At the sea"]);
});

test("a change that the server has taken stays when its record can't be read again", async () => {
  const { page, shown, first } = open();
  // The deletion itself succeeds and only the reading of the user fails. The photo must not come
  // back because of that, nor after the later load that works.
  await service.fail("user.self", { kind: "lost" });
  await page.choose("DELETE", first);
  expect(ids(shown())).not.toContain(first.photoId);
  await ownUserSlice.load();
  expect(ids(shown())).not.toContain(first.photoId);
});
