/*
 * Runs the presenters of the signup pages against the test service and checks their state, the
 * pages they open and what the service has received. Two listeners act for the member: one notes
 * the text of a dialog and answers it, the other confirms a picker with `nextChoice`. The helpers
 * that open a step put its end function into `ends`, so `ends.pop()?.()` leaves the page that was
 * opened last. Many tests hold back an answer of the service, do something in the meantime, and
 * then release it; there the order of the lines is what is tested.
 */
import { AuthApiModule } from "../../../api/AuthApiModule";
import { ReduxStore } from "../../../api/store/ReduxStore";
import { serviceForTests } from "../../../api/TestService";
import { UserModule } from "../../../api/UserModule";
import { FacebookController } from "../../../controllers/FacebookController";
import { LoginController } from "../../../controllers/LoginController";
import { SignupController } from "../../../controllers/SignupController";
import { type BirthDay, birthDayOf, dateOf, readServersBirthDay } from "../../../core/birthDay";
import { EventHandler } from "../../../core/EventHandler";
import type { Navigation } from "../../../core/Navigation";
import { Path } from "../../../core/Path";
import type { ParamsFor } from "../../../core/pageParams";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { Utils } from "../../../core/Utils";
import { type GenericDialogRequest, GenericDialogResponse } from "../../../model/dialogs";
import type { DialogAction } from "../../../model/pickers";
import { Location } from "../../../model/profiles";
import { RegistrationCompleteProfile } from "../../../model/registrations";
import { FbUser, LoginOrRegisterByFacebookResponse, LoginSuccess } from "../../../model/signIns";
import * as storing from "../../common/storePhotos";
import { fakeNavigation } from "../../fakeNavigation";
import { waitForState } from "../../waitForState";
import { FacebookLoginRegistrationPresenter } from "./FacebookLoginRegistrationPresenter";
import { FacebookRegistrationCompletePresenter } from "./FacebookRegistrationCompletePresenter";
import { loadPhoneNumbers } from "./phoneNumbers";
import type { SignupFormPresenter } from "./SignupFormPresenter";
import { SignupOrnuStepPresenter } from "./SignupOrnuStepPresenter";
import { SignupProfileStepOnePresenter } from "./SignupProfileStepOnePresenter";
import { SignupProfileStepTwoPresenter } from "./SignupProfileStepTwoPresenter";
import { SignupVerificationPhoneNumberPresenter } from "./SignupVerificationPhoneNumberPresenter";

// Jest moves this call above the imports, so the presenters already get the replaced module when
// they load.
jest.mock("../../../platform/keyboard", () => ({ dismissKeyboard: () => {} }));

const service = serviceForTests(null);

type PhoneCheck = ParamsFor<typeof Path.PATH_SIGNUP_VERIFICATION_PHONE_NUMBER>;
type StepTwo = ParamsFor<typeof Path.PATH_SIGNUP_PROFILE_STEP_TWO>;

const AMSTERDAM = Object.assign(new Location(), {
  locationId: 1,
  name: "Amsterdam",
  country: "Netherlands",
});
/**
 * The month counts from 1 here, while `Date.UTC` counts January as 0. The last day of a month also
 * shows a shift by one day as a wrong month.
 */
const BORN: BirthDay = { year: 1995, month: 1, day: 31 };

let dialogs: string[] = [];
/**
 * What a picker answers: 0 or 1 for a list of options, seconds since 1970 for a date. It isn't set
 * back between tests, so set it wherever the value matters.
 */
let nextChoice = 0;
let ends: (() => void)[] = [];

beforeAll(() => TranslationHelper.start());
beforeEach(() => {
  dialogs = [];
  // Both listeners answer at once. A presenter that awaits a dialog or a picker would otherwise
  // wait until the test times out.
  ends = [
    EventHandler.addListener("DIALOG_SHOW", (dialog: GenericDialogRequest | null) => {
      dialogs.push(String(dialog?.message?.text));
      dialog?.callback?.(new GenericDialogResponse());
    }),
    EventHandler.addListener("LAUNCH_PICKER", (launch) => {
      launch?.resolve({ action: "POSITIVE" satisfies DialogAction, value: nextChoice });
    }),
  ];
});
afterEach(() => {
  for (const end of ends) {
    end();
  }
});

function openStepOne() {
  const navigation = fakeNavigation();
  const page = new SignupProfileStepOnePresenter(navigation, {
    email: "new@test.example",
    password: "Chosen before",
  });
  ends.push(page.start());
  return { navigation, page };
}

/**
 * Opens the second step with all answers of the first one given. `proof` is how the member will
 * sign in later, by default an Apple account; pass a password instead to register with that.
 */
function openStepTwo(
  email = "new@test.example",
  draft: StepTwo["draft"] = null,
  proof: Partial<StepTwo> = { appleId: "apple:2", appleRefreshToken: "apple-new" },
) {
  const navigation = fakeNavigation();
  const page = new SignupProfileStepTwoPresenter(navigation, {
    email,
    name: "Noor",
    gender: "FEMALE",
    hereFor: "date",
    searchOrientation: 15,
    city: AMSTERDAM,
    dateOfBirth: BORN,
    draft,
    ...proof,
  });
  ends.push(page.start());
  // A draft comes from the state of an earlier page and has this tick already. Toggling again
  // would take it away.
  if (!draft) {
    page.toggleSafeMessageFilters();
  }
  return { navigation, page };
}

test("a birth date stays the same day in every time zone", () => {
  expect(birthDayOf(dateOf(BORN))).toEqual(BORN);
  const profile = new RegistrationCompleteProfile();
  expect(readServersBirthDay(profile)).toBeNull();
  // Seconds since 1970 for midnight in UTC. West of Greenwich that moment still belongs to January
  // 30, so the day has to be read in UTC.
  profile.dateOfBirth = Date.UTC(1995, 0, 31) / 1000;
  expect(readServersBirthDay(profile)).toEqual(BORN);
  // The three separate fields win over the timestamp, which is still set to January 31. The texts
  // become numbers: "02" is read as 2.
  Object.assign(profile, { birthYear: "1995", birthMonth: "02", birthDay: "1" });
  expect(readServersBirthDay(profile)).toEqual({ year: 1995, month: 2, day: 1 });
});

test("late data from the server doesn't replace what the member has chosen", async () => {
  await service.signIn("unfinished");
  const answer = await service.hold("register.getCompleteProfileDetails");
  const { page } = openStepOne();
  // The choices arrive through another call than the profile, so the page can be used while the
  // profile is still held back.
  await waitForState(page, ({ details }) => details !== null);
  nextChoice = 0;
  await page.choose("gender");
  expect(page.state.gender).toBe("MALE");
  page.goOn();
  expect(page.state.missing).toEqual(["hereFor", "searchOrientation"]);
  await answer.release();
  // Nothing is chosen in between: the late profile answers `hereFor`, which shortens the list from
  // two to one. It must not touch the gender, which the member has set to "MALE" by then.
  await waitForState(page, ({ missing }) => missing.length === 1);
  expect(page.state).toMatchObject({ gender: "MALE", missing: ["searchOrientation"] });
});

test("a gender counts as chosen however the server writes it", async () => {
  const profile = RegistrationCompleteProfile.fromJson({ gender: "male" });
  jest.spyOn(SignupController, "getCompleteProfileDetails").mockResolvedValue(profile);
  const { page } = openStepOne();
  await waitForState(page, ({ details, gender }) => details !== null && gender !== null);
  // The lower case "male" from the server has to match the option, or the field would stay without
  // a text.
  expect(page.fields[0]?.text).toBe("Man");
});

test("a choice for people of another gender counts as missing", async () => {
  const { navigation, page } = openStepOne();
  await waitForState(page, ({ details }) => details !== null);
  for (const question of ["gender", "hereFor", "searchOrientation"] as const) {
    await page.choose(question);
  }
  const { details } = page.state;
  // Gives the options for women other ids than those for men. If both lists shared their ids, the
  // earlier choice would still be found after the change of gender, and the test would show
  // nothing. `Number` makes sure that 100 is added and not appended to a text.
  for (const option of details?.lookingToMeetOptions ?? []) {
    if (option.gender === "FEMALE") {
      option.id = Number(option.id) + 100;
    }
  }
  nextChoice = 1;
  await page.choose("gender");
  page.goOn();
  expect(page.state.missing).toEqual(["searchOrientation"]);
  expect(navigation.navigate).not.toHaveBeenCalled();
});

// A failure of the connection sets `hasFailed` and opens nothing. A refusal by the server opens
// the start of the registration instead and leaves `hasFailed` false.
test.each([
  ["a lost connection leaves the page open for another try", { kind: "drop" }, true, []],
  [
    "an answer that can't be read leaves the page open for another try",
    { kind: "errorPage" },
    true,
    [],
  ],
  [
    "a refusal leads back to the beginning",
    { kind: "code", code: 113 },
    false,
    [[Path.PATH_SIGNUP]],
  ],
] as const)("when the choices can't be loaded, %s", async (_name, failure, hasFailed, opened) => {
  await service.fail("register.getRegistrationStepDetails", failure, 9);
  const { navigation, page } = openStepOne();
  // The page begins to load by itself when it starts, but that gives the test nothing to wait for.
  // This call returns a promise.
  await page.load();
  expect(page.state.hasFailed).toBe(hasFailed);
  expect(navigation.navigate.mock.calls).toEqual(opened);
});

test("a refusal that comes after the member has left signs nobody out", async () => {
  let refuse = () => {};
  // A promise that the test can reject at a moment of its choice. The function passed to `Promise`
  // runs at once, so `refuse` has its real content before anybody calls it.
  const answer = new Promise<never>((_, reject) => {
    refuse = () => reject(new Error("Refused"));
  });
  jest.spyOn(SignupController, "getRegistrationStepDetails").mockReturnValue(answer);
  const { navigation } = openStepOne();
  // The order matters: the page is left first, then another member signs in, and only then the
  // refusal arrives. If the page still reacted to it, it would clear the token of that member,
  // which the check below would notice.
  ends.pop()?.();
  await service.signIn("member");
  refuse();
  // Lets everything that waits for the rejected promise run before the checks.
  await new Promise(setImmediate);
  expect(await AuthApiModule.hasLoginToken()).toBe(true);
  expect(navigation.navigate).not.toHaveBeenCalled();
});

test("after a look back at the first step, all that was typed is there, and nobody registers twice", async () => {
  const { navigation, page: stepOne } = openStepOne();
  await waitForState(stepOne, ({ details }) => details !== null);
  for (const question of ["gender", "hereFor", "searchOrientation"] as const) {
    await stepOne.choose(question);
  }
  // Goes from the first step to the second as the app does, with the params that the first step
  // passes to `navigate`. They carry the password and what was typed on an earlier visit. The
  // function returns `end` and doesn't store it, because the first of the two pages is closed in
  // the middle of the test.
  const goOn = () => {
    stepOne.goOn();
    const given = navigation.navigate.mock.lastCall?.[1] as StepTwo;
    const page = new SignupProfileStepTwoPresenter(fakeNavigation(), {
      ...given,
      ...{ city: AMSTERDAM, dateOfBirth: BORN, appleId: "apple:2", appleRefreshToken: "apple-new" },
    });
    return { end: page.start(), page };
  };
  const first = goOn();
  await waitForState(first.page, ({ marketing }) => marketing !== null);
  first.page.typeName("Noor");
  first.page.toggleSafeMessageFilters();
  first.page.toggleMarketing();
  const answer = await service.hold("register.create");
  const signup = jest.spyOn(SignupController, "signup");
  // Not awaited: the member goes back while the registration is still on its way.
  first.page.finish();
  await answer.isKept();
  first.end();

  const { end, page } = goOn();
  ends.push(end);
  // The draft was left by a page that was just sending. The texts and ticks come back, but
  // `isSending` has to start as false, or the button would keep loading.
  expect(page.state).toMatchObject({ name: "Noor", isMarketingTicked: true, isSending: false });
  const finished = page.finish();
  await answer.release();
  await finished;
  // `finish` ran on two pages, yet the service was asked once. The second page has to take up the
  // registration that is still running instead of starting its own.
  expect(await service.paramsOf("register.create")).toHaveLength(1);
  expect(signup.mock.lastCall?.[0].password).toBe("Chosen before");
  expect(dialogs).toEqual([]);
  expect(await AuthApiModule.hasLoginToken()).toBe(true);
});

test("after a look back at the forms, the typed phone number is still there", async () => {
  await loadPhoneNumbers();
  const email = "phone-back@test.example";
  // Finishing the form with this address opens the phone number page. Its params are used to build
  // that page, including the draft and the callback that keeps it.
  const goOn = async ({ navigation, page }: ReturnType<typeof openStepTwo>) => {
    await page.finish();
    const given = navigation.navigate.mock.lastCall?.[1] as PhoneCheck;
    const numberPage = new SignupVerificationPhoneNumberPresenter({ ...given, navigation });
    return { end: numberPage.start(), numberPage };
  };
  const form = openStepTwo(email);
  const first = await goOn(form);
  first.numberPage.type("+32 470 12 34 56");
  // Ending the page calls `onLeave` with its state, which is how the typed number gets back to the
  // form. So `form.page.state` may be read only after this line.
  first.end();
  const { end, numberPage } = await goOn(openStepTwo(email, form.page.state));
  ends.push(end);
  expect(numberPage.phoneNumber).toBe("+32 470 12 34 56");
});

/** Ends when the page has opened the next one. */
async function comeFromFacebook() {
  jest.spyOn(FacebookController, "basicLogin").mockResolvedValue({ isCancelled: false });
  const token = { accessToken: "facebook-new", userID: "1", permissions: [] };
  jest.spyOn(FacebookController, "getCurrentAccessToken").mockResolvedValue(token);
  const navigation = fakeNavigation();
  ends.push(new FacebookLoginRegistrationPresenter(navigation).start());
  // Resolves with the first call of `navigate`. It can be set up after `start` because the
  // presenter has to wait for the mocked log-in before it opens a page.
  await new Promise<void>((resolve) => navigation.navigate.mockImplementationOnce(() => resolve()));
  return navigation;
}

test("a log-in that the server refuses without a reason leads back to the log-in page", async () => {
  // The account exists, so the presenter tries to log in instead of opening the form. That log-in
  // fails without saying why.
  const account = LoginOrRegisterByFacebookResponse.fromJson({ exists: true });
  jest.spyOn(FacebookController, "logInOrRegister").mockResolvedValueOnce(account);
  jest
    .spyOn(LoginController, "logInByFacebook")
    .mockResolvedValueOnce(LoginSuccess.fromJson({ success: false }));
  const navigation = await comeFromFacebook();
  expect(navigation.navigate.mock.calls).toEqual([[Path.PATH_LOGIN]]);
});

test("the way back from Facebook's form leads to the log-in page, not to an endless spinner", async () => {
  const navigation = await comeFromFacebook();
  // Covering and uncovering stands for opening the form and coming back from it. The page has no
  // more work to do then, so it has to move on by itself.
  navigation.cover();
  navigation.uncover();
  expect(navigation.navigate.mock.calls.map(([path]) => path)).toEqual([
    Path.PATH_FACEBOOK_REGISTRATION_COMPLETE,
    Path.PATH_LOGIN,
  ]);
});

/**
 * Chooses a photo without opening the upload page: `chooseAvatar` passes a callback to `navigate`,
 * and the test calls it with one picture. This counts as a call of `navigate`, which tests that
 * count those calls have to allow for. The navigation must come from `fakeNavigation`, as
 * `jest.mocked` changes nothing but the type.
 */
function choosePhoto(page: SignupFormPresenter<object>, navigation: Navigation, path: string) {
  page.chooseAvatar();
  const [, given] = jest.mocked(navigation.navigate).mock.lastCall ?? [];
  (given as ParamsFor<typeof Path.PATH_UPLOAD>).justGiveMeThePhotos?.([
    { path, type: "PROFILE", source: "CAMERA" },
  ]);
}

test.each([
  ["is uploaded after the registration", null, { uploadSuccess: 1 }, []],
  ["can be refused, and then the member is told", 851, { uploadFailed: 1 }, [/photo guidelines/]],
])("the photo of a new member %s", async (_what, code, counts, told) => {
  if (code) {
    await service.fail("photo.upload", { kind: "code", code });
  }
  const { navigation, page } = openStepTwo();
  choosePhoto(page, navigation, await service.newPicture());
  const upload = jest.spyOn(storing, "storePhotos");
  const popups: unknown[] = [];
  ends.push(EventHandler.addListener("POPUP_SHOW", (popup) => popups.push(popup)));
  await page.finish();
  // `finish` doesn't wait for the upload. The spy has kept the promise that `storePhotos`
  // returned, so the test can wait for that before it looks at the counts and popups.
  await upload.mock.results[0]?.value;
  expect(ReduxStore.getState().CACHE_PHOTO_UPLOAD_IMPORT).toMatchObject(counts);
  expect(popups).toEqual(
    told.map((text) => expect.objectContaining({ text: expect.stringMatching(text) })),
  );
});

// The first try ends with an answer that can't be read, so no token is stored and one dialog
// appears. The second try with the same data has to sign the member in, and the count of 1 at the
// end shows that it brought no further dialog.
test("a member whose registration was answered with a failure is signed in at the next try", async () => {
  const { page } = openStepTwo("unheard@test.example", null, { password: "Chosen before" });
  await service.fail("register.create", { kind: "errorPage" });
  await page.finish();
  expect(await AuthApiModule.hasLoginToken()).toBe(false);
  await page.finish();
  expect(await AuthApiModule.hasLoginToken()).toBe(true);
  expect(dialogs).toHaveLength(1);
});

test("the photo of a new member is stored even if the first upload is lost, and then an answer", async () => {
  // Lets the pauses between two tries pass at once.
  jest.spyOn(Utils, "sleep").mockResolvedValue();
  await service.fail("photo.upload", { kind: "lost" });
  await service.fail("photo.upload", { kind: "errorPage" });
  const { navigation, page } = openStepTwo();
  choosePhoto(page, navigation, await service.newPicture());
  const upload = jest.spyOn(storing, "storePhotos");
  await page.finish();
  expect(await upload.mock.results[0]?.value).toBe(true);
  // Exactly one photo: when an upload is repeated because its answer was lost, the picture must
  // not be stored twice.
  expect((await UserModule.getSelf(true))?.photos?.photosProfile).toHaveLength(1);
});

test.each([
  ["is looking at the first step is signed in", "stays"],
  ["has left the registration isn't signed in", "leaves"],
  ["has left it by the back key isn't signed in", "goes back"],
])("when the registration is answered, a member who %s", async (_what, way) => {
  // The first step is opened before the second, so the first `pop` below closes the second step
  // and another one closes the first. In the case "stays" the first step is still open when the
  // answer comes, and that alone is enough for the member to be signed in.
  const { page: stepOne } = openStepOne();
  const { navigation, page } = openStepTwo();
  choosePhoto(page, navigation, await service.newPicture());
  // Choosing the photo has already called `navigate`. Cleared here, so that the count below covers
  // just what follows the registration.
  navigation.navigate.mockClear();
  const upload = jest.spyOn(SignupController, "uploadAvatar");
  const answer = await service.hold("register.create");
  const finished = page.finish();
  await answer.isKept();
  ends.pop()?.();
  if (way === "leaves") {
    await stepOne.leave();
  } else if (way === "goes back") {
    ends.pop()?.();
  }
  await answer.release();
  await finished;
  const times = way === "stays" ? 1 : 0;
  expect(await AuthApiModule.hasLoginToken()).toBe(way === "stays");
  expect(upload).toHaveBeenCalledTimes(times);
  expect(navigation.navigate).toHaveBeenCalledTimes(times);
});

test("a new member from Facebook is signed in before their own photo is uploaded", async () => {
  // This upload never ends. If `finish` waited for it, the test would time out.
  const upload = jest
    .spyOn(SignupController, "uploadAvatar")
    .mockReturnValueOnce(new Promise(() => {}));
  const known = { first_name: "Noor", gender: "female", birthday: "01/31/1995" };
  const fbUser = FbUser.fromJson({ ...known, access_token: "facebook-new" });
  const navigation = fakeNavigation();
  const page = new FacebookRegistrationCompletePresenter(navigation, fbUser);
  ends.push(page.start());
  page.toggleSafeMessageFilters();
  choosePhoto(page, navigation, "mine.jpg");
  await page.finish();
  expect(upload).toHaveBeenCalledWith("mine.jpg");
  // Once to choose the photo, and once to go on after the registration.
  expect(navigation.navigate).toHaveBeenCalledTimes(2);
});

test("an answer for Ornu that got lost on the way back can be given again", async () => {
  await service.signIn("ornu");
  // Only the first answer is lost. The second `decline` has to be sent again, which shows in the
  // page that it opens and in the number of dialogs, which stays at 1.
  await service.fail("User.giveOrnuConsent", { kind: "drop" });
  const navigation = fakeNavigation();
  const page = new SignupOrnuStepPresenter(navigation);
  ends.push(page.start());
  await page.decline();
  expect(dialogs).toHaveLength(1);
  await page.decline();
  expect(dialogs).toHaveLength(1);
  expect(navigation.navigate).toHaveBeenCalledTimes(1);
});

test("the registration is sent once, with the birth date and the consents that the member saw", async () => {
  const { navigation, page } = openStepTwo();
  await waitForState(page, ({ marketing }) => marketing !== null);
  page.toggleMarketing();
  // Both calls start before either is done, like two quick taps on the button. One request, one
  // page and no dialog may come of it.
  await Promise.all([page.finish(), page.finish()]);
  expect(await service.paramsOf("register.create")).toEqual([
    expect.objectContaining({
      ...{ birthyear: 1995, birthmonth: 1, birthday: 31 },
      ...{ hasGivenGdprConsent: true, locationid: 1, hasavatarintent: false },
    }),
  ]);
  expect(dialogs).toEqual([]);
  expect(navigation.navigate).toHaveBeenCalledTimes(1);
});

// The columns after the name are what the member changes, the expected state, the number of
// dialogs and the pages opened. All rows use an address that already has an account, but the first
// two show no dialog about it: a bad name or too low an age is dealt with first.
test.each<[string, Partial<{ name: string; age: number }>, object, number, string[]]>([
  [
    "a bad name is marked at its field",
    { name: "www.noor.example" },
    { name: "www.noor.example", nameErrors: ["The first name you entered is invalid."] },
    0,
    [],
  ],
  [
    "somebody too young is turned away",
    { age: 14 },
    { name: "Noor", nameErrors: [] },
    0,
    [Path.PATH_UNDERAGED],
  ],
  ["the member is told that their address is taken", {}, { name: "Noor", nameErrors: [] }, 1, []],
])("%s, and the typed texts stay", async (_name, { name, age }, state, told, opened) => {
  const { navigation, page } = openStepTwo("member@demo.example");
  page.typeName(name ?? "Noor");
  if (age) {
    // The birth year for the given age, with the day and month of `BORN`. Before January 31 the
    // member is still a year younger, which is too young as well.
    const year = new Date().getFullYear() - age;
    nextChoice = dateOf({ ...BORN, year }).getTime() / 1000;
    await page.chooseBirthDay();
  }
  await page.finish();
  expect(page.state).toMatchObject({ isSending: false, ...state });
  expect(dialogs).toHaveLength(told);
  expect(navigation.navigate.mock.calls).toEqual(opened.map((path) => [path]));
});
