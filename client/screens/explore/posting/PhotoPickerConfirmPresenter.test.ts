/*
 * Tests the posting of a photo from the press of the button to the last visible step, with a test
 * service in place of the server. Toasts, page changes and the opening of Instagram are all
 * written to `seen`, so one list proves both what happened and in which order. What reached the
 * server is read from the recorded parameters of each method. Many tests hold an answer back,
 * change something in the meantime, and then release it.
 */
import { serviceForTests } from "../../../api/TestService";
import { UserModule } from "../../../api/UserModule";
import { ExploreController } from "../../../controllers";
import { EventHandler } from "../../../core/EventHandler";
import { Path } from "../../../core/Path";
import { Permissions } from "../../../core/Permissions";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import type { ChosenPhoto, Photo } from "../../../model/photos";
import type { ToastPopup } from "../../../model/popups";
import { PickMeBuyAttempt } from "../../../model/products";
import * as clipboard from "../../../platform/clipboard";
import * as instagramApp from "../../../platform/instagramApp";
import { TestMember } from "../../../rules/TestMember";
import { fakeNavigation } from "../../fakeNavigation";
import { waitForState } from "../../waitForState";
import { PhotoPickerConfirmPresenter } from "./PhotoPickerConfirmPresenter";

const UPLOAD = "photo.upload";
const DESCRIBE = "Photo.updatedescription";
const BUY = "game.pickMe";
const ADDED = "Your photo was successfully added to Explore";

const service = serviceForTests();

/** What the member sees happen, in order. */
let seen: string[];
/**
 * Stands for the person at the device; a test can set the answers that they give to dialogs.
 */
let member: TestMember;
let stopListening: () => void;

beforeAll(() => TranslationHelper.start());
beforeEach(() => {
  seen = [];
  member = new TestMember();
  // Each popup is recorded by its text, which is why the translations have to be loaded before the
  // tests.
  stopListening = EventHandler.addListener("POPUP_SHOW", (popup) => {
    seen.push(String((popup as ToastPopup).text));
  });
  // Denied for good, so the suggested hashtags have to come without the permission.
  jest.spyOn(Permissions, "check").mockResolvedValue(Permissions.STATUS_PERMANENTLY_DENIED);
  jest.spyOn(instagramApp, "hasInstagram").mockResolvedValue(true);
  // The added "#" marks a path that went through the cutting, so a test can tell it from the
  // original picture.
  jest.spyOn(instagramApp, "squareForInstagram").mockImplementation(async (path) => `${path}#`);
  jest.spyOn(instagramApp, "openInstagram").mockImplementation(async () => {
    seen.push("Instagram");
  });
  jest.spyOn(clipboard, "copyText").mockResolvedValue();
});
afterEach(() => {
  stopListening();
  member.leave();
});

/**
 * Makes a new picture for each call, so that two photos in one test are different ones.
 */
const fromCamera = async (): Promise<ChosenPhoto> => ({
  path: await service.newPicture(),
  type: "PUBLIC",
  source: "CAMERA",
});

/**
 * Opens the form as a page would: `start` sets off the search for Instagram's app, and the
 * function that it returns ends the form again. The last argument of the presenter is true, so
 * that Instagram can be offered.
 */
function open(photo: ChosenPhoto | Photo) {
  const navigation = fakeNavigation();
  navigation.navigate.mockImplementation((target: string) => {
    seen.push(target);
  });
  const form = new PhotoPickerConfirmPresenter(navigation, photo, true);
  return { form, navigation, leave: form.start() };
}

/**
 * The captions sent to the server, in the order of the requests. An empty list means that none was
 * sent.
 */
const captions = async () =>
  (await service.paramsOf(DESCRIBE)).map(({ description }) => description);

test("a photo is posted once, however often the member presses", async () => {
  const answer = await service.hold(UPLOAD);
  const { form } = open(await fromCamera());
  form.onDescriptionTextareaChange("Rome");
  // The second press comes while the first is still waiting for the upload.
  const presses = [form.onConfirmButtonClick(), form.onConfirmButtonClick()];
  await answer.isKept();
  expect([form.state.isPosting, seen]).toEqual([true, []]);
  await answer.release();
  await Promise.all(presses);
  // This press comes after the posting has finished, when `isPosting` is false again. The form has
  // to remember by itself that the photo is posted.
  await form.onConfirmButtonClick();
  expect(seen).toEqual([ADDED, Path.PATH_GAME]);
  expect(await service.paramsOf(UPLOAD)).toMatchObject([{ type: "PUBLIC", source: "CAMERA" }]);
  expect(await captions()).toEqual(["Rome"]);
});

test("a sign-out during the upload ends the posting, without a caption or a word to the next member", async () => {
  const answer = await service.hold(UPLOAD);
  const { form } = open(await fromCamera());
  form.onDescriptionTextareaChange("Rome");
  const press = form.onConfirmButtonClick();
  await answer.isKept();
  // Another member signs in while the upload is held, so the rest of the posting would run in
  // their name.
  await service.signIn("premium");
  await answer.release();
  await press;
  expect([seen, await captions()]).toEqual([[], []]);
});

// The last column counts the uploads after both presses. A failed upload is sent again, which
// makes 2; if just the caption failed, the photo is already there and 1 is enough.
test.each([
  ["the photo is lost on its way", UPLOAD, { kind: "lost" }, 2],
  ["only the answer is lost", UPLOAD, { kind: "drop" }, 2],
  ["only a broken answer comes", UPLOAD, { kind: "brokenJson" }, 2],
  ["the server refuses the photo", UPLOAD, { kind: "code", code: 851 }, 2],
  ["only the caption is lost", DESCRIBE, { kind: "lost" }, 1],
] as const)(
  "when %s, photo and text stay, nothing is sold, and the next press goes on",
  async (_what, method, failure, uploads) => {
    await service.fail(method, failure);
    // The server can't be asked either whether it has the photo.
    await service.fail("user.self", { kind: "lost" });
    const { form } = open(await fromCamera());
    form.onDescriptionTextareaChange("Rome");
    form.onFirstInExploreChange(true);
    await form.onConfirmButtonClick();
    // Exactly one message, and not the one about success.
    expect(seen).toEqual([expect.not.stringMatching(ADDED)]);
    expect(form.state).toMatchObject({ description: "Rome", isPosting: false });
    // The first place was switched on for this press, but buying comes after storing, and storing
    // has failed.
    expect(await service.paramsOf(BUY)).toEqual([]);

    form.onFirstInExploreChange(false);
    await form.onConfirmButtonClick();
    // The first entry is the message of the failed press.
    expect(seen.slice(1)).toEqual([ADDED, Path.PATH_GAME]);
    expect(await service.paramsOf(UPLOAD)).toHaveLength(uploads);
    // The last one counts, because the failed attempt can have left a request of its own.
    expect((await captions()).at(-1)).toBe("Rome");
    // The photo that the member had before keeps its own caption.
    const { photos } = (await UserModule.getSelf(true)) ?? {};
    const hasCaption = photos?.photosPublic?.map((photo) => photo.photoDescription === "Rome");
    // The old photo comes first, then the new one. There are two entries even in the rows with two
    // uploads, so the repeated upload adds no second copy.
    expect(hasCaption).toEqual([false, true]);
  },
);

test("changes that the member makes during the upload still count", async () => {
  const answer = await service.hold(UPLOAD);
  const { form } = open(await fromCamera());
  form.onDescriptionTextareaChange("Roma");
  form.onFirstInExploreChange(true);
  const press = form.onConfirmButtonClick();
  await answer.isKept();
  // The form passes a function for the caption instead of a text, so it is read after the upload:
  // "Roma" is never sent.
  form.onDescriptionTextareaChange("Rome");
  // The choice to buy is read from the state after storing, so switching it off here still
  // prevents the purchase.
  form.onFirstInExploreChange(false);
  await answer.release();
  await press;
  expect(await captions()).toEqual(["Rome"]);
  expect(await service.paramsOf(BUY)).toEqual([]);
});

test("words that are added while the caption is being stored are stored, too", async () => {
  const answer = await service.hold(DESCRIBE);
  const { form } = open(await fromCamera());
  form.onDescriptionTextareaChange("Ro");
  const press = form.onConfirmButtonClick();
  await answer.isKept();
  // "Ro" is already on its way here, so the new text needs a second request.
  form.onDescriptionTextareaChange("Rome");
  await answer.release();
  await press;
  expect(await captions()).toEqual(["Ro", "Rome"]);
});

test("a photo gets its own caption when the answers to two photos in a row were lost", async () => {
  await service.fail(UPLOAD, { kind: "drop" });
  const first = open(await fromCamera());
  await first.form.onConfirmButtonClick();
  first.leave();
  // Both photos reach the server, but neither answer comes back. The second form must not take the
  // first photo for its own.
  await service.fail(UPLOAD, { kind: "drop" });
  const { form } = open(await fromCamera());
  form.onDescriptionTextareaChange("Rome");
  await form.onConfirmButtonClick();
  // The press before ended with the lost answer; this one finishes the post and sets the caption.
  await form.onConfirmButtonClick();
  const { photos } = (await UserModule.getSelf(true)) ?? {};
  // The photo from before, the one of the first form, and the one of the second.
  expect(photos?.photosPublic?.map((photo) => photo.photoDescription === "Rome")).toEqual([
    false,
    false,
    true,
  ]);
});

test("a member who leaves during the upload is told when the photo is posted, and nothing is bought or opened", async () => {
  const answer = await service.hold(UPLOAD);
  const { form, navigation } = open(await fromCamera());
  form.onFirstInExploreChange(true);
  form.onBoostInstagramChange(true);
  const press = form.onConfirmButtonClick();
  await answer.isKept();
  // The page loses the focus during the upload. The form checks this before it buys, and again
  // before it goes on to the next page.
  navigation.cover();
  await answer.release();
  await press;
  expect(seen).toEqual([ADDED]);
  // `popToTop` isn't written to `seen`, so it is checked separately.
  expect(navigation.popToTop).toHaveBeenCalledTimes(1);
  expect(await service.paramsOf(BUY)).toEqual([]);
});

test("a member who leaves while the first place is refused is still told that the photo is posted", async () => {
  const { form, navigation } = open(await fromCamera());
  form.onFirstInExploreChange(true);
  // The page is still in front when the purchase begins and is covered when it ends, so the first
  // focus check passes and the second doesn't. A new attempt doesn't count as a success, and the
  // toast therefore appears.
  jest.spyOn(ExploreController, "addFirstInExplore").mockImplementationOnce(async () => {
    navigation.cover();
    return new PickMeBuyAttempt();
  });
  await form.onConfirmButtonClick();
  expect(seen).toEqual([ADDED]);
});

test("the first place is bought once the photo is there, without a second question", async () => {
  const { form } = open(await fromCamera());
  form.onFirstInExploreChange(true);
  member.answers = ["ok"];
  await form.onConfirmButtonClick();
  expect(await service.paramsOf(BUY)).toMatchObject([{ confirm: 1 }]);
  // No toast about the added photo: the form shows it just when the first place wasn't bought.
  expect(seen).toEqual([Path.PATH_GAME]);
});

test("Instagram gets the photo last, with the chosen hashtags and those of the member", async () => {
  const photo = await fromCamera();
  const { form } = open(photo);
  await waitForState(form, ({ instagramAvailable }) => instagramAvailable);
  // Hashtags aren't requested before the member switches Instagram on.
  expect(await service.paramsOf("Instagram.getTags")).toEqual([]);
  form.onBoostInstagramChange(true);
  // More than one is needed, so that choosing the first leaves another one out.
  await waitForState(form, ({ tags }) => tags.length > 1);
  const [first] = form.state.tags;
  form.onBoostInstagramTagsSelectedChange(first ? [first] : []);
  form.onAddTag("sun");
  // The tag is already selected, so the second call adds nothing.
  form.onAddTag("sun");
  form.onDescriptionTextareaChange("nice day");
  await form.onConfirmButtonClick();
  expect(seen).toEqual([ADDED, Path.PATH_GAME, "Instagram"]);
  expect(await captions()).toEqual([`nice day #${first?.tag} #sun`]);
  // The clipboard text ends with the app's own hashtag, which the caption on the server doesn't
  // have.
  expect(clipboard.copyText).toHaveBeenCalledWith(`nice day #${first?.tag} #sun #vandu`);
  expect(instagramApp.openInstagram).toHaveBeenCalledWith(`${photo.path}#`);
});

test("a photo that is already on the member's profile isn't uploaded again, and keeps its caption", async () => {
  // A `Photo` from the profile instead of a picture from the camera, which makes the form start
  // with its caption.
  const own = (await UserModule.getSelf())?.photos?.photosPublic?.[0];
  if (!own) {
    throw new Error("The member has no photo");
  }
  own.photoDescription = "Rome";
  const { form } = open(own);
  expect(form.state.description).toBe("Rome");
  await form.onConfirmButtonClick();
  expect(seen).toEqual([ADDED, Path.PATH_GAME]);
  // Neither request is made: the photo is there, and its caption hasn't changed.
  expect([await service.paramsOf(UPLOAD), await captions()]).toEqual([[], []]);
});
