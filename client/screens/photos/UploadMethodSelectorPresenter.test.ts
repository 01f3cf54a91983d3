/*
 * Drives the presenters of the upload page and the progress page together against the test
 * service, without drawing either. `open` joins them through fake navigation: navigating starts
 * the progress presenter, and going back ends the presenter concerned, which is when waiting
 * openers get their answer. Toasts and dialogs are gathered in `told` in the order they appear,
 * and `ends` holds the removers of the listeners; both are set anew before each test. What the
 * opener heard, what the member was told and what the service received are then compared with the
 * expectation.
 */
import { Session } from "../../api/Session";
import { serviceForTests } from "../../api/TestService";
import { UploadController } from "../../controllers";
import { EventHandler } from "../../core/EventHandler";
import { tellPages } from "../../core/notePress";
import type { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { type GenericDialogRequest, GenericDialogResponse } from "../../model/dialogs";
import { ErrorCode } from "../../model/ErrorCode";
import { NativeError } from "../../model/NativeError";
import type { ToastPopup } from "../../model/popups";
import { FacebookModule } from "../../platform/host";
import * as photoPicker from "../../platform/photoPicker";
import { fakeNavigation } from "../fakeNavigation";
import { UploadMethodSelectorPresenter } from "./UploadMethodSelectorPresenter";
import { UploadProgressPresenter } from "./UploadProgressPresenter";

const UPLOAD = "photo.upload";

type Given = Omit<PageProps<typeof Path.PATH_UPLOAD>, "navigation">;
type ProgressGiven = PageProps<typeof Path.PATH_UPLOAD_PROGRESS>;

const service = serviceForTests();

let told: string[] = [];
let ends: (() => void)[] = [];

beforeAll(() => TranslationHelper.start());

beforeEach(async () => {
  told = [];
  jest.spyOn(UploadController, "requestPermissionsLibrary").mockResolvedValue(true);
  jest.spyOn(UploadController, "requestPermissionsCamera").mockResolvedValue(true);
  const picture = await service.newPicture();
  jest.spyOn(photoPicker, "choosePhoto").mockResolvedValue(picture);
  jest.spyOn(photoPicker, "takePhoto").mockResolvedValue(picture);
  ends = [
    EventHandler.addListener("POPUP_SHOW", (popup) => {
      told.push(String((popup as ToastPopup).text));
    }),
    EventHandler.addListener("DIALOG_SHOW", (dialog: GenericDialogRequest | null) => {
      told.push(String(dialog?.title?.text));
      dialog?.callback?.(new GenericDialogResponse());
    }),
  ];
});
afterEach(() => {
  for (const end of ends) {
    end();
  }
});

/**
 * Opens the page, with somebody who waits for the result, and the progress page above it when that
 * is asked for.
 */
function open(given: Given = {}) {
  const navigation = fakeNavigation();
  const answers: boolean[] = [];
  // A test can override `uploadInBackground` through the spread, but not the navigation, which
  // comes last. The presenter's own default is true, so without the false here the progress page
  // would not open.
  const page = new UploadMethodSelectorPresenter({
    uploadInBackground: false,
    ...given,
    navigation,
  });
  page.addOpener((hasAdded) => answers.push(hasAdded));
  const leave = page.start();
  navigation.goBack.mockImplementation(leave);
  const progress = fakeNavigation();
  navigation.navigate.mockImplementation((_path: string, params?: object) => {
    const above = new UploadProgressPresenter({
      ...(params as ProgressGiven),
      navigation: progress,
    });
    // `start` has already called `uploadCallback` by now, but the result arrives through a
    // promise, so `goBack` has its implementation before the progress page finishes.
    progress.goBack.mockImplementation(above.start());
  });
  return { page, answers, leave, navigation, progress };
}

test.each([
  ["stored", undefined, true, []],
  ["had already", 850, false, ["You already have this photo"]],
  ["blocked", 851, false, [expect.stringMatching("photo guidelines")]],
  ["there already", 852, false, ["This is already one of your profile photos."]],
  ["cut off", "lost", false, [expect.stringMatching("internet connection")]],
] as const)(
  "a photo that is %s is answered once, after the upload",
  async (_what, problem, hasAdded, why) => {
    if (problem) {
      await service.fail(
        UPLOAD,
        problem === "lost" ? { kind: "lost" } : { kind: "code", code: problem },
      );
    }
    const { page, answers, progress } = open();
    // The second press comes before the first has opened anything.
    page.onSelect("CAMERA");
    await page.onSelect("LIBRARY");
    expect(answers).toEqual([hasAdded]);
    expect(told).toEqual(why);
    // `alsoClosing` first closes the progress page and then calls the upload page's `finish`, so
    // one upload means one step back here.
    expect(progress.goBack).toHaveBeenCalledTimes(1);
    expect(await service.paramsOf(UPLOAD)).toMatchObject([
      { type: "PROFILE", source: "CAMERA", setavatar: 1 },
    ]);
  },
);

test("members who have gone on hear by a toast that they had uploaded the photo already", async () => {
  let pages = ["profile", "upload"];
  tellPages(() => pages);
  await service.fail(UPLOAD, { kind: "code", code: 850 });
  const { page, navigation } = open({ uploadInBackground: true });
  navigation.goBack.mockImplementation(() => {
    pages = ["profile"];
  });
  // Settles on a toast or a dialog, whichever comes first: a refusal shown as a dialog then fails
  // the comparison instead of leaving the test waiting.
  const hears = new Promise((resolve) => {
    ends.push(EventHandler.addListener("POPUP_SHOW", resolve));
    ends.push(EventHandler.addListener("DIALOG_SHOW", resolve));
  });
  await page.onSelect("LIBRARY");
  pages = ["profile", "conversation"];
  await hears;
  expect(told).toEqual(["You’ve already uploaded this photo."]);
  tellPages(() => []);
});

test("the opener hears once that no photo was added", async () => {
  jest.spyOn(photoPicker, "choosePhoto").mockResolvedValue(null);
  const { page, answers, leave, navigation } = open();
  await page.onSelect("LIBRARY");
  expect(navigation.goBack).not.toHaveBeenCalled();
  leave();
  leave();
  // `tellOpeners` awaits even a plain boolean, so the opener is called slightly after `leave`
  // returns. The set is emptied before that wait, so a second run would find nobody to tell.
  await Promise.resolve();
  expect(answers).toEqual([false]);
});

test("a photo is stored, and its opener told, even if the pages were closed meanwhile", async () => {
  const answer = await service.hold(UPLOAD);
  const { page, answers, leave } = open();
  const upload = page.onSelect("LIBRARY");
  await answer.isKept();
  leave();
  // By now `waitFor` has put the upload's promise in `hasAdded`, so the closing page waits for it
  // instead of answering false.
  expect(answers).toEqual([]);
  await answer.release();
  await upload;
  expect(answers).toEqual([true]);
});

test("a photo chosen after the member has left is not sent", async () => {
  let choose = (_path: string) => {};
  jest.spyOn(photoPicker, "choosePhoto").mockReturnValue(
    new Promise((resolve) => {
      choose = resolve;
    }),
  );
  const { page, answers, leave } = open();
  page.onSelect("LIBRARY");
  // Lets the pending promises run first, so that the picker has been opened when the member
  // leaves.
  await new Promise((resolve) => setTimeout(resolve));
  leave();
  choose(await service.newPicture());
  await new Promise((resolve) => setTimeout(resolve));
  expect(answers).toEqual([false]);
  expect(await service.paramsOf(UPLOAD)).toEqual([]);
});

test.each([
  ["LIBRARY", 1, []],
  ["CAMERA", 0, ["The photo is being uploaded"]],
] as const)(
  "an upload from the %s goes on in the background, and tells if it fails",
  async (source, setavatar, notice) => {
    await service.fail(UPLOAD, { kind: "code", code: 851 });
    const { page, answers } = open({ uploadInBackground: true });
    await page.onSelect(source);
    expect(answers).toEqual([true]);
    // Waits for one message beyond the notice. For the library that is the first message; for the
    // camera it is the second, which may already have come while the page stayed open after its
    // toast.
    while (told.length === notice.length) {
      await new Promise((resolve) => setTimeout(resolve));
    }
    expect(told).toEqual([...notice, expect.stringMatching("photo guidelines")]);
    expect(await service.paramsOf(UPLOAD)).toMatchObject([{ source, setavatar }]);
  },
);

test("a photo for the registration is handed on, and not uploaded", async () => {
  // Without a session the page would close in `onStart`; the `justGiveMeThePhotos` given below
  // exempts it.
  await Session.end();
  const take = jest.fn();
  const { page, answers } = open({ justGiveMeThePhotos: take, photoType: "PROFILE" });
  await page.onSelect("LIBRARY");
  // The outer list holds the calls, the next one the arguments and the innermost the photos: one
  // call, with one list of one photo.
  expect(take.mock.calls).toEqual([
    [[expect.objectContaining({ type: "PROFILE", source: "LIBRARY" })]],
  ]);
  expect(answers).toEqual([false]);
  expect(await service.paramsOf(UPLOAD)).toEqual([]);
});

test.each([
  [["user_photos"], "vandu://upload/service/selector", []],
  [[], undefined, ["We need your permission to show your photos."]],
])(
  "Facebook's photos are opened when the member has allowed %j",
  async (permissions, place, why) => {
    jest.spyOn(FacebookModule, "logOut").mockResolvedValue(undefined);
    jest.spyOn(FacebookModule, "logInWithPermissions").mockResolvedValue({ isCancelled: false });
    jest
      .spyOn(FacebookModule, "getCurrentAccessToken")
      .mockResolvedValue({ accessToken: "ada", permissions });
    const { page, navigation } = open();
    // Replaces the implementation from `open`, which would start a progress page whatever the
    // path.
    navigation.navigate.mockImplementation();
    await page.onSelect("FACEBOOK");
    // Without the permission `navigate` isn't called, so `lastCall` is undefined and the whole
    // chain gives undefined, which is the place expected in the second row.
    expect(navigation.navigate.mock.lastCall?.[0].split("?")[0]).toBe(place);
    expect(told).toEqual(why);
  },
);

test("the next member doesn't hear why a photo of the last one was refused", async () => {
  jest.spyOn(UploadController, "uploadPhotos").mockImplementation(async () => {
    // The member changes while the upload is under way, so the refusal concerns somebody who is no
    // longer signed in.
    await service.signIn("vip");
    throw new NativeError(ErrorCode.ERROR_UPLOAD_PHOTOBLOCKED, "");
  });
  await open().page.onSelect("LIBRARY");
  expect(told).toEqual([]);
});

test("a link to the progress page doesn't lock members in", () => {
  const navigation = fakeNavigation();
  const listen = jest.spyOn(EventHandler, "addBackAndroidListener");
  new UploadProgressPresenter({ navigation }).start();
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  expect(listen).not.toHaveBeenCalled();
});
