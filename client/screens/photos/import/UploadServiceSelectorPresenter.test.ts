/*
 * Runs the photo choice against the test service: what is selected, how each way of importing
 * treats it, and what happens on failures and bad parameters. open() starts a presenter and waits
 * for its first page. Failing or held answers must be set up before the request goes out, and
 * paramsOf() then gives what was sent. Tests that use open() end the presenter with leave().
 */
import { serviceForTests } from "../../../api/TestService";
import { EventHandler } from "../../../core/EventHandler";
import { Path } from "../../../core/Path";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { ToastPopup } from "../../../model/popups";
import { ApplicationConstants, BuildSettings } from "../../../platform/constants";
import { fakeNavigation } from "../../fakeNavigation";
import { waitForState } from "../../waitForState";
import { UploadMethodSelectorPresenter } from "../UploadMethodSelectorPresenter";
import { UploadServiceLoginPresenter } from "./UploadServiceLoginPresenter";
import {
  type SelectorProps,
  UploadServiceSelectorPresenter,
} from "./UploadServiceSelectorPresenter";

const METHOD = "user.importPhotos";
/**
 * The number of photos expected on the first page.
 */
const PAGE_SIZE = 20;

const service = serviceForTests();
let instagramUrl: string;

beforeAll(async () => {
  instagramUrl = `${new URL(ApplicationConstants.apiUrl).origin}/instagram`;
  await TranslationHelper.start();
});
// One test changes this address midway. Setting it before each test keeps a failure there from
// spoiling the next ones.
beforeEach(() => Object.assign(BuildSettings, { instagramUrl }));

/**
 * Gives the text of the next popup, or null if that is no toast. Call it before the step that
 * shows the popup, as it doesn't hear earlier ones.
 */
const nextToast = () =>
  new Promise<string | null>((resolve) => {
    const end = EventHandler.addListener("POPUP_SHOW", (popup) => {
      end();
      resolve(popup instanceof ToastPopup ? popup.text : null);
    });
  });

/**
 * `given` is spread last, so a test can replace any default, the navigation included.
 */
async function open(given: Partial<SelectorProps> = {}) {
  const navigation = fakeNavigation();
  const onFinished = jest.fn();
  const selector = new UploadServiceSelectorPresenter({
    navigation,
    importer: "INSTAGRAM",
    photoType: "PROFILE",
    accessToken: "instagram-ada",
    onFinished,
    ...given,
  });
  const leave = selector.start();
  // The selection is computed from the loaded rows, so it would be empty before this.
  await waitForState(selector.album, ({ isLoaded }) => isLoaded);
  return { navigation, onFinished, selector, leave };
}

test("the first photo is chosen, two presses import it once, and a late refusal is reported", async () => {
  const { navigation, onFinished, selector, leave } = await open();
  const [first] = selector.album.state.rows;
  // PROFILE starts with nothing selected, and the first row is then added as the one exception.
  expect(selector.selected).toEqual([first]);

  // A background import finishes the page at once, so onFinished hears true although this refusal
  // follows.
  await service.fail(METHOD, { kind: "code", code: 851 });
  const started = nextToast();
  selector.onPressImportPhotos();
  expect(await started).toBe("Importing your Instagram photos...");
  expect(onFinished.mock.calls).toEqual([[true]]);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  const refused = nextToast();
  // isImporting is still set, so this press does nothing: there is one request and one call of
  // onFinished in the end.
  selector.onPressImportPhotos();
  // The page ends before the refusal is awaited, so the toast must not depend on it.
  leave();
  expect(await refused).toMatch("photo guidelines");
  // `immediate` is 0 for an import in the background and 1 for one by one, as a later test shows.
  expect(await service.paramsOf(METHOD)).toMatchObject([
    { type: "PROFILE", setFirstAsAvatar: 1, immediate: 0, photos: [{ fullUrl: first?.fullUrl }] },
  ]);
  expect(onFinished).toHaveBeenCalledTimes(1);
});

test('"select all" holds for the photos of further pages, too', async () => {
  // PUBLIC starts with everything selected and no exceptions.
  const { selector, leave } = await open({ photoType: "PUBLIC" });
  const [first, second] = selector.album.state.rows;
  if (!first || !second) {
    throw new Error("No photos");
  }
  expect(selector.selected).toHaveLength(PAGE_SIZE);
  // While all are selected, a toggle adds an exception: this photo is now left out.
  selector.onToggleSelection(first);

  // The next page can't load from this address. The right one must be back before retryMore.
  Object.assign(BuildSettings, { instagramUrl: "http://127.0.0.1:1" });
  await selector.album.more();
  expect(selector.album.state.hasMoreFailed).toBe(true);
  Object.assign(BuildSettings, { instagramUrl });
  await selector.album.retryMore();
  const { length } = selector.album.state.rows;
  expect(length).toBeGreaterThan(PAGE_SIZE);
  // The new rows count as selected without a press, while the exception from the first page still
  // holds.
  expect(selector.selected).toHaveLength(length - 1);

  // Also drops the exceptions, so that the next toggle makes `second` the only selected photo.
  selector.onToggleAll(false);
  selector.onToggleSelection(second);
  expect(selector.selected).toEqual([second]);
  selector.onToggleAll(true);
  expect(selector.selected).toHaveLength(length);
  leave();
});

test("photos are imported one by one, even if the connection is lost in between", async () => {
  const { navigation, onFinished, selector, leave } = await open({ uploadInBackground: false });
  // Rows 1 and 2 join row 0, which is selected to begin with: three photos in all.
  for (const photo of selector.album.state.rows.slice(1, 3)) {
    selector.onToggleSelection(photo);
  }
  selector.onPressImportPhotos();
  // Dropped because of isImporting, or the progress page would open twice.
  selector.onPressImportPhotos();
  expect(navigation.navigate).toHaveBeenCalledTimes(1);
  const [path, params] = navigation.navigate.mock.lastCall ?? [];
  expect(path).toBe(Path.PATH_UPLOAD_PROGRESS);

  // Three photos and the lost requests make four requests in all. setFirstAsAvatar stays 1 until
  // one has got through, and only then turns 0, so a lost first photo doesn't cost the member the
  // avatar.
  await service.fail(METHOD, { kind: "lost" }, 2);
  const told = nextToast();
  const work = params?.uploadCallback as () => Promise<boolean>;
  expect(await work()).toBe(true);
  expect(await told).toMatch(/internet/i);
  expect(await service.paramsOf(METHOD)).toMatchObject([
    { setFirstAsAvatar: 1, immediate: 1 },
    { setFirstAsAvatar: 1, immediate: 1 },
    { setFirstAsAvatar: 1, immediate: 1 },
    { setFirstAsAvatar: 0, immediate: 1 },
  ]);
  // The end of the work isn't the end of the page: the opener hears of it only through the
  // onFinished handed to the progress page.
  expect(onFinished).not.toHaveBeenCalled();
  const finish = params?.onFinished as (hasAdded: boolean) => void;
  finish(true);
  expect(onFinished.mock.calls).toEqual([[true]]);
  leave();
});

test("an import goes on when a link closes its pages, and the opener hears the result", async () => {
  // Chains the real presenters of method choice, log-in and photos: each gets the parameters that
  // the one before passed to navigate.
  const below = fakeNavigation();
  const start = new UploadMethodSelectorPresenter({ navigation: below, uploadInBackground: false });
  const hasAdded = new Promise((resolve) => start.addOpener(resolve));
  const leaveStart = start.start();
  await start.onSelect("INSTAGRAM");

  const navigation = fakeNavigation();
  const login = new UploadServiceLoginPresenter({
    ...below.navigate.mock.lastCall?.[1],
    navigation,
  });
  const address = `${BuildSettings.webOrigin}/external/app/instagram#access_token=instagram-ada`;
  login.onWebLoginNavigationStateChange(address);
  // These parameters replace the defaults of open(), so the token and onFinished come from the
  // log-in.
  const { selector, leave, ...above } = await open(navigation.navigate.mock.lastCall?.[1]);
  selector.onPressImportPhotos();
  // Holds the answer back, so that the pages can end while the request is under way.
  const answer = await service.hold(METHOD);
  const work = above.navigation.navigate.mock.lastCall?.[1]?.uploadCallback as () => unknown;
  // Not awaited, since the answer is released only further down.
  work();
  await answer.isKept();
  leave();
  leaveStart();
  await answer.release();
  // The progress page's onFinished is never called here. The result has to come from the work
  // itself, whose promise uploadCallback gives to onStoring.
  expect(await hasAdded).toBe(true);
});

test("chosen photos can be handed on without an import", async () => {
  const justGiveMeThePhotos = jest.fn();
  // This callback is looked at before uploadInBackground, so no request is sent, yet the page
  // finishes with true.
  const { onFinished, selector, leave } = await open({ justGiveMeThePhotos });
  const { selected } = selector;
  selector.onPressImportPhotos();
  expect(justGiveMeThePhotos.mock.calls).toEqual([[selected]]);
  expect(onFinished.mock.calls).toEqual([[true]]);
  expect(await service.calls()).not.toContain(METHOD);
  leave();
});

// Each row breaks one of the conditions that onStart checks.
test.each<[what: string, given: Partial<SelectorProps>]>([
  ["a link with a stranger's token", { onFinished: undefined }],
  ["a page that has lost its token with a reload", { accessToken: undefined }],
  ["an unknown service", { importer: "x" }],
])("%s shows no photos", (_what, given) => {
  // open() is of no use here: it waits for an album that is never started.
  const navigation = fakeNavigation();
  const props = { importer: "INSTAGRAM", photoType: "PROFILE", accessToken: "instagram-ada" };
  const onFinished = jest.fn();
  const selector = new UploadServiceSelectorPresenter({
    ...props,
    navigation,
    onFinished,
    ...given,
  });
  selector.start();
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  // Shows that onStart returns after going back, before it listens to the navigation.
  expect(navigation.addListener).not.toHaveBeenCalled();
});
